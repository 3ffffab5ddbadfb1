// Watches whether the device has a network.
#pragma once

#include "engine/core/component.h"
#include "engine/time/routine.h"
#include "game/core/sole.h"

namespace ZD {

class NetworkChecker : public engine::Component {
 public:
  static inline Sole<NetworkChecker> Instance;

  static bool HasInternet();                               // asks the device
  static bool HasInternetAvaiableAndUserLogin();           // and the player is logged in to the game server
  bool InternetAvaiable() const { return isHasInternet; }  // as last seen
  engine::Event<bool> OnChangeStatusInternet;

  void OnCreated() override { Instance = this; }
  void OnStarted() override { Run(Watch()); }

 private:
  engine::Routine Watch();
  bool isHasInternet = false;
};

}  // namespace ZD
