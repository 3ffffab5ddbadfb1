/*
 * Plays the bosses of this zone in a simulated world and checks what a player would notice: when a
 * group can be hit, which angles are fired, how much a slam hurts. Each test makes its boss from a
 * template, fells groups or asks for an attack, and lets time pass before it looks. Timings and
 * counts follow from the waits and limits in the boss code, so a change there can break a test
 * here.
 */
#include <set>

#include "engine/render/sprite.h"
#include "game/bosses/test_boss.h"
#include "game/bosses/zone_14/boss_14.h"
#include "game/bosses/zone_14/boss_14_bullets.h"
#include "game/bosses/zone_14/boss_14_laser.h"
#include "game/bosses/zone_14/boss_14_skills.h"
#include "game/bosses/zone_14/boss_5.h"
#include "game/bosses/zone_14/mini_boss_14.h"
#include "game/bosses/zone_14/mini_boss_14_guns.h"
#include "game/core/pool/spawn.h"
#include "game/enemy/ai/movers/spider_simple_move.h"
#include "game/enemy/ai/skills/spawn_enemy_skill.h"
#include "game/enemy/bullets/boss_14_bullet_skill_4.h"

namespace ZD {

namespace {

struct MineBosses : testing::Test, TestBoss {
  // The order must match the boss's groups, since these values index Attackers and are compared
  // with AttackIndex.
  enum ESpiderGroup { HEART, FANGS, POD, EYE, LEGS, SPINNERET };

