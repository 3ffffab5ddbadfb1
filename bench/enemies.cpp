// What a crowd of enemies costs in each frame: those that only walk, aim and sort, and a mixed one in full fight.
#include <benchmark/benchmark.h>

#include "engine/ai/path_grid.h"
#include "engine/core/world.h"
#include "engine/time/random.h"
#include "game/core/pool/object_pooler.h"
#include "game/core/pool/spawn.h"
#include "game/units/battle_targets.h"
#include "game/units/ground_enemy.h"

namespace ZD {

static void Crowd(benchmark::State& state, const char* figure) {
  engine::World world;
  engine::Object& vehicle = world.Create("Vehicle");
  BattleTargets::Current().Vehicle = vehicle.Add<GameUnit>();
  std::vector<engine::Object*> crowd;
  for (int i = 0; i < 300; ++i) {
    engine::Vec3 place(static_cast<float>(i % 20) * 0.7f, static_cast<float>(i) * 0.05f);
    engine::Object& enemy = world.Copy(*world.Template(figure), place);
    enemy.Need<Enemy>().IsAlert = true;
    crowd.push_back(&enemy);
  }
  world.Frames(10);
  for (auto _ : state) {
    for (engine::Object* enemy : crowd) enemy->transform.Move({0, -0.01f});
    world.Frame(1.0 / 60);
  }
  state.SetLabel("a frame of 300");
}
BENCHMARK_CAPTURE(Crowd, Soldiers, "Enemies/Base/Soldier")->Unit(benchmark::kMillisecond);
BENCHMARK_CAPTURE(Crowd, Cars, "Enemies/Base/Car")->Unit(benchmark::kMillisecond);

// They think, find their ways and fire: those near the vehicle fight, the others patrol. The aim is 1 ms.
static void MixedFight(benchmark::State& state) {
  constexpr const char* KINDS[] = {"Rifleman", "Rifleman",    "SoldierShotgun", "SoldierKnife", "Sniper",
                                   "Buggy",    "TowerCannon", "FlyerDrone",     "DiggerGravel", "BeastHen"};
  engine::World world;
  engine::SeedRandom(1);
  world.Create("Pool").Add<ObjectPooler>();
  world.Part<engine::PathGrid>().ScanAll({.area = {{-14, -20}, {14, 20}}, .blocking = engine::LayerMask{"OBSTACLE"}});
  BattleTargets::Current().Vehicle = world.Create("Vehicle").Add<GameUnit>();
  for (int i = 0; i < 300; ++i) {
    const engine::Vec3 place = engine::Vec3(i % 15 - 7.0f, i / 15 - 9.5f) * 1.6f;
    Utils::Spawn(*world.Template(std::string("Enemies/") + KINDS[i % std::size(KINDS)]), place);
  }
  world.Frames(180);
  for (auto _ : state) world.Frame(1.0 / 60);
  state.SetLabel("a frame of 300");
}
BENCHMARK(MixedFight)->Unit(benchmark::kMillisecond)->Iterations(900);

}  // namespace ZD

BENCHMARK_MAIN();
