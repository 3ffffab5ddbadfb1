/*
 * Puts five kinds of enemies around the vehicle one after the other, and checks the side that a
 * blow from each is counted for, and whether his death is then recorded as felt. The shotgun
 * soldier at (20, 1) would be beside by his direction, but counts as above since he is out of
 * view.
 */
#include "game/battle/robot/deeds.h"

#include <gtest/gtest.h>

#include "game/app/test_app.h"
#include "game/app/trial.h"
#include "game/battle/gameplay_manager.h"
#include "game/units/game_unit.h"
#include "game/vehicle/base_tank.h"

namespace ZD {
namespace {

TEST(Deeds, CountWhoWasFeltAndFromWhere) {
  TestApp app;
  Trial{.map = "Maps/Samples/water"}.Start();
  ASSERT_TRUE(app.Wait(20, [] { return GameplayManager::IsRunning(); }));
  BaseTank& tank = *GameplayManager::Instance->CurrenTank();
  Deeds deeds(tank);
  const auto put = [&](const char* kind, engine::Vec2 from) -> GameUnit& {
    return app.world.Copy(*app.world.Template(kind), tank.transform.Position() + from).Need<GameUnit>();
  };
  const struct {
    const char* kind;
    engine::Vec2 from;
    ESide side;
    bool isFelt;
  } cases[] = {
      {"Enemies/Buggy", {1, 2}, ESide::Above, true},      {"Enemies/Sniper", {-2, 1}, ESide::Beside, true},
      {"Enemies/CarRam", {-1, -2}, ESide::Behind, true},  {"Enemies/SoldierShotgun", {20, 1}, ESide::Above, false},
      {"Enemies/Rifleman", {0, 20}, ESide::Above, false},
  };
  for (const auto& [kind, from, side, isFelt] : cases) {
    GameUnit& unit = put(kind, from);
    // The same Deeds serves all cases and its sums grow, so only the difference is checked.
    const std::array<float, 3> before = deeds.Sides();
    deeds.CameNear(deeds.Begin(unit));
    EXPECT_EQ(deeds.Sides()[static_cast<int>(side)], before[static_cast<int>(side)] + 1) << kind;
    unit.Die();
    // Cuts off the eight characters of the folder, which leaves "Buggy" of "Enemies/Buggy".
    const Fallen fallen = deeds.FallenByKind()[std::string(kind).substr(8)];
    EXPECT_EQ(fallen.all, 1) << kind;
    EXPECT_EQ(fallen.felt, isFelt) << kind;
  }
}

}  // namespace
}  // namespace ZD
