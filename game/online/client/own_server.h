// The server that a game starts for itself on this computer, with its database in the data folder. No frame waits for
// it, it is started again if it dies, and it ends with the game.
#pragma once

#include <memory>
#include <string>
#include <vector>

#include "engine/core/world.h"
#include "engine/device/child_process.h"

namespace ZD {

class OwnServer {
 public:
  explicit OwnServer(engine::World& world);
  static OwnServer& Current() { return engine::World::Current().Part<OwnServer>(); }
  static std::string File(const std::string& name);  // of server/

  void Start(bool forTester, double hoursAhead = 0);  // of the computer's clock
  void AwaitAddress(double seconds);                  // by the wall's clock, for tests and tools
  int ProcessId() const { return process ? process->Id() : 0; }

 private:
  void Launch();

  std::vector<std::string> command;
  std::unique_ptr<engine::ChildProcess> process;
  bool isListening = false;
};

}  // namespace ZD
