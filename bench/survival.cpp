// Late in a run of survival, with the arena full: what its frames cost on each map, without a window.
#include <cstdio>
#include <vector>

#include "bench/costs.h"
#include "engine/core/world.h"
#include "game/app/trial.h"
#include "game/battle/gameplay_manager.h"
#include "game/battle/robot/robot_player.h"
#include "game/modes/survival/gameplay_mode_survival.h"
#include "game/vehicle/base_tank.h"

using namespace ZD;

// Lets a robot play three survival maps and prints the median, 99 % and longest frame of each.
// Every map has a world of its own. Frames go unrecorded until 70 enemies are there; then up to
// 1,800 are kept, fewer if the battle ends.
int main() {
  std::puts("map     full after  median   99 %  longest (ms; the goal for 99 % is 2)");
  for (const std::string map : {"surv_6", "surv_7", "surv_8"}) {
    engine::World world;
    Trial{.zone = 3, .map = "Maps/MapSurvival/" + map, .mode = EModeGamePlay::SURVIVAL}.Start();
    while (!GameplayManager::IsRunning()) Frame(world);
    RobotPlayer robot;
    const auto play = [&] {
      GameplayManager::Instance->CurrenTank()->isImmortaling = true;  // late rockets kill at once
      robot.Play();
      return Frame(world);
    };
    while (GameplayManager::IsRunning() && SurvivalMode::Instance->TotalEnemyInMap < 70) play();
    // Read before the recorded frames, so it tells when the arena was full.
    const int seconds = SurvivalMode::Instance->Data().Time;
    std::vector<double> times;
    while (GameplayManager::IsRunning() && times.size() < 30 * 60) times.push_back(play());
    // Without times there are no percentiles; this ends the program with 1, and later maps aren't
    // played.
    if (times.empty()) return std::printf("%s: the vehicle fell before the arena was full\n", map.c_str()), 1;
    std::printf("%s %9d s %7.2f %6.2f %8.2f\n", map.c_str(), seconds, LongestOf(times, 50), LongestOf(times, 99),
                LongestOf(times, 100));
  }
}
