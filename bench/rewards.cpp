// What it costs to come back after a year: all timed features catch up in one frame.
#include <benchmark/benchmark.h>

#include "bench/at_home.h"
#include "engine/core/world.h"
#include "game/core/clock/timer_system.h"
#include "game/core/server_session.h"
#include "game/home/main_ui.h"

namespace ZD {
namespace {

void AYearAway(benchmark::State& state) {
  engine::World world;
  StartAtHome(world);
  ServerSession::Current().IsLoadDataSuccess = true;
  const engine::Date first(2030, 1, 1, 12);
  int years = 0;
  for (auto _ : state) TimerSystem::Instance->LoadUTCTimeServer(first + engine::TimeSpan(365 * years++, 0, 0));
}
BENCHMARK(AYearAway)->Iterations(200)->Unit(benchmark::kMillisecond);

}  // namespace
}  // namespace ZD

BENCHMARK_MAIN();
