/*
 * Plays out what fire, poison, thunder, shrapnel, bleeding, ice and stuns do to units, mostly by
 * shooting from a test vehicle at targets placed round it, sometimes by calling Strikes directly.
 * A test sets the vehicle's bullet stats, lets battle time pass in measured steps, then compares
 * the health lost, the speeds or the effects still active. The steps are chosen against the
 * effects' intervals and durations, so a changed wait can change the number of ticks that a test
 * sees.
 */
#include "game/units/strikes/strikes.h"

#include "engine/ai/behaviour_tree.h"
#include "engine/ai/path_agent.h"
#include "game/battle/skills/enemy_sub_effect_controller.h"
#include "game/units/base_mover.h"
#include "game/units/strikes/damage_over_time.h"
#include "game/units/strikes/data_fx_skill.h"
#include "game/units/strikes/slowdown.h"
#include "game/units/strikes/thunder_strike.h"
#include "game/vehicle/weapons/test_range.h"

namespace ZD {
namespace {

// Forgets the sub-effect table after each test, since the table one test puts into Tables would
// otherwise still be there for the next.
class StrikesTest : public TestRange {
 protected:
  ~StrikesTest() override { Tables::subEffectData.Forget(); }
  BulletStats& Stats() { return tank->bulletStats; }
  // A tough one who stands still.
  Enemy& Soldier(engine::Vec2 place) {
    // With 1e5 health the shots of these tests don't fell him, while the 1e6 damage used further
    // down surely does.
    auto& soldier = Spawn<Enemy>("Enemies/Rifleman", place);
    soldier.GoDisable();
    soldier.SetHP(1e5f);
    soldier.SetCurrentHp(1e5f);
    return soldier;
  }
};

TEST_F(StrikesTest, FlamesAndPoisonTickByTheGaragesAttack) {
  Wear("Stapler");
  // The interval is 1 s and the time 3 s: ticks come at 1 and 2, and none at 3, where the effect
  // ends. The shares 0.5 and 0.1 show up below as 100 and 20 per tick because of the attack bonus
  // of 1.
  Stats().stats_flame_strike.SetValue(1, 0.5f, 1, 3);
  Stats().stats_poison_strike.SetValue(1, 0.1f, 1, 3);
  Stats().UpdateAttackPercentBonusStats(1);
  TestTarget& target = Stand({0, 2});
  // Tells where on the target the flames belong. It has to be there before the shot, because the
  // effect is placed when it is put on.
  target.object.Add<FxSkill_FlameStrike>().position = {0, 0.5f};
  // Half a second is less than the first interval, so only the shot itself has hurt the target
  // when the battle halts.
  Shoot(0.5f);
  EXPECT_EQ(target.object.GetInChildren<EffectSkill_FlameStrike>()->transform.LocalPosition().y, 0.5f);
  drive.SetState(GameState::Ready);
  Pass(5);
  EXPECT_EQ(Percent(target), 100) << "their time stands still with the battle";
  drive.SetState(GameState::Running);
  Pass(5);
  EXPECT_EQ(Percent(target), 100 + 2 * 100 + 2 * 20) << "two ticks each, never three";
  EXPECT_TRUE(Active<EffectSkill>().empty());
}

TEST_F(StrikesTest, FurtherHitsPutOffPoisonButNotFlames) {
  Wear();
  TestTarget &burning = Stand({2, 0}), &poisoned = Stand({-2, 0});
  // Hits come every 0.5 s for 3 s. The flames keep their rhythm and tick at 0.9, 1.8 and 2.7,
  // which makes 3 x 10. The poison starts its 0.9 s anew with each hit and never gets to tick.
  for (int hit = 0; hit < 6; ++hit) {
    Strikes::Flame(burning, {.damagePercent = 1, .intervalExcute = 0.9f, .timeExcute = 1}, 10);
    Strikes::Poison(poisoned, 10, 0.9f, 1);
    Pass(0.5f);
  }
  EXPECT_EQ(Active<EffectSkill>().size(), 2);
  EXPECT_EQ(burning.Lost(), 30);
  EXPECT_EQ(poisoned.Lost(), 0);
}

TEST_F(StrikesTest, ThunderJumpsToOthersUnlessTheHitFells) {
  Wear();
  Stats().stats_thunder_strike.SetValue(1, 0.6f, 2.5f, 3);
  // The range is 2.5, so left and right at a distance of 2 are within it and far at 4 is not.
  // Three may be drawn, which is just enough for the struck unit and both neighbours, so chance
  // has no say in the result.
  TestTarget &struck = Stand({0, 2}), &left = Stand({-2, 2}), &right = Stand({2, 2}), &far = Stand({4, 2});
  // Short enough that the bolts, which show for 0.3 s, can still be counted.
  Shoot(0.24f);
  EXPECT_EQ(Active<ThunderStrikeRaylight>().size(), 2);
  EXPECT_EQ(std::tuple(Percent(struck), Percent(left), Percent(right), Percent(far)), std::tuple(100, 60, 60, 0));
  // The next shot fells the struck unit, and the jump waits a frame and then finds no one to start
  // from: left stays at 60.
  struck.SetCurrentHp(2);
  Shoot();
  EXPECT_EQ(Percent(left), 60);
  EXPECT_TRUE(Active<ThunderStrikeRaylight>().empty());
}

TEST_F(StrikesTest, EachPieceOfShrapnelHitsOnce) {
  Wear();
  Stats().stats_terrorist.SetValue(1, 0.5f, 1.5f);
  Stand({0, 3}, 2);
  TestTarget& around = Stand({3, 3});
  Shoot(0.3f);
  // Widened only after the shot, since a radius of 4 would also cover {0, 3}, where the shot has
  // to land. Now the pieces are within it for many frames, yet each of the twelve counts once, for
  // half the damage.
  around.object.Need<engine::CircleCollider>().SetRadius(4);
  Pass(1);
  EXPECT_EQ(Percent(around), 12 * 50);
}

TEST_F(StrikesTest, RecordsMakeEnemiesLeakUntilTheyFall) {
  Wear("RecordPlayer");
  Stats().bleedingEnemyStats = {1, 0.1f};
  TestTarget& target = Stand({0, 2});
  Shoot(0.3f);
  Shoot(0.3f);
  // A tenth of 1e5 health is 1e4. The second shot adds its own damage but no further loss at once.
  EXPECT_NEAR(target.Lost(), 1e4f + 2 * tank->Damage(), 1) << "at once, and only once";
  Pass(10);
  EXPECT_FALSE(target.IsAlive());
  EXPECT_TRUE(Active<EffectSkill>().empty());
}

TEST_F(StrikesTest, AStunThatOutlastsASlowLeavesNoTrace) {
  Wear();
  Enemy& soldier = Soldier({0, 2});
  const float speed = soldier.Mover->MoveSpeed(), turn = soldier.Mover->RotationSpeed();
  Stats().iceSkill_Stats.Setup(1, 0.4f, 0, 1);
  Shoot(0.3f);
  Shoot(0.3f);
  // Two hits leave 0.6 of the speed, not 0.6 x 0.6.
  EXPECT_FLOAT_EQ(soldier.Mover->MoveSpeed(), speed * 0.6f) << "slowed once";
  EXPECT_EQ(Slowdown::OwnSpeed(*soldier.Mover), speed);
  Strikes::Shock(soldier, 2);
  // By now the slow has run out beneath the stun. Its end must not set the soldier moving, and the
  // stun's end must give back the full speed, not the slowed one.
  Pass(1.5f);
  EXPECT_EQ(soldier.Mover->MoveSpeed(), 0);
  EXPECT_TRUE(soldier.IsPausing);
  Pass(0.6f);
  EXPECT_EQ(std::tuple(soldier.Mover->MoveSpeed(), soldier.Mover->RotationSpeed(), soldier.IsPausing),
            std::tuple(speed, turn, false));
}

TEST_F(StrikesTest, IceSlowsItsEnemyAndStopsNoShots) {
  Wear();
  Enemy& soldier = Soldier({0, 3});
  soldier.Target = tank->object;
  // The ice outlasts the 5 s in which the soldier has to hurt the vehicle, so his shots are fired
  // while he is slowed.
  Strikes::Ice(soldier, 0.8f, 7);
  soldier.GoActive();
  Pass(5);
  EXPECT_LT(tank->CurrentHp(), tank->HP());
}

TEST_F(StrikesTest, AStunEndsWithItsEnemyAndHoldsOnlyTheNextOne) {
  Wear("Telegraph");
  Stats().zigzagFirstBullet_shockstrike = 1;
  Enemy &first = Soldier({0, 2}), &second = Soldier({-4, -2});
  Shoot(0.3f);
  EXPECT_TRUE(first.IsPausing);
  first.TakeDamage(1e6f);
  // Begins while the first stun's enemy has just fallen, so that an effect or an enemy used again
  // would show what it kept from before.
  Strikes::Shock(second, 1);
  EXPECT_TRUE(second.Get<engine::PathAgent>()->stopped);
  Enemy& again = Soldier({3, 0});
  // The rest proves something only if the pool hands out the same enemy again.
  ASSERT_EQ(&again, &first);
  EXPECT_FALSE(again.IsPausing || again.Get<engine::PathAgent>()->stopped);
  EXPECT_GT(again.Mover->MoveSpeed(), 0);
}

TEST_F(StrikesTest, AStunThatEndsWakesNoOneWhoIsFalling) {
  Wear();
  // These kinds stay active for a while after they fall, so the end of a stun could still switch
  // their mind on again.
  for (const char* kind : {"Enemies/WaxFat", "Enemies/CarEject", "Enemies/BoatFlame"}) {
    Enemy& enemy = Spawn<Enemy>(kind, {0, 3});
    Pass(0.2f);
    Strikes::Shock(enemy, 5);
    EXPECT_TRUE(enemy.IsPausing) << kind;
    enemy.TakeDamage(1e6f);
    Pass(0.1f);
    EXPECT_TRUE(enemy.object.IsActive() && !enemy.Mind()->IsEnabled()) << kind;
    Pass(5);
  }
}

TEST_F(StrikesTest, SomeKindsPoisonTheVehicleUnlessItIsProtected) {
  Wear();
  auto table = std::make_shared<EnemySubEffectData>();
  table->dictPoisionEffect["EN_7"] = {.RateExcute = 200, .Duration = 3};
  Tables::subEffectData.Use(table);
  drive.object.Add<EnemySubEffectController>().SetTank();
  TestTarget &snake = Stand({9, 9}), &soldier = Stand({9, 8});
  snake.idEnemy = 7;
  // Two hits of 10 make the 20 in each result. Waiting 4 s outlasts the poison's 3 s, so no call
  // starts with poison left from the one before.
  auto lossFrom = [&](GameUnit& source, bool checkPoison) {
    tank->SetCurrentHp(tank->HP());
    tank->TakeDamagePoision(10, &source, checkPoison);
    tank->TakeDamagePoision(10, &source, checkPoison);
    Pass(4);
    return std::lround(tank->HP() - tank->CurrentHp());
  };
  EXPECT_EQ(lossFrom(soldier, true), 20);
  EXPECT_EQ(lossFrom(snake, false), 20);
  EXPECT_EQ(lossFrom(snake, true), 20 + 2 * 3) << "two poisonings don't add up";
  UnitAttribute& protection = tank->tankStats.ReduceEnemyDebuffEffect[EEnemyDebuffEffect::Poision];
  protection.SetValuePercent(0.5f);
  EXPECT_EQ(lossFrom(snake, true), 20 + 3);
  // The count takes more than the poison would do, and the loss stops at 0 instead of turning into
  // a gain.
  protection.SetValueCount(50);
  EXPECT_EQ(lossFrom(snake, true), 20) << "nor does it heal";
}

}  // namespace
}  // namespace ZD
