/*
 * Plays the fights of MiniBoss9 and Boss_9_new in a test world and checks their reach, movement,
 * split, spawn limits and what outlives what. But for the one on levels, each test makes its boss
 * from a template, then performs attacks or fells groups through the TestBoss helpers and compares
 * positions, damage and deaths.
 */
#include "game/battle/maps/map.h"
#include "game/battle/pickups/drop_resources_mode_campaign.h"
#include "game/bosses/test_boss.h"
#include "game/bosses/zone_09/boss_9_new.h"
#include "game/bosses/zone_09/mini_boss_9.h"
#include "game/enemy/ai/skills/spawn_enemy_skill.h"
#include "game/enemy/bullets/lines/rope_bullet.h"
#include "game/units/base_mover.h"

namespace ZD {

namespace {

struct QuarryBosses : testing::Test, TestBoss {
  static void Break(Boss& one) { one.Attackers[0].Parts[0]->TakeDamage(FULL); }
  size_t Ropes() const { return world.FindAll<RopeBullet>().size(); }
};

TEST_F(QuarryBosses, TheRigDrillsAndBurnsInTurnAndItsFlamesReachOnlySoFar) {
  auto& rig = Make<MiniBoss9>("Bosses/MiniBoss9");
  vehicle.transform.SetPosition({0, -2});
  Perform();
  EXPECT_EQ(rig.AttackIndex, MiniBoss9::DRILL);
  EXPECT_GT(Hurt(), 0);
  EXPECT_GT(rig.transform.Position().y, -1) << "the drill's touch ends the charge";

  // Far beyond the flames: the damage must stay as it was, while the rig still comes closer.
  vehicle.transform.SetPosition({0, -28});
  const float hurt = Hurt();
  Perform();
  EXPECT_EQ(rig.AttackIndex, MiniBoss9::FLAMES);
  EXPECT_EQ(Hurt(), hurt);
  EXPECT_LT(rig.transform.Position().y, -4) << "it follows";
  // The attack must leave the normal speed behind it.
  EXPECT_FLOAT_EQ(rig.Mover->MoveSpeed(), rig.MoveSpeed);
}

TEST_F(QuarryBosses, TheHalvesWakeOnlyByTheSplitAndFallApart) {
  auto& rig = Make<MiniBoss9>("Bosses/MiniBoss9");
  Boss &drill = *rig.miniBoss9A, &burner = *rig.miniBoss9B;
  EXPECT_GT(drill.BossHp(), 0) << "the bar knows them";
  // Asked to wake before the split, the half must stay asleep.
  drill.GoActive();
  EXPECT_FALSE(drill.Mind()->IsEnabled());
  Fell(0);
  Wait(1);
  // One second after the fall the halves lie 2 apart, but the drill doesn't attack yet and no
  // death is counted. By 1.6 seconds the rig's death counts and both halves attack.
  EXPECT_EQ(drill.transform.Position().x - burner.transform.Position().x, 2);
  EXPECT_FALSE(drill.IsAttacking);
  EXPECT_EQ(deaths, 0);
  Wait(0.6f);
  EXPECT_EQ(deaths, 1);
  EXPECT_TRUE(drill.IsAttacking && burner.IsAttacking);

  Break(drill);
  // The drops belong to the half that falls last: the first to break no longer has the component,
  // the other still does.
  EXPECT_TRUE(!drill.Get<DropResources_ModeCampaign>() && burner.Get<DropResources_ModeCampaign>());
  const float hurt = Hurt();
  EXPECT_TRUE(RunUntil(world, 30, [&] { return Hurt() > hurt; })) << "the burner goes on";
  ExpectCleanEnd();
}

TEST_F(QuarryBosses, TheirLevelsAreWonOnlyWhenHalvesAndChildHaveFallenToo) {
  // Three stand for the rig and its two halves, two for the press and its child.
  for (const auto& [level, bosses] : {std::pair{"Maps/zone_9/zone_9_level_5", 3u}, {"Maps/zone_9/level_boss", 2u}}) {
    const Map& map = world.Copy(*world.Template(level)).Need<Map>();
    EXPECT_EQ(map.conditionals.size(), bosses);
    EXPECT_EQ(map.Bosses.size(), bosses);
  }
}

TEST_F(QuarryBosses, ThePressPullsItselfBeyondTheVehicle) {
  auto& press = Make<Boss_9_new>("Bosses/Boss_9_new");
  Perform(Boss_9_new::HOOK);
  EXPECT_NEAR(press.transform.Position().y, vehicle.transform.Position().y - 1, 0.05f);
  EXPECT_EQ(Ropes(), 0u);
  EXPECT_FLOAT_EQ(press.Mover->MoveSpeed(), press.MoveSpeed);

  vehicle.transform.SetPosition({3.4f, 0});
  Perform(Boss_9_new::HOOK);
  EXPECT_LT(press.transform.Position().x, 2.2f) << "but not half out of the picture, where its gun would stay";

  vehicle.SetCurrentHp(0);
  vehicle.transform.SetPosition({-10000, -10000});
  EXPECT_LT(Perform(Boss_9_new::HOOK), 10) << "it doesn't follow a wreck";
}

TEST_F(QuarryBosses, ThePressBringsNoMoreDrillsAndTowersThanItMay) {
  auto& press = Make<Boss_9_new>("Bosses/Boss_9_new");
  for (int i = 0; i < 3; ++i) Perform(Boss_9_new::ROPE_RING);
  EXPECT_EQ(press.muiKhoanPrefabs1->CurrentNumUnits + press.muiKhoanPrefabs2->CurrentNumUnits, 4);

  Perform(Boss_9_new::TOWERS);
  // A tower counts when it lands, not when it is fired, hence the wait. At 2 the attack with index
  // 2 is no longer offered; one tower's death lowers the count to 1 and brings it back.
  EXPECT_TRUE(RunUntil(world, 3, [&] { return press.CurrentTower == 2; })) << press.CurrentTower;
  EXPECT_EQ(press.PossibleAttacks(), (std::vector{0, 1}));
  world.FindAll<StaticEnemy>().at(0)->Die();
  EXPECT_EQ(press.PossibleAttacks(), (std::vector{0, 1, 2}));
}

TEST_F(QuarryBosses, WithoutItsWinchThePressDropsItsRopesAndItsChildOutlivesIt) {
  auto& press = Make<Boss_9_new>("Bosses/Boss_9_new");
  Boss& child = *press.boss_sub;
  // Asked for without waiting it out, so that the winch can fall while ropes hang. The broken
  // attack must still answer, and just once.
  const auto answers = Ask(Boss_9_new::ROPE_RING);
  ASSERT_TRUE(RunUntil(world, 5, [&] { return Ropes() > 0; }));
  EXPECT_FALSE(CanBeHit(Boss_9_new::GUN));
  Fell(Boss_9_new::HOOK);
  EXPECT_EQ(*answers, 1);
  EXPECT_EQ(Ropes(), 0u);
  EXPECT_TRUE(CanBeHit(Boss_9_new::GUN));
  EXPECT_FLOAT_EQ(child.transform.LocalScale().x, 0.7f);

  Fell(Boss_9_new::GUN);
  Wait(4);
  EXPECT_EQ(deaths, 1);
  // With the press dead, new ropes can only come from the child.
  EXPECT_TRUE(RunUntil(world, 20, [&] { return Ropes() > 0; }));
  ExpectCleanEnd();
}

}  // namespace

}  // namespace ZD
