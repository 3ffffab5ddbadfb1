// How long the shop's page takes to open for the first time, and what a second of all timed features costs.
#include <benchmark/benchmark.h>

#include "bench/at_home.h"
#include "engine/core/world.h"
#include "game/core/clock/timed_controllers.h"
#include "game/core/clock/timed_order.h"
#include "game/core/clock/timer_system.h"
#include "game/core/game_manager.h"
#include "game/core/server_session.h"
#include "game/home/main_ui.h"
#include "game/ui/home_pages.h"

namespace ZD {
namespace {

// Times the first opening of the shop page, and one tick of the timed controllers. OpenShopPage
// needs a new Home in each pass, since a second opening in the same one wouldn't be a first.
// TickOffers keeps a single Home and sets session and server time before its loop.
struct Home {
  engine::World world;

  Home() { StartAtHome(world); }
};

void OpenShopPage(benchmark::State& state) {
  for (auto _ : state) {
    state.PauseTiming();
    {
      Home home;
      state.ResumeTiming();
      MainUI::Instance->BottomBarTabChanged(HomePage::SHOP);
      home.world.Frame(1.0 / 60);
      // Stops the clock inside the braces, so that destroying the home isn't measured.
      state.PauseTiming();
    }
    state.ResumeTiming();
  }
}
BENCHMARK(OpenShopPage)->Iterations(10)->Unit(benchmark::kMillisecond);

void TickOffers(benchmark::State& state) {
  Home home;
  ServerSession::Current().IsLoadDataSuccess = ServerSession::Current().IsLogined = true;
  TimerSystem::Instance->LoadUTCTimeServer(engine::UtcNow());
  TimerSystem::Instance->ReloadDataServer();
  using namespace TimedOrder;
  // One pass ticks all three groups, in this order.
  for (auto _ : state)
    for (Names names : {TICKED_BEFORE_SERVER_TIME, TICKED_BEFORE_NEXT_DAY, TICKED_LAST})
      TimedControllers::Current().MinusTime(names, 0.001f, false);
}
BENCHMARK(TickOffers)->Unit(benchmark::kMillisecond);

}  // namespace
}  // namespace ZD

BENCHMARK_MAIN();
