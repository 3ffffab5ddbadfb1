// The rules of the crab, the submarine and the hovercraft.
#include "game/bosses/test_boss.h"
#include "game/bosses/zone_03/boss_3_new.h"
#include "game/bosses/zone_03/miniboss_3.h"
#include "game/bosses/zone_03/miniboss_submarine.h"
#include "game/enemy/ai/skills/spawn_diver_skill.h"

namespace ZD {
namespace {

struct BeachBosses : testing::Test, TestBoss {
  engine::Vec2 Place() const { return boss->transform.Position(); }
};

TEST_F(BeachBosses, TheCrabSweepsStrikesAndRetreatsWhenHurt) {
  auto& crab = Make<Miniboss_3>("Bosses/Miniboss_3");
  Perform();
  EXPECT_EQ(crab.AttackIndex, Miniboss_3::TURRET);

  // The strike follows the sweep. After 1.2 seconds the dive of 0.7 is over and the target's place
  // has been read, so moving the vehicle now must not change where the crab comes up.
  const auto answers = Ask();
  Wait(1.2f);
  EXPECT_FALSE(CanBeHit(Miniboss_3::STRIKE) || crab.KillZone->object.IsActive());
  vehicle.transform.SetPosition({3, -3});
  ASSERT_TRUE(RunUntil(world, 8, [&] { return *answers > 0; }));
  EXPECT_LT(Place().Length(), 0.1f) << "it comes up where the vehicle stood";
  EXPECT_TRUE(CanBeHit(Miniboss_3::STRIKE) && crab.KillZone->object.IsActive());
  EXPECT_FALSE(CanBeHit(Miniboss_3::TURRET));

  BossPart& shell = *crab.Attackers[0].Parts.back();
  // Damage of 35 percent to this one part has to be enough to make the next attack a retreat.
  shell.TakeDamage(shell.HP() * 0.35f);
  Perform();
  EXPECT_EQ(crab.AttackIndex, Miniboss_3::RETREAT);
  // The crab began at (0, 4.5). It may come up within 3 units of the return point, and the rest is
  // tolerance.
  EXPECT_LE((Place() - engine::Vec2{0, 4.5f} - crab.returnPoint).Length(), 3.01f);
  Perform();
  EXPECT_EQ(crab.AttackIndex, Miniboss_3::TURRET);

  // Beyond the reach of about 22.4 units, so the strike has no target to go to.
  vehicle.transform.SetPosition({0, -30});
  const engine::Vec2 before = Place();
  Perform();
  EXPECT_LT((Place() - before).Length(), 0.01f) << "too far away";

  crab.hollow = {{-2, -9}, {2, 2}};
  vehicle.transform.SetPosition({5, 0});
  Perform();
  // The first of the two is the turret's turn, and only the second is the strike that moves it.
  Perform();
  EXPECT_NEAR(Place().x, 2, 0.1f) << "not half in a wall";
}

TEST_F(BeachBosses, TheSubmarineIsThereOnlyWhileItLiesStill) {
  Make("Bosses/MinibossSubmarine");
  boss->MoveTo({2, 1, 0});
  Wait(0.2f);
  EXPECT_TRUE(Hittable().empty());
  boss->Stop();
  // Parts come back in OnFrame, so one frame has to pass after the stop.
  world.Frames(1);
  EXPECT_EQ(Hittable().size(), 3u);

  Fell(MinibossSubmarine::ROCKETS);
  Wait(0.2f);
  EXPECT_EQ(Hittable().size(), 2u) << "what has fallen doesn't come up again";
}

TEST_F(BeachBosses, TheHovercraftGoesDownTheLeftAndUpTheRightAndSendsDiversInward) {
  auto& craft = Make<Boss_3_new>("Bosses/Boss_3_new");
  // The side is -1 for the first pass, down the left, and 1 for the second, up the right. It gives
  // the sign for every expected place below.
  for (const float side : {-1.0f, 1.0f}) {
    const auto answers = Ask(Boss_3_new::DIVERS);
    ASSERT_TRUE(RunUntil(world, 5, [&] { return craft.IsHalted(); }));
    EXPECT_NEAR(Place().x, side * craft.lineRight, 0.01f);
    EXPECT_NEAR(Place().y, 4.5f, 0.1f);
    Wait(1.3f);
    // The product is negative only when the diver is on the other side of the middle from the
    // craft.
    EXPECT_LT(side * world.FindAll<DiverJump>().at(0)->transform.Position().x, 0);
    ASSERT_TRUE(RunUntil(world, 20, [&] { return *answers > 0; }));
    EXPECT_NEAR(Place().y, 4.5f + side * craft.YTop, 0.01f);
    // Clears the divers away so that the next pass has room to send its own.
    for (Enemy* diver : world.FindAll<Enemy>())
      if (!diver->IsBoss()) diver->Die();
  }
  for (int pass = 0; pass < 3; ++pass) Perform(Boss_3_new::DIVERS);
  // Room is checked before a launch and not during it, so the limit may be passed by one.
  EXPECT_LE(craft.house1->CurrentNumUnits + craft.house2->CurrentNumUnits, craft.MaxEnemiesAtOnce + 1);
}

TEST_F(BeachBosses, TheHovercraftGoesOnWithoutAnAttackAndPassesWaitForEachOther) {
  Make("Bosses/Boss_3_new");
  for (const int group : {Boss_3_new::DIVERS, Boss_3_new::HATCHES, Boss_3_new::CANNON}) Fell(group);
  const auto first = Ask();
  // The second pass starts only after the first. With lanes 30 units long the two take 60 units of
  // travel, so a bound of 44 can't be met by one pass alone.
  EXPECT_GT(Perform(), 2 * 22 / boss->MoveSpeed);
  EXPECT_EQ(*first, 1);
  // The fourth group to fall. The bombs remain, and the craft has to end without them.
  Fell(Boss_3_new::CORNERS);
  ExpectCleanEnd();
}

}  // namespace
}  // namespace ZD
