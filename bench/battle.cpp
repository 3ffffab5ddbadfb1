// Fifty battles, through all zones, played by a robot without a window: what frames cost while the map streams in and
// when a wave of 30 appears, and whether memory grows.
#include <cstdio>
#include <vector>

#include "bench/costs.h"
#include "engine/core/world.h"
#include "engine/time/random.h"
#include "game/app/start.h"
#include "game/app/trial.h"
#include "game/battle/gameplay_manager.h"
#include "game/battle/robot/robot_player.h"
#include "game/core/game_manager.h"
#include "game/core/pool/spawn.h"
#include "game/data/config/game_config_manager.h"
#include "game/profile/player.h"
#include "game/vehicle/base_tank.h"

using namespace ZD;

// Each zone in turn, each time with its next level.
static void ChooseLevel(int battle) {
  Player::Instance->CurrentZone = battle % GameConfigManager::MAX_ZONE + 1;
  Player::Instance->CurrentLevel = battle / GameConfigManager::MAX_ZONE + 1;
}

// Their appearance and the frame after it, which starts them.
static double WaveOfThirty(engine::World& world) {
  const engine::Object& soldier = *world.Template("Enemies/Rifleman");
  const engine::Vec2 vehicle = GameplayManager::Instance->CurrenTank()->transform.Position();
  const double begin = Milliseconds();
  for (int i = 0; i < 30; ++i) Utils::Spawn(soldier, vehicle + engine::Vec2(i % 5 * 0.7f - 1.4f, 4 + i / 5 * 0.7f));
  return Milliseconds() - begin + Frame(world);
}

int main() {
  engine::World world;
  engine::SeedRandom(1);
  StartOptions::Current().SetLevel("1-1");
  StartGame();
  std::puts("battle level  median   95 %  longest  wave of 30 (ms)    MB");
  for (int battle = 1; battle <= 50; ++battle) {
    while (!GameplayManager::IsRunning()) Frame(world);
    const int zone = Player::Instance->CurrentZone, level = Player::Instance->CurrentLevel;
    const double wave = WaveOfThirty(world);
    std::vector<double> times;
    RobotPlayer robot;
    while (!GameplayManager::Instance->IsEndGame() && times.size() < 60 * 60) {
      Trial::MendVehicle();
      robot.Play();
      times.push_back(Frame(world));
    }
    std::printf("%6d %2d-%-2d %7.2f %6.2f %8.2f %11.2f %10.0f\n", battle, zone, level, LongestOf(times, 50),
                LongestOf(times, 95), LongestOf(times, 100), wave, Megabytes());
    GameplayManager::Instance->BackScene();
    while (world.SceneName() != "MainUI" || GameManager::Instance->IsFading()) Frame(world);
    ChooseLevel(battle);
    GameManager::Instance->PlayBattle();
  }
}
