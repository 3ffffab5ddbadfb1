/*
 * Plays the three bosses of the zone through TestBoss, which makes them from their prefabs, asks
 * for attacks and fells their parts. Chances are checked by drawing a thousand times and allowing
 * 50 either way, while attacks are checked by what stands in the world after a time. The
 * harvester's tests walk through its phases, so their steps build on one another and cannot be
 * reordered freely.
 */
#include <map>

#include "engine/core/test_complaints.h"
#include "game/bosses/test_boss.h"
#include "game/bosses/zone_06/boss_6.h"
#include "game/bosses/zone_06/mini_boss_6.h"
#include "game/bosses/zone_06/miniboss_zone_6.h"
#include "game/enemy/ai/skills/charges/gore_skills.h"
#include "game/enemy/ai/skills/spawn_enemy_skill.h"
#include "game/enemy/bullets/explosives/bomb.h"
#include "game/enemy/zones/kill_zone.h"

namespace ZD {
namespace {

// The last attack is set again before every draw, since the choice may depend on it. For a chance
// of one half the spread is about 16 in a thousand, so a tolerance of 50 is some three times that.
struct FarmBosses : testing::Test, TestBoss {
  // Of a thousand choices after that attack, how many fall on each.
  template <class Kind>
  std::map<int, int> Draws(Kind& kind, int last) {
    std::map<int, int> counts;
    for (int i = 0; i < 1000; ++i) {
      kind.AttackIndex = last;
      kind.FindAttackIndex();
      ++counts[kind.AttackIndex];
    }
    return counts;
  }
};

// The first round is not compared, as it starts from where he stood before any attack. With no
// positions asked for, he must still finish two rounds and end up where he can be hit.
TEST_F(FarmBosses, TheMoleComesUpElsewhereEachTimeAndMakesDoWithOneHole) {
  auto& mole = Make<MiniBoss6>("Bosses/MiniBoss6");
  EXPECT_EQ(mole.LevelPositions.size(), 9u);
  EXPECT_FALSE(CanBeHit(0));
  for (int i = 0; i < 4; ++i) {
    const engine::Vec2 before = mole.Bot->transform.Position();
    Perform(MiniBoss6::ATTACK_COMBO_4);
    if (i > 0) EXPECT_GT((engine::Vec2(mole.Bot->transform.Position()) - before).Length(), 0.9f);
  }
  // Announced before GenLevelPositions raises it.
  engine::ExpectComplaint("NumPositions is invalid!");
  mole.NumPositions = 0;
  mole.GenLevelPositions();
  for (int i = 0; i < 2; ++i) Perform(MiniBoss6::ATTACK_COMBO_4);
  EXPECT_TRUE(CanBeHit(0));
}

TEST_F(FarmBosses, TheMoleDrawsByWeightRingsWithFireAndCallsAPlane) {
  auto& mole = Make<MiniBoss6>("Bosses/MiniBoss6");
  // Combo 4 was the last and still gets 400 of the 1000, so a repeat is allowed.
  std::map<int, int> draws = Draws(mole, 3);
  for (const auto& [combo, count] : std::map<int, int>{{0, 300}, {1, 200}, {2, 100}, {3, 400}})
    EXPECT_NEAR(draws[combo], count, 50);
  Ask(MiniBoss6::ATTACK_COMBO_3);
  // Late enough for the bomb to have landed and the fragments to have become fires; a step of 45
  // asks for 8 of them.
  Wait(4.5f);
  EXPECT_EQ(std::ssize(world.FindAll<HazardZone>()), 360 / mole.Attack1_StepAngle);
  EXPECT_TRUE(RunUntil(world, 15, [this] { return !world.FindAll<BombX>().empty(); }));
  Fell(0);
  ExpectCleanEnd();
}

TEST_F(FarmBosses, TheMoleIsPointedAtFromTheEdgeOfTheScreen) {
  auto& mole = Make<MiniBoss6>("Bosses/MiniBoss6");
  mole.GoActive();
  Wait(2);
  // While he is on the screen no pointer may stand about; it is looked for only after he is moved
  // to y = 20.
  EXPECT_EQ(LeftBehind(world), "");
  mole.Bot->transform.SetPosition({0, 20});
  world.Frames(2);
  const auto sign = std::ranges::find_if(world.Roots(), [](auto* root) { return root->IsTaken() && root->IsActive(); });
  ASSERT_NE(sign, world.Roots().end());
  // He is at 20 but the sign stops at 8, held at the edge.
  EXPECT_NEAR((*sign)->transform.Position().y, 8, 0.01f);
}

TEST_F(FarmBosses, TheWagonKeepsItsDoorShutWhileEnoughAreOutside) {
  auto& wagon = Make<MinibossZone6>("Bosses/MinibossZone6");
  wagon.Attack1MaxEnemiesAtOnce = 3;
  Perform(MinibossZone6::TROOPS);
  EXPECT_EQ(wagon.attack_1_skill->CurrentNumUnits, 3);
  // The first round stops at exactly three soldiers, so the second finds the limit reached and
  // answers 0.
  EXPECT_EQ(Perform(MinibossZone6::TROOPS), 0);
}

TEST_F(FarmBosses, TheHarvesterBlowsChaffAsItChargesAndLaysItsFireAboutTheVehicle) {
  auto& harvester = Make<Boss6>("Bosses/Boss6");
  Ask(Boss6::CHARGE);
  EXPECT_TRUE(RunUntil(world, 6, [this] { return world.FindAll<Bullet>().size() > 5; }));
  Fell(Boss6::CHARGE);
  Fell(Boss6::SWEEP);
  vehicle.transform.SetPosition({2, 1});
  Perform(Boss6::FIRE_RUN);
  // The field takes the vehicle's height but not its sideways place: (2, 1) gives (0, 1).
  EXPECT_EQ(engine::Vec2(harvester.field->transform.Position()), engine::Vec2(0, 1));
}

TEST_F(FarmBosses, TheHarvesterThrowsItsReelAndThenDrawsItsNewWeapons) {
  auto& harvester = Make<Boss6>("Bosses/Boss6");
  EXPECT_EQ(Draws(harvester, Boss6::CHARGE)[Boss6::SWEEP], 1000);
  EXPECT_FALSE(CanBeHit(Boss6::SAWS));
  Fell(Boss6::SWEEP);
  EXPECT_TRUE(CanBeHit(Boss6::SAWS));
  // The first choice after the sweep's fall must be the reel. Draws would overwrite AttackIndex,
  // so this one is made alone and checked at once.
  harvester.FindAttackIndex();
  EXPECT_EQ(harvester.AttackIndex, Boss6::REEL);
  // Half of the draws before the reel is thrown; afterwards the charge gets a third.
  EXPECT_NEAR(Draws(harvester, Boss6::CHARGE)[Boss6::CIRCLE], 500, 50);
  Perform(Boss6::REEL);
  EXPECT_EQ(harvester.PartDied(), 2);
  EXPECT_NEAR(Draws(harvester, Boss6::CHARGE)[Boss6::CHARGE], 333, 50);

  BossPart& circleGun = *harvester.Attackers[Boss6::CIRCLE].Parts[1];
  EXPECT_FALSE(CanBeHit(circleGun));
  Fell(Boss6::SAWS);
  EXPECT_FALSE(CanBeHit(Boss6::FIRE_RUN));
  ASSERT_TRUE(CanBeHit(circleGun));
  const BossPart& lastPart = *harvester.Attackers[Boss6::FIRE_RUN].Parts[0];
  // Each barrel takes its own full health, so all of them fall whatever they hold.
  for (const auto& barrel : harvester.Attackers[Boss6::CIRCLE].Parts) barrel->TakeDamage(barrel->HP());
  Fell(Boss6::CHARGE);
  // With the rest fallen, the bar must hold just what the last part has.
  EXPECT_FLOAT_EQ(harvester.BossCurrentHp(), lastPart.HP());
  ASSERT_TRUE(CanBeHit(Boss6::FIRE_RUN));
  Fell(Boss6::FIRE_RUN);
  EXPECT_NEAR(harvester.BossCurrentHp(), 0, 0.1f);
  ExpectCleanEnd();
}

TEST_F(FarmBosses, TheHarvesterSlamsAfterAChargeAndOneCutShortIsAnswered) {
  auto& harvester = Make<Boss6>("Bosses/Boss6");
  auto answers = Ask(Boss6::CHARGE);
  ASSERT_TRUE(RunUntil(world, 8, [&] { return harvester.KillZone->EnableTriggerStay; }));
  // The collider is taller during the charge, 3.8, and must be back at 2.8 once the request is
  // answered.
  EXPECT_EQ(harvester.goreSkill->MyEnemyCollider2D->Size().y, 3.8f);
  ASSERT_TRUE(RunUntil(world, 4, [&] { return *answers == 1; }));
  EXPECT_EQ(harvester.goreSkill->MyEnemyCollider2D->Size().y, 2.8f);

  answers = Ask(Boss6::CHARGE);
  Wait(0.6f);
  // Ends the phase in mid-charge; the request must still be answered, or whoever waits for it
  // would hang.
  harvester.Phase1Die();
  EXPECT_TRUE(RunUntil(world, 4, [&] { return *answers == 1; }));
}

}  // namespace
}  // namespace ZD
