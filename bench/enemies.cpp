// What a crowd of enemies costs in each frame before they think and shoot: they walk, aim, turn their feet and sort.
#include <benchmark/benchmark.h>

#include "engine/core/world.h"
#include "game/units/battle_targets.h"
#include "game/units/ground_enemy.h"

namespace ZD {

static void Crowd(benchmark::State& state, const char* figure) {
  engine::World world;
  engine::Object& vehicle = world.Create("Vehicle");
  BattleTargets::Vehicle = vehicle.Add<GameUnit>();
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

}  // namespace ZD

BENCHMARK_MAIN();
