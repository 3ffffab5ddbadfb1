// How long the season's windows take to open, and what a frame costs while they are open.
#include <benchmark/benchmark.h>

#include "bench/at_home.h"
#include "engine/core/world.h"
#include "game/core/clock/timer_system.h"
#include "game/core/game_manager.h"
#include "game/core/server_session.h"
#include "game/data/config/remote_config.h"
#include "game/events/season/ui/season_windows.h"
#include "game/home/main_ui.h"
#include "game/ui/ui_manager.h"

namespace ZD {
namespace {

// Times opening two season windows, and a frame with the exchange open. HomeInSeason brings a home
// to the state they need, in order: start, session flags, current time, event schedule, then 60
// frames to settle. Each benchmark builds it before its loop, so none of this is timed.
struct HomeInSeason {
  engine::World world;

  HomeInSeason() {
    // Stored before home starts, so that the start already finds it.
    engine::Store::Current().Set("show_optionalpack", true);
    StartAtHome(world);
    ServerSession::Current().IsLoadDataSuccess = ServerSession::Current().IsLogined = true;
    TimerSystem::Instance->LoadUTCTimeServer(engine::UtcNow());
    const PembrinRemoteConfig::Dictionary schedule{
        {"EVENT_KEY_EVENT_BOSS",
         R"({"EventName":"EVENT_SUMMER_2023","EndDate":4000000000,"EndDateExchange":4000000000})"}};
    PembrinRemoteConfig::OnLoadConfig(&schedule);
    world.Frames(60);
  }
};

void Opening(benchmark::State& state, void (*open)()) {
  HomeInSeason home;
  for (auto _ : state) {
    open();
    home.world.Frame(1.0 / 60);
    // Closing and 30 more frames go untimed, so each pass opens its window anew.
    state.PauseTiming();
    UIManager::Current()->CloseAllPopup();
    home.world.Frames(30);
    state.ResumeTiming();
  }
}
BENCHMARK_CAPTURE(Opening, Exchange, GoToExchange)->Iterations(20)->Unit(benchmark::kMillisecond);
BENCHMARK_CAPTURE(Opening, Shop, ShowUIPackIAPEvent)->Iterations(20)->Unit(benchmark::kMillisecond);

void FrameOfTheExchange(benchmark::State& state) {
  HomeInSeason home;
  GoToExchange();
  for (auto _ : state) home.world.Frame(1.0 / 60);
}
BENCHMARK(FrameOfTheExchange)->Unit(benchmark::kMillisecond);

}  // namespace
}  // namespace ZD

BENCHMARK_MAIN();
