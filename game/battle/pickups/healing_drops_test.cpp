#include "game/battle/pickups/healing_drops.h"

#include "game/vehicle/weapons/test_range.h"

namespace ZD {
namespace {

using HealingDrops = TestRange;

TEST_F(HealingDrops, AnEggComesFromFartherThanWoolAndOnlyWhileTheBattleRuns) {
  Wear();
  tank->SetCurrentHp(100);
  drive.SetState(GameState::Ready);
  Spawn<GameUnit>("Props/Farm/Hen", {2.5f, 0}).TakeDamage(1e6f);
  Spawn<GameUnit>("Props/Farm/Sheep", {-2.5f, 0}).TakeDamage(1e6f);
  Pass(2);
  EXPECT_EQ(tank->CurrentHp(), 100);
  drive.SetState(GameState::Running);
  Pass(2);
  EXPECT_FLOAT_EQ(tank->CurrentHp(), 100 + 0.02f * tank->HP());
  tank->transform.SetPosition({-1, 0});
  Pass(2);
  EXPECT_FLOAT_EQ(tank->CurrentHp(), 100 + 0.05f * tank->HP());
  EXPECT_TRUE(Active<HealingDrop>().empty());
}

}  // namespace
}  // namespace ZD
