// What a frame pays for things that run over time: 5,000 tweens and 2,000 waiting routines are to stay under 0.5 ms.
#include <benchmark/benchmark.h>

#include "bench/allocations.h"
#include "engine/core/world.h"
#include "engine/time/timer.h"
#include "engine/time/tween.h"

namespace engine {

// Times frames full of tweens and waiting routines, and the start of 100 short routines. Wait
// never ends by itself, so Running's load stays constant; Work ends after a frame and a 0.05 s
// move, so StartingAHundred starts new ones in each pass.
class Worker : public Component {
 public:
  Routine Wait(double seconds) {
    for (;;) co_await Seconds(seconds);
  }
  Routine Work() {
    co_await NextFrame();
    co_await MoveTo(transform, {1, 2}, 0.05);
  }
};

static std::vector<Worker*> Workers(World& world, int count) {
  std::vector<Worker*> workers;
  while (count-- > 0) workers.push_back(&world.Create("Worker").Add<Worker>());
  return workers;
}

static void Running(benchmark::State& state) {
  World world;
  const std::vector<Worker*> workers = Workers(world, 5000);
  for (int i = 0; i < state.range(0); ++i) MoveTo(workers[i]->transform, {9, 9}, 1).Loop(FOREVER, ELoop::BackAndForth);
  // Waits run from 0.5 to 2.499 s for 2,000 routines, so they don't all wake in the same frame.
  for (int i = 0; i < state.range(1); ++i) workers[i]->Run(workers[i]->Wait(0.5 + i * 0.001));
  for (auto _ : state) world.Frame(1.0 / 60);
}
BENCHMARK(Running)
    ->ArgNames({"tweens", "routines"})
    ->Args({5000, 2000})
    ->Args({5000, 0})
    ->Args({0, 2000})
    ->Unit(benchmark::kMicrosecond);

static void StartingAHundred(benchmark::State& state) {
  World world;
  Worker& worker = *Workers(world, 1)[0];
  auto frame = [&] {
    for (int i = 0; i < 100; ++i) worker.Run(worker.Work());
    world.Frame(1.0 / 60);
  };
  // Warms up for 100 frames, well beyond the 0.05 s of a move, before allocations are counted.
  for (int i = 0; i < 100; ++i) frame();
  const size_t before = allocations;
  for (auto _ : state) frame();
  state.counters["allocations"] = static_cast<double>(allocations - before);
}
BENCHMARK(StartingAHundred)->Unit(benchmark::kMicrosecond);

}  // namespace engine

BENCHMARK_MAIN();
