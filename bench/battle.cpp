// The first level, played ten times by a robot without a window: what frames cost once the vehicle has landed, and
// whether memory grows.
#include <algorithm>
#include <cstdio>
#include <ctime>
#include <fstream>
#include <vector>

#include "engine/core/world.h"
#include "engine/time/random.h"
#include "game/app/start.h"
#include "game/battle/gameplay_manager.h"
#include "game/battle/robot/robot_player.h"
#include "game/core/game_manager.h"
#include "game/profile/player.h"

using namespace ZD;

static double Megabytes() {
  long all = 0, resident = 0;
  std::ifstream("/proc/self/statm") >> all >> resident;
  return static_cast<double>(resident) * 4096 / 1e6;
}

// Of the game's thread alone: what else runs on the machine doesn't count.
static double Milliseconds() {
  timespec now{};
  clock_gettime(CLOCK_THREAD_CPUTIME_ID, &now);
  return static_cast<double>(now.tv_sec) * 1e3 + static_cast<double>(now.tv_nsec) / 1e6;
}

static double Frame(engine::World& world) {
  const double begin = Milliseconds();
  world.Frame(1.0 / 60);
  return Milliseconds() - begin;
}

int main() {
  engine::World world;
  engine::SeedRandom(1);
  StartOptions::Current().SetLevel("1-1");
  StartGame();
  for (int battle = 1; battle <= 10; ++battle) {
    while (!GameplayManager::IsRunning()) Frame(world);
    std::vector<double> times;
    RobotPlayer robot;
    while (GameplayManager::Instance && !GameplayManager::Instance->IsEndGame() && times.size() < 60 * 300) {
      robot.Play();
      times.push_back(Frame(world));
    }
    const bool won = GameplayManager::Instance && GameplayManager::Instance->State() == GameState::Win;
    std::ranges::sort(times);
    std::printf(
        "battle %d: %s after %.0f s, half of the frames under %.2f ms, 95 %% under %.2f, the longest %.2f, %.0f MB\n",
        battle, won ? "won" : "lost", static_cast<double>(times.size()) / 60, times[times.size() / 2],
        times[times.size() * 95 / 100], times.back(), Megabytes());
    if (GameplayManager::Instance) GameplayManager::Instance->BackScene();
    while (world.SceneName() != "MainUI" || GameManager::Instance->IsFading()) Frame(world);
    Player::Instance->CurrentLevel = 1;
    GameManager::Instance->PlayBattle();
  }
}
