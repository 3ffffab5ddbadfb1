// For tests of versus: the real game, ready for a match, and a rival whom the test plays through the server.
#pragma once

#include "game/modes/ranking/test_ranked.h"
#include "game/pvp/match/battle/pvp_mode.h"
#include "game/pvp/match/pvp_context.h"
#include "game/pvp/match/pvp_manager.h"

namespace ZD {

// From home, until the room looks for a rival.
inline void SeekRival(TestApp& app) {
  for (int zone = 1; zone <= 3; ++zone) RankedApp::CompleteZone(zone);
  for (const char* button : {"Versus", "Find"}) {
    app.player.Tap(button);
    app.world.Frames(40);
  }
}

struct VersusApp : RankedApp {
  // Passed as the server's settings by the default constructor; a test that needs others hands in
  // its own options.
  static constexpr const char* FIRST_LEVEL = R"({ "versus": { "levels": [1], "possible": { "gateAfter": 10 } } })";
  explicit VersusApp(const OnlineOptions& options = {.settings = FIRST_LEVEL}) : RankedApp(options) {}
  explicit VersusApp(TestServer& shared) : RankedApp(shared) {}

  static PVPSate State() { return PVPManager::Instance().StateMachine().CurrentState(); }
  // The script works on kept.seat, which RivalComes fills, so calling this any earlier finds no
  // seat.
  void Rival(const std::string& call) { server.Run("await kept.seat." + call); }

  void RivalComes() {
    server.Run(R"(kept.ada = await server.player(); kept.seat = await kept.ada.join('pvp', { Version: 101517 });
                  await kept.seat.tell('READY_PVP', { WeaponID: 'unknown', TankId: 'unknown' }))");
    world.Frames(2);
  }
  // A failed ASSERT_TRUE leaves only this helper, not the test that called it, so the test goes on
  // unless it checks for itself.
  void Land() {
    // States compare by number: PREPARE is 2, so START_GAME (3) or a later one ends the wait, even
    // if the match moves on quickly.
    ASSERT_TRUE(Wait(20, [] { return State() > PVPSate::PREPARE; }));
  }
  void Start() {
    Rival("tell('GAME_START')");
    ASSERT_TRUE(Wait(3, GameplayManager::IsRunning));
    GameplayManager::Instance->CurrenTank()->SetImmortaling(true);
  }
  // The order matters: Start speaks through the seat that RivalComes has taken.
  void Begin() {
    SeekRival(*this);
    RivalComes();
    Land();
    Start();
  }
  void AwaitEnd(double seconds = 6) {
    ASSERT_TRUE(Wait(seconds, [&] { return player.Shows("End/Panel/Buttons/Home"); }));
    Pass(0.5);
  }
};

}  // namespace ZD
