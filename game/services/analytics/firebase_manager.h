// Starts the services that measure the game: analytics, crash reports and remote configuration. When they don't answer
// in time they stay off for this run, and the game goes on with its built-in values.
#pragma once

#include <string>

#include "engine/core/ref.h"
#include "engine/time/routine.h"

namespace engine {
class World;
}

namespace ZD {

class FirebaseManager : public engine::Referable {
 public:
  explicit FirebaseManager(engine::World&) {}
  static FirebaseManager& Current();

  void Start();
  bool IsInitialized() const { return firebaseInitialized; }
  const std::string& FirebaseID() const { return firebaseID; }

  static void SetFirstInstallVersion();  // tells analytics of it, once the player is logged in

 private:
  enum class VerifyFirebase { Verifying, Done, Error };

  engine::Routine InitFirebase();
  void InitializeFirebase();

  VerifyFirebase firebaseReady = VerifyFirebase::Verifying;
  bool firebaseInitialized = false;
  std::string firebaseID = "unknown";
};

}  // namespace ZD
