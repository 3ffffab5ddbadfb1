// A whole battle against the world boss, in a room of the real server: what its frames cost, without a window.
#include <cstdio>
#include <vector>

#include "bench/costs.h"
#include "engine/core/world.h"
#include "game/app/trial.h"
#include "game/battle/gameplay_manager.h"
#include "game/battle/robot/robot_player.h"
#include "game/online/client/lock_step.h"
#include "game/online/client/own_server.h"
#include "game/vehicle/base_tank.h"

using namespace ZD;

int main() {
  engine::World world;
  OwnServer::Current().Start(false);
  LockStep::Current().isOn = true;
  Trial{.zone = 10, .mode = EModeGamePlay::WORLD_BOSS}.Start();
  for (int frame = 0; frame < 30 * 60 && !GameplayManager::IsRunning(); ++frame) Frame(world);
  RobotPlayer robot;
  std::vector<double> times;
  while (GameplayManager::IsRunning()) {
    Trial::MendVehicle();
    robot.Play();
    times.push_back(Frame(world));
  }
  if (times.empty()) return std::puts("the battle never began"), 1;
  std::printf("%zu frames: median %.2f ms, 99 %% %.2f ms (the goal is 2), longest %.2f ms\n", times.size(),
              LongestOf(times, 50), LongestOf(times, 99), LongestOf(times, 100));
}
