// What 200 units cost that look for a way at once, over a level with 500 obstacles.
#include <benchmark/benchmark.h>

#include <chrono>
#include <random>

#include "engine/ai/path_grid.h"
#include "engine/core/world.h"
#include "engine/physics/collider.h"

namespace {

using namespace engine;

constexpr int UNITS = 200, OBSTACLES = 500;
constexpr float TILE = 0.64f, WIDTH = 11 * TILE, HEIGHT = 300 * TILE;

// `reach` is how far their goals are away at most: units chase what they see, now and then one crosses the map.
void FindPaths(benchmark::State& state) {
  std::mt19937 random{7};
  auto any = [&](float most) { return std::uniform_real_distribution<float>(0, most)(random); };
  World world;
  for (int i = 0; i < OBSTACLES; ++i) {
    Object& obstacle = world.Create("obstacle", nullptr, {any(WIDTH), any(HEIGHT)});
    obstacle.SetLayer(LayerNumber("OBSTACLE"));
    obstacle.Add<BoxCollider>().SetSize({TILE, TILE});
  }
  PathGrid& grid = world.Part<PathGrid>();
  grid.ScanAll({{{0, 0}, {WIDTH, HEIGHT}}, {"OBSTACLE"}});

  float reach = static_cast<float>(state.range(0));
  int answers = 0, frames = 0;
  double longest = 0;
  for (auto _ : state) {
    state.PauseTiming();
    for (int i = 0; i < UNITS; ++i) {
      Vec2 from{any(WIDTH), any(HEIGHT - reach)};
      grid.Find(grid.NearestFree(from), grid.NearestFree({any(WIDTH), from.y + any(reach)}),
                [&](const PathAnswer&) { ++answers; });
    }
    state.ResumeTiming();
    for (answers = 0; answers < UNITS; ++frames) {
      auto start = std::chrono::steady_clock::now();
      world.Frame(1.0 / 60);
      longest = std::max(longest, std::chrono::duration<double>(std::chrono::steady_clock::now() - start).count());
    }
  }
  state.counters["frames"] = benchmark::Counter(frames, benchmark::Counter::kAvgIterations);
  state.counters["longest frame, ms"] = longest * 1000;
}

BENCHMARK(FindPaths)->Arg(15)->Arg(190)->Unit(benchmark::kMillisecond);

}  // namespace

BENCHMARK_MAIN();
