/*
 * Fires the test vehicle's gun at single enemies to check when shots wound them. Each case puts an
 * enemy in front, has its SubWaterUnitBehaviorController dive and come up, and compares hit points
 * before and after shooting. A wound after coming up shows that the earlier misses came from the
 * dive, not from poor aim.
 */
#include "engine/physics/collider.h"
#include "game/enemy/kinds/water_unit.h"
#include "game/units/enemy.h"
#include "game/vehicle/weapons/test_range.h"

namespace ZD {
namespace {

class OutOfReachTest : public TestRange {
 protected:
  OutOfReachTest() { Wear(); }
  Enemy& Face(const std::string& kind) {
    auto& enemy = Spawn<Enemy>("Enemies/" + kind, {0, 2.4f}, 180);
    enemy.GoDisable();
    return enemy;
  }
  bool CanBeWounded(Enemy& enemy) {
    const float before = enemy.CurrentHp();
    Shoot(0.6f);
    return enemy.CurrentHp() < before;
  }
};

TEST_F(OutOfReachTest, ShotsGlanceOffARunningShieldAndStrikeWhoStandsBeside) {
  Enemy& soldier = Face("SoldierShield");
  // Enough hit points to outlast the shots, so the last check still has a target.
  soldier.SetHP(1e5f);
  soldier.SetCurrentHp(1e5f);
  auto& cover = soldier.object.Need<SubWaterUnitBehaviorController>();
  cover.DiveIn();
  EXPECT_FALSE(CanBeWounded(soldier));
  TestTarget& behindTheGun = Stand({0, -0.6f});
  EXPECT_FALSE(CanBeWounded(soldier));
  EXPECT_GT(behindTheGun.Lost(), 0) << "it flies straight back";
  cover.ComeUp();
  EXPECT_TRUE(CanBeWounded(soldier));
}

TEST_F(OutOfReachTest, NobodyHitsWhoDivesOrLeaps) {
  for (const char* kind : {"SoldierDiver", "BeastSeal", "BeastCrab", "BeastPiranha", "BeastFrog", "BombWalker",
                           "SoldierSkier", "WaxBug"}) {
    SCOPED_TRACE(kind);
    Enemy& enemy = Face(kind);
    auto& diver = enemy.object.Need<SubWaterUnitBehaviorController>();
    diver.DiveIn();
    EXPECT_FALSE(enemy.HitCollider2D->IsEnabled());
    EXPECT_FALSE(CanBeWounded(enemy));
    diver.ComeUp();
    EXPECT_TRUE(enemy.HitCollider2D->IsEnabled());
    // The next kind spawns on the same spot.
    enemy.object.Destroy();
  }
}

}  // namespace
}  // namespace ZD
