// How long the windows of the small games take to open, with their first frame.
#include <benchmark/benchmark.h>

#include "bench/at_home.h"
#include "engine/core/world.h"
#include "game/home/main_ui.h"
#include "game/ui/window.h"

namespace ZD {
namespace {

// Times opening a window, looked up by its type name, with the frame that follows. One home serves
// all passes, so the window is hidden and 20 frames run off the clock before it opens again.
void OpenAndFirstFrame(benchmark::State& state, const char* name) {
  engine::World world;
  StartAtHome(world);
  // Find has to know the name, as its result is dereferenced at once.
  const WindowType& type = *WindowType::Find(name);
  for (auto _ : state) {
    type.sample();
    world.Frame(1.0 / 60);
    state.PauseTiming();
    if (UIBase* window = type.FindOpen()) window->Hide();
    world.Frames(20);
    state.ResumeTiming();
  }
}
BENCHMARK_CAPTURE(OpenAndFirstFrame, Dice, "UIDiceEvent")->Iterations(20)->Unit(benchmark::kMillisecond);
BENCHMARK_CAPTURE(OpenAndFirstFrame, LuckyChest, "UIPopupMiniEventLuckyChest")
    ->Iterations(20)
    ->Unit(benchmark::kMillisecond);
BENCHMARK_CAPTURE(OpenAndFirstFrame, Jackpot, "UIJackpot")->Iterations(20)->Unit(benchmark::kMillisecond);

}  // namespace
}  // namespace ZD

BENCHMARK_MAIN();
