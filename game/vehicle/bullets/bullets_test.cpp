/*
 * Checks bullets in flight against targets on a test range. Some tests fire the vehicle's own
 * weapon after setting skills in its stats, others spawn single bullets from their templates and
 * let time pass. Percent reads 100 after one plain hit, and Lost is the health taken; both add up
 * over several shots.
 */
#include "game/units/base_mover.h"
#include "game/units/strikes/fx_skeleton_show.h"
#include "game/vehicle/bullets/bazoka_bullet.h"
#include "game/vehicle/bullets/bomb_throw_bullet.h"
#include "game/vehicle/bullets/slowing_bullets.h"
#include "game/vehicle/weapons/test_range.h"

namespace ZD {
namespace {

class BulletsTest : public TestRange {
 protected:
  BulletsTest() { Wear(); }
  // A reference, so that the tests change the tank's own stats and not a copy.
  BulletStats& Stats() { return tank->bulletStats; }
};

TEST_F(BulletsTest, BonusesBuildOnEachOther) {
  Stats().increaseDamage_Conditional_EnemyFullHp = {1, 1};
  Stats().IncreaseDamageEnemyType[EEnemyType::Human].SetValuePercent(0.5f);
  Stats().CritDamageRate.SetValueCount(1);
  Stats().increaseDamage_Enemy_ConditionHPEnemy = {1, 1, 0.1f};
  TestTarget& target = Stand({0, 2});
  Shoot();
  // The factors multiply to 5.61. Added up, the same bonuses would give 1 + 1 + 0.5 + 0.7 + 0.1 =
  // 3.3, so 330 would show that they no longer build on each other.
  EXPECT_EQ(Percent(target), 561) << "2 x 1.5 x 1.7 x 1.1";
}

TEST_F(BulletsTest, PiercingShotsWeakenAndTheNextFlightStopsAgain) {
  Stats().stats_piercing_shot.SetValue(2, 0.2f);
  TestTarget &first = Stand({0, 1.5f}), &second = Stand({0, 2.5f}), &third = Stand({0, 3.5f}),
             &fourth = Stand({0, 4.5f});
  Shoot();
  // Two pierced units let the shot reach a third, where it ends; the fourth loses nothing.
  EXPECT_EQ(std::tuple(Percent(first), Percent(second), Percent(third), Percent(fourth)), std::tuple(100, 80, 100, 0));
  third.object.Destroy();
  fourth.object.Destroy();
  Shoot();  // ends with its range, still piercing
  tank->mainWeapon->Angle = 0;
  tank->mainWeapon->Shot_N_Wave(0, 1, tank->Damage(), 8);
  Pass(1.5f);
  // Two piercing shots take 2 x 100 and 2 x 80. The last bullet stops at the first target, which
  // makes 300 there and leaves the second at 160.
  EXPECT_EQ(std::tuple(Percent(first), Percent(second)), std::tuple(300, 160));
}

TEST_F(BulletsTest, WallsAndCoversStopShotsAndHazardsDont) {
  TestTarget& target = Stand({0, 3});
  // The same hazard tag stops the shot on one layer and lets it pass on the other. Losses add up
  // on the single target, so the case that lets a shot through must come last.
  const std::tuple<const char*, const char*, int> cases[] = {
      {"OBSTACLE", "DamageObstacle", 0}, {"HITABLE", "ObstacleCover", 0}, {"HITABLE", "DamageObstacle", 100}};
  for (auto [layer, tag, percent] : cases) {
    engine::Object& block = Block({0, 1.5f}, layer, tag);
    Shoot();
    EXPECT_EQ(Percent(target), percent) << layer << " " << tag;
    // Left standing, it would also block the shots of the next cases.
    block.Destroy();
  }
}

TEST_F(BulletsTest, ShotsPassThoseOfEnemies) {
  TestTarget& target = Stand({0, 3});
  // It is never launched, so it stays in the line of fire, halfway to the target.
  const engine::Object& theirs = Utils::Spawn(*world.Template("Bullets/Rifle"), {0, 1.5f});
  Shoot();
  EXPECT_TRUE(theirs.IsActive());
  EXPECT_EQ(Percent(target), 100);
}

TEST_F(BulletsTest, AKillHealsOnlyWhileTheBattleRuns) {
  Stats().subStats_RecoverHp_EnemyDie = {1, 0.1f};
  tank->SetCurrentHp(tank->HP() / 2);
  Stand({0, 2}, 5);
  Shoot();
  // Half of the health and a tenth of the full amount make 0.5 + 0.1 = 0.6.
  EXPECT_NEAR(tank->CurrentHp() / tank->HP(), 0.6f, 1e-4f);
  TestTarget& spared = Stand({0, 1.5f}, 5);
  drive.SetState(GameState::Win);
  Shoot();
  EXPECT_TRUE(spared.IsAlive());
  // Still 0.6: after the win the shot neither kills the weak target nor heals the vehicle.
  EXPECT_NEAR(tank->CurrentHp() / tank->HP(), 0.6f, 1e-4f);
}

TEST_F(BulletsTest, AShellMayBurstAtTheEndOfItsRange) {
  static const BulletStats FRESH;
  // It stands 0.9 to the side of the shell's path, level with the end of its range, so that only a
  // blast reaches it.
  TestTarget& beside = Stand({0.9f, 2});
  for (bool bursts : {true, false}) {
    auto& shell = Spawn<BazokaBullet>("Bullet/Player/Bazoka bullet");
    shell.SetBulletStats(FRESH);
    shell.UpdateValuePercentDamageExpolision(0.5f);
    shell.UpdateValueBonus(1, 0);
    if (bursts) shell.CanPlayFxMaxDistance(true);
    shell.SetMaxDistance(2);
    shell.Init(10, 5);
    Pass(1);
    // The first shell's blast takes 10 x 0.5 x 2 = 10. The second doesn't burst, since the
    // permission ended with the first flight, and the sum stays at 10.
    EXPECT_EQ(beside.Lost(), 10);
  }
}

TEST_F(BulletsTest, HomingRocketsFindAnotherTargetOrEndSomewhere) {
  const char* path = "Bullet/Player/Rocket_Homing_Bullet_WithScreen";
  Spawn<BaseBullet>(path).Init(10, 8);
  // Shorter than the four seconds of the rocket's timer, so it must have ended by reaching its
  // random point.
  Pass(3.5f);
  EXPECT_TRUE(Active<BaseBullet>().empty());

  TestTarget &first = Stand({2, -2}), &second = Stand({-2.5f, 3}), &beside = Stand({-3, 3.6f});
  Spawn<BaseBullet>("Bullet/Player/Bullet Rocket_Conditional_AttackEnemy").Init(10, 8);
  // Falls only after the launch, so a rocket that chose it has to look for another target.
  first.SetCurrentHp(0);
  Pass(2);
  // Either of the two may be struck. That one loses 10 and 5 more by the blast, its neighbour 5,
  // so the sum is 20 in both cases.
  EXPECT_EQ(second.Lost() + beside.Lost(), 10 + 5 + 5);
}

TEST_F(BulletsTest, NeedlesPoisonAllOnTheirWay) {
  TestTarget &first = Stand({0, 2}), &last = Stand({0, 9}), &beyond = Stand({0, 11.5f});
  auto& needle = Spawn<BulletPiercingEngine>("Bullet/Player/Bullet Piercing_Conditional_AttackEnemy");
  needle.InitBullet();
  needle.Init(100, 10);
  Pass(12);
  // The hit takes 100 and the poison 19 times 10, which makes 290. The target at 9 loses as much,
  // though it is reached later; the one at 11.5 is out of range.
  EXPECT_EQ(first.Lost(), 100 + 19 * 10);
  EXPECT_EQ(last.Lost(), first.Lost());
  EXPECT_EQ(beyond.Lost(), 0);
}

TEST_F(BulletsTest, SpikesSlowOnceAndForOneLife) {
  auto& soldier = Spawn<Enemy>("Enemies/Rifleman", {0, 1.5f});
  soldier.GoDisable();
  const float speed = soldier.Mover->MoveSpeed();
  for (int i = 0; i < 2; ++i) {
    auto& spike = Spawn<BulletSpikeWorld>("Captains/Needle");
    spike.Init(1, 10);
    spike.SetSpeedSlow(30, true);
    Pass(0.2f);
    EXPECT_EQ(Active<FxSkeletonShow>().size(), 1);
    // A second slowing on top of the first would leave 0.7 x 0.7 = 0.49 of the speed.
    EXPECT_FLOAT_EQ(soldier.Mover->MoveSpeed(), speed * 0.7f);
    Pass(0.2f);
  }
  soldier.Despawn();
  // The pool may hand out the same soldier again, and the slowing must not come along.
  EXPECT_FLOAT_EQ(Spawn<Enemy>("Enemies/Rifleman").Mover->MoveSpeed(), speed);
}

TEST_F(BulletsTest, BombsHurtOnlyWhereTheyLandAndNeverTheVehicle) {
  TestTarget &near = Stand({1.2f, 0}), &far = Stand({-1.31f, 0}), &payloadsTarget = Stand({3, 3});
  auto& bomb = Spawn<BombThrowBullet>("Bullet/Player/BulletBomber (Explode End)", {1.2f, 0});
  bomb.SetDMG(20);
  Spawn<PayloadBullet>("Bullet/Player/Payload", {3, 0}).Init(4, 10);
  Pass(0.5f);
  // Until now the bomb has hung over the near target without hurting it. The 20 can therefore come
  // only from the blast here, which the far target, 1.31 away, escapes.
  bomb.transform.SetPosition({});
  bomb.Explode();
  EXPECT_EQ(std::tuple(near.Lost(), far.Lost(), payloadsTarget.Lost()), std::tuple(20, 0, 4));
  EXPECT_EQ(tank->CurrentHp(), tank->HP());
}

}  // namespace
}  // namespace ZD
