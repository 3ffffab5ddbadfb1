// How long the player's progress takes to open, and what a frame pays that changes some of it.
#include <benchmark/benchmark.h>

#include "engine/store/store.h"
#include "engine/store/test_folder.h"

namespace {

// Times opening a store of 10,000 texts from its file, and a step that changes 100 of them. Fill
// numbers its keys from 0, and both benchmarks rely on those names.
void Fill(engine::Store& store, int keys) {
  for (int i = 0; i < keys; ++i)
    store.Set("PREF_VALUE_" + std::to_string(i), "a text of usual length, " + std::to_string(i));
}

void OpenStore(benchmark::State& state) {
  engine::TestFolder folder;
  {
    // The braces close this store before the timed ones open the same file.
    engine::Store store(folder / "player.db");
    Fill(store, 10000);
  }
  for (auto _ : state) {
    auto store = std::make_unique<engine::Store>(folder / "player.db");
    if (!store->Has("PREF_VALUE_9999")) state.SkipWithError("not all came back");
    state.PauseTiming();
    store.reset();
    state.ResumeTiming();
  }
}
BENCHMARK(OpenStore)->Unit(benchmark::kMillisecond);

void ChangeHundredValues(benchmark::State& state) {
  engine::TestFolder folder;
  engine::Store store(folder / "player.db");
  Fill(store, 10000);
  int value = 0;
  for (auto _ : state) {
    // Grows with each pass, so that no Set repeats the value already stored.
    ++value;
    for (int i = 0; i < 100; ++i) store.Set("PREF_VALUE_" + std::to_string(i), value);
    store.EndStep();
  }
}
BENCHMARK(ChangeHundredValues)->Unit(benchmark::kMicrosecond)->Iterations(1000);

}  // namespace

BENCHMARK_MAIN();
