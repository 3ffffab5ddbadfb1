// How long the tables take to load, and a look-up in them.
#include <benchmark/benchmark.h>

#include "engine/core/world.h"
#include "game/data/data_system.h"
#include "game/data/tables/table.h"

namespace {

void LoadAllTables(benchmark::State& state) {
  engine::World world;
  for (auto _ : state) {
    for (ZD::TableEntry* table : ZD::TableEntry::All()) {
      table->Forget();
      table->Load();
    }
    state.PauseTiming();
    engine::UnloadAssets();
    state.ResumeTiming();
  }
}
BENCHMARK(LoadAllTables)->Unit(benchmark::kMillisecond);

void LookUpEquipment(benchmark::State& state) {
  const std::string id = "PostalCap";  // of the table that is asked last
  for (auto _ : state) benchmark::DoNotOptimize(ZD::DataSystem::GetStats(id, 5, ZD::ERarity::Epic));
}
BENCHMARK(LookUpEquipment);

}  // namespace

BENCHMARK_MAIN();
