// What a rich player's profile costs: its load (one frame), a trade, and a quick merge.
#include <benchmark/benchmark.h>

#include <chrono>

#include "game/data/data_system.h"
#include "game/profile/merge/merge_equipment_manager.h"
#include "game/profile/test_player.h"
#include "game/profile/trade.h"

namespace {

using namespace ZD;

// Hands test players a repeatable heap of equipment and times loading, trading and merging beside
// it. Give cycles through the known ids, which mustn't be empty, and through 1 to 7 for the last
// argument: with 10 ids, piece 12 takes id 2 and 1 + 12 % 7 = 6. Loading and trading reuse one
// player, while each merge gets a new one.
void Give(Player& player, int pieces) {
  const std::vector<std::string> baseIds = DataSystem::GetAllIDEquipment();
  player.equipmentInventory.SaveOnceAfter([&] {
    for (int i = 0; i < pieces; ++i)
      player.ReceiveEquipment(EquipmentResource::GetEquipment(baseIds[i % baseIds.size()], ERarity::Common, 1 + i % 7));
  });
}

template <class Work>
double Seconds(Work work) {
  const auto start = std::chrono::steady_clock::now();
  work();
  return std::chrono::duration<double>(std::chrono::steady_clock::now() - start).count();
}

void LoadOf2000(benchmark::State& state) {
  TestPlayer rich;
  Give(rich.player, 2000);
  for (auto _ : state) rich.player.InitData();
}

void TradeBeside2000(benchmark::State& state) {
  TestPlayer rich;
  Give(rich.player, 2000);
  for (auto _ : state) Trade(PlacementLog::None).Take(ECurrency::Gas, 0).Make();
}

void QuickMergeOf500(benchmark::State& state) {
  for (auto _ : state) {
    TestPlayer rich;
    Give(rich.player, 500);
    // Only this callable is on the clock; making and filling the player stays outside it.
    state.SetIterationTime(Seconds([&] {
      MergeEquipmentManager manager;
      manager.LoadData(rich.player.equipmentInventory.SortFollowSlot(), ERarity::Transcended_3);
      manager.QuickMergeOnclick();
    }));
  }
}

BENCHMARK(LoadOf2000)->Unit(benchmark::kMillisecond);
BENCHMARK(TradeBeside2000)->Unit(benchmark::kMillisecond);
// SetIterationTime counts only with UseManualTime.
BENCHMARK(QuickMergeOf500)->Unit(benchmark::kMillisecond)->UseManualTime()->Iterations(30);

}  // namespace

BENCHMARK_MAIN();