  template <class T>
  T& Find() {
    return *boss->object.GetInChildren<T>(true);
  }
};

TEST_F(MineBosses, TheFurnaceBaresItsLadleOnlyWhileThatFiresAndCountsItsSoldiers) {
  auto& furnace = Make<Boss5>("Bosses/Boss5");
  for (const int group : {0, 1, 2}) Fell(group);
  EXPECT_EQ(furnace.PossibleAttacks(), (std::vector{3, 4}));
  EXPECT_TRUE(Hittable().empty());
  const auto answers = Ask(Boss5::ATTACK_4);
  // The two waits look at 0.9 and 1.1 seconds, on either side of the one-second pause after which
  // FireExposed opens the gun to hits.
  Wait(0.9f);
  EXPECT_FALSE(CanBeHit(3));
  Wait(0.2f);
  EXPECT_TRUE(CanBeHit(3));
  RunUntil(world, 20, [&] { return *answers > 0; });
  EXPECT_FALSE(CanBeHit(3));

  // Two rounds fill the six places. The third finds the limit reached and returns at once, which
  // gives the 0 below.
  for (int i = 0; i < 2; ++i) Perform(Boss5::ATTACK_5);
  EXPECT_EQ(furnace.Attack_5->CurrentNumUnits, 6);
  EXPECT_EQ(Perform(Boss5::ATTACK_5), 0);
  EXPECT_TRUE(CanBeHit(4));
  for (const int group : {4, 3}) Fell(group);
  EXPECT_EQ(furnace.attack5_Meshrenderer->sorting.order, 11);
  ExpectCleanEnd();
  // Despawn does nothing for this boss, so its wreck is still there after the end.
  EXPECT_TRUE(furnace.object.IsActive());
}

TEST_F(MineBosses, TheCoalCannonTakesUpItsSecondPhaseWithTheNextCycle) {
  auto& engine = Make<MiniBoss14>("Bosses/MiniBoss14");
  auto& drum = Find<CoalShot>();
  drum.lockRotation = true;
  drum.phase1 = {.waves = 2, .directions = 7, .volleys = 1, .step = 0};
  drum.phase2 = {.waves = 1, .directions = 2, .volleys = 2, .step = 3};
  std::vector<float> angles;
  drum.OnShot.Add(&drum, [&](Bullet& coal) { angles.push_back(std::round(coal.transform.Angle())); });
  // The second call must change nothing: another cycle beside the first would double the angles.
  for (int i = 0; i < 2; ++i) drum.Shot();
  ASSERT_TRUE(RunUntil(world, 9, [&] { return !angles.empty(); }));
  EXPECT_EQ(angles, (std::vector<float>{0, 51, 102, 153, 204, 255, 306}));

  BossPart& boiler = *engine.Attackers[0].Parts[0];
  boiler.TakeDamage(boiler.HP() * 0.6f);
  // Healing must not bring the first phase back.
  boiler.AddCurrentHp(boiler.HP());
  EXPECT_EQ(engine.currentPhase, 2);
  // The cycle under way still fires its two waves of seven, 14 shots with the old rings; the next
  // adds 2 directions times 2 volleys, which makes 18.
  ASSERT_TRUE(RunUntil(world, 20, [&] { return angles.size() >= 18; }));
  EXPECT_EQ(std::vector(angles.begin() + 14, angles.end()), (std::vector<float>{0, 183, 6, 189}));
}

TEST_F(MineBosses, TheSpiderNeverRepeatsItselfAndBaresItsHeartLast) {
  auto& spider = Make<Boss14>("Bosses/Boss14");
  Fell(FANGS);
  EXPECT_FALSE(CanBeHit(HEART));
  std::set<int> drawn;
  // A hundred draws give each group still standing ample chance to appear. The fallen FANGS must
  // not be among them.
  for (int i = 0, last = HEART; i < 100; ++i, last = spider.AttackIndex) {
    spider.SelectSkill();
    ASSERT_NE(spider.AttackIndex, last);
    drawn.insert(spider.AttackIndex);
  }
  EXPECT_EQ(drawn, (std::set<int>{HEART, POD, EYE, LEGS, SPINNERET}));
  Fell(POD);
  EXPECT_TRUE(CanBeHit(HEART));
}

TEST_F(MineBosses, ASlamHurtsOnceByItsBlastOrItsRing) {
  auto& spider = Make<Boss14>("Bosses/Boss14");
  // The spider stands still, so the distances below hold until the slam lands.
  spider.spiderMover->moveSpeed = 0;
  const float ring = spider.Attackers[HEART].Parts[0]->Stats.BulletDamage;
  // At 2.6 the blast costs twice the ring's damage, at 4.2 the ring costs it once, and at 7
  // nothing reaches. Blast and ring together would show as three times.
  for (const auto& [below, hurt] : {std::pair{2.6f, 2 * ring}, {4.2f, ring}, {7.0f, 0.0f}}) {
    vehicle.transform.SetPosition(spider.transform.Position() - engine::Vec3(0, below));
    const float before = Hurt();
    Ask(HEART);
    EXPECT_FALSE(spider.spiderMover->activeMove);
    Wait(5);
    EXPECT_TRUE(spider.spiderMover->activeMove);
    EXPECT_NEAR(Hurt() - before, hurt, 0.01f) << below;
  }
}

TEST_F(MineBosses, AWallStopsTheBeamAndItsPatchesLieBeforeThat) {
  Make<Boss14>("Bosses/Boss14").spiderMover->moveSpeed = 0;
  engine::Object& wall = world.Create("Wall", nullptr, {0, 1});
  wall.SetLayer(engine::LayerNumber("OBSTACLE"));
  wall.Add<engine::BoxCollider>().SetSize({4, 0.2f});
  Wait(3);
  Perform(EYE);
  const auto patches = world.FindAll<Boss14BulletSkill4>();
  ASSERT_GT(patches.size(), 5u);
  // The wall's centre is at y = 1, so patches near 1.6 lie short of it.
  for (const auto* patch : patches) EXPECT_NEAR(patch->transform.Position().y, 1.6f, 0.2f);
  EXPECT_EQ(Hurt(), 0);
}

TEST_F(MineBosses, TheSpiderLooksNoFurtherThanWhereTheVehicleFell) {
  Make<Boss14>("Bosses/Boss14").spiderMover->ActiveMoving();
  Wait(1);
  const engine::Vec3 place = boss->transform.Position();
  vehicle.SetCurrentHp(0);
  // Were the dead vehicle still followed, the spider would leave its place and the beam's end
  // would go far to the left.
  vehicle.transform.SetPosition({-10000, -10000});
  Wait(2);
  EXPECT_EQ(boss->transform.Position(), place);
  EXPECT_GT(Find<Boss14Skill4Laser>().EndPos->transform.Position().x, -10);
}

TEST_F(MineBosses, ASpearTakesBackOnlyTheChildrenThatAreStillItsOwn) {
  const auto& small = world.Template("Bullets/Enemy/WebSpear")->Need<NoWeaponEnemyBullet>();
  auto& spear = Utils::Spawn(*world.Template("Bullets/Enemy/WebHub"), {0, 5}).Need<Boss14CirCleSpearBullet>();
  spear.SetUpBullet(small, 7, 1, 2, 5);
  Wait(1);
  engine::Object& last = *spear.object.Children().back();
  // Seven children stand 51 degrees apart by whole-number division, so the last is at 6 * 51 =
  // 306.
  EXPECT_EQ(last.transform.LocalAngle(), 306);
  EXPECT_NEAR(last.transform.LocalPosition().Length(), 1, 0.05f);
  last.Need<Bullet>().Despawn();
  // The pool may hand back the child just returned. The hub must not take it along when it goes,
  // so one bullet is left.
  Utils::Spawn(small, {3, 5});
  spear.Despawn();
  EXPECT_EQ(world.FindAll<Bullet>().size(), 1u);
}

}  // namespace

}  // namespace ZD
