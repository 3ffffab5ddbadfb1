/*
 * The tests spawn bosses, patches and a fan from their templates, ask for attacks or deal damage,
 * let the world's time run and then look at places, bullets, fires and health. The times of the
 * waits matter, as many checks hold only at one stage of an attack.
 */
#include "engine/render/line.h"
#include "game/bosses/test_boss.h"
#include "game/bosses/zone_20/boss_20.h"
#include "game/bosses/zone_20/boss_20_drones.h"
#include "game/bosses/zone_20/boss_20_skills.h"
#include "game/bosses/zone_20/fading_fires.h"
#include "game/bosses/zone_20/mini_boss_20.h"
#include "game/bosses/zone_20/mini_boss_20_floor.h"
#include "game/bosses/zone_20/mini_boss_20_skills.h"
#include "game/core/pool/spawn.h"
#include "game/units/base_mover.h"
#include "game/vehicle/bullets/tank_bullet.h"

namespace ZD {

namespace {

struct TowerBosses : testing::Test, TestBoss {
  // Group numbers in the boss's Attackers, so they must keep its order. The Paternoster's cabins
  // are groups 0 to 2, which is why its dynamo starts at 3.
  enum EPolisher { HULL, FLOOR, DASH, ROCKETS, STORM };
  enum EPaternoster { DYNAMO = 3, LASER };

  template <class T>
  T& Find() {
    // Fails hard if there is none; where absence is a valid result, the tests call world.Find
    // themselves and compare with null.
    return *world.Find<T>();
  }
  BossPart& Part(int group) const { return *boss->Attackers.at(group).Parts.at(0); }
  // Fells the three cabins in turn. Each time nothing can be hit at first, and within 3 s the next
  // group can, so the third fall opens group 3, the dynamo. The last attack gets up to 20 s to end
  // before the lift is handed over.
  Boss20& OpenPaternoster() {
    auto& lift = Make<Boss20>("Bosses/Boss20");
    for (const int cabin : {0, 1, 2}) {
      Fell(cabin);
      EXPECT_TRUE(Hittable().empty()) << "while it jumps";
      EXPECT_TRUE(RunUntil(world, 3, [&] { return CanBeHit(cabin + 1); }));
      EXPECT_EQ(lift.cabin1->IsActive(), cabin < 2);
      lift.GoDisable();
    }
    RunUntil(world, 20, [this] { return !boss->IsAttacking; });
    return lift;
  }
};

TEST_F(TowerBosses, ThePolisherDashesThroughItsTargetAndAnswersHitsOnlyWhileItIsFree) {
  Make("Bosses/MiniBoss20");
  const auto answers = Ask(DASH);
  Part(HULL).TakeDamage(1);
  EXPECT_TRUE(world.FindAll<Bullet>().empty());
  vehicle.object.Need<engine::Collider>().SetEnabled(false);
  ASSERT_TRUE(RunUntil(world, 9, [&] { return *answers > 0; }));
  // It comes from above, so a place below the vehicle shows that it went through and did not stop
  // at it.
  EXPECT_NEAR(boss->transform.Position().y, -Find<MiniBoss20_SkillSaw>().distanceThrough, 0.01f);

  const size_t before = world.FindAll<Bullet>().size();
  auto& answer = Find<MiniBoss20_RandomBullet>();
  // Equal bounds fix the random count. They are set on the weapon because the skill has already
  // copied its own there.
  answer.weapon->minBulletNumb = answer.weapon->maxBulletNumb = 7;
  for (int i = 0; i < 2; ++i) Part(HULL).TakeDamage(1);
  // Two hits, but one spray of 7: the second hit falls into the wait after the first.
  EXPECT_EQ(world.FindAll<Bullet>().size(), before + 7);
  Wait(0.2f);
  EXPECT_NEAR(boss->transform.Position().y, -1, 0.01f);
}

TEST_F(TowerBosses, ThePolisherLeavesItsTargetAlsoUnderSteadyFire) {
  Make("Bosses/MiniBoss20");
  Ask(ROCKETS);  // its answer to hits runs from its first attack on
  ASSERT_TRUE(RunUntil(world, 20, [&] { return !boss->IsAttacking; }));
  boss->transform.SetPosition({0, -0.5f});
  boss->MoveTo({0, 4});
  // 40 hits over 4 s bring several pushes, and each kills the move to y = 4. The boss gets there
  // only if it resumes its way after each push.
  for (int hit = 0; hit < 40; ++hit) Part(HULL).TakeDamage(1), Wait(0.1f);
  EXPECT_NEAR(boss->transform.Position().y, 4, 0.3f);
}

TEST_F(TowerBosses, ItsFloorNeverRepeatsItselfAndItsStormLastsUntilItFalls) {
  auto& polisher = Make<MiniBoss20>("Bosses/MiniBoss20");
  Part(HULL).TakeDamage(Part(HULL).HP() * 0.9f);
  EXPECT_TRUE(polisher.fxLinght->IsActive());
  const auto answers = Ask();
  EXPECT_EQ(polisher.AttackIndex, STORM);
  const auto& floor = Find<MiniBosss20_SpawnMap>();
  const auto burning = [&] {
    std::vector<bool> fires;
    for (const auto* tile : world.FindAll<MiniBoss20_Ground>()) fires.push_back(tile->fxFire->IsActive());
    return fires;
  };
  // One entry for each of the 8 x 8 grates, all out.
  const std::vector<bool> none(64);
  Wait(1.4f);
  EXPECT_EQ(burning(), none);
  Wait(3);
  std::vector<bool> last = none;
  // A whole cycle passes between two looks, so each falls at the same stage of its layout. Only
  // neighbours are compared; a layout may come back later.
  for (int cycle = 0; cycle < 5; ++cycle, Wait(floor.timePerMap + floor.timeDelay)) {
    EXPECT_NE(burning(), none);
    EXPECT_NE(burning(), last);
    last = burning();
  }
  // The storm does not report its end by itself, so the single answer comes with the fall.
  EXPECT_EQ(*answers, 0);
  Fell(HULL);
  EXPECT_EQ(*answers, 1);
  ExpectCleanEnd();
  EXPECT_EQ(burning(), none);
}

TEST_F(TowerBosses, ThePaternosterBringsDownCabinAfterCabinAndOneTowerWithEachHit) {
  Boss20& lift = OpenPaternoster();
  EXPECT_EQ(lift.CurrentPhase(), 2);
  EXPECT_NEAR(lift.cabin4->transform.Position().y, lift.cabin1->transform.Position().y, 0.01f);
  Part(DYNAMO).TakeDamage(1);
  EXPECT_EQ(lift.activeShockTowers.size(), 3u) << "they count from what was left";
  Fell(DYNAMO);
  EXPECT_EQ(lift.activeShockTowers.size(), 2u);
  EXPECT_TRUE(CanBeHit(LASER));
  Part(LASER).TakeDamage(1);
  EXPECT_EQ(lift.activeShockTowers.size(), 1u);
}

TEST_F(TowerBosses, ItsLaserSweepsToAndFroAndStopsAtOnce) {
  Boss20& lift = OpenPaternoster();
  auto& laser = Find<Boss20LazerSkill>();
  Perform(LASER);
  const float side = laser.EndPos->transform.Position().x;
  Perform(LASER);
  // A product below -1 means that the two sweeps ended on opposite sides and not both near the
  // middle: 3 and -3 give -9.
  EXPECT_LT(side * laser.EndPos->transform.Position().x, -1);
  Ask(LASER);
  Wait(laser.startDelay + 1);
  EXPECT_TRUE(laser.line->IsEnabled());
  lift.Stop();
  EXPECT_FALSE(laser.line->IsEnabled());
  // The beam goes out at once, but patches already lit may burn and fade to their end.
  Wait(laser.fireDamageTime + laser.fireFadeTime + 0.1f);
  EXPECT_EQ(world.Find<Boss20FirePos>(), nullptr);
}

TEST_F(TowerBosses, APatchCountsTouchOverAllVisitsAndHurtsInEachLife) {
  for (int life = 1; life <= 2; ++life) {
    auto& patch = Utils::Spawn(*world.Template("Bosses/Base/LaserFireTall"), {}).Need<Boss20FirePos>();
    patch.fireDamage = 1;
    patch.fireHitInterval = 0.5f;
    patch.timeDealDamage = 1.1f;
    patch.timeFade = 1;
    patch.Go();
    Wait(0.35f);
    vehicle.transform.SetPosition({3, 0});
    Wait(0.45f);
    vehicle.transform.SetPosition({});
    Wait(2);
    EXPECT_EQ(Hurt(), 2 * life);
  }
}

TEST_F(TowerBosses, AFanSpraysBulletsBackAndGetsItsOwnSpeedAgain) {
  auto& fan = Utils::Spawn(*world.Template("Enemies/FlyerFan"), {0, 3}).Need<Enemy>();
  fan.GoDisable();
  fan.Attack();
  Utils::Spawn(*world.Template("Bullet/Player/MailGun"), {0, 1}).Need<TankBullet>().Init(10, 5);
  Wait(0.3f);
  EXPECT_EQ(fan.CurrentHp(), fan.HP());
  ASSERT_NE(world.Find<Bullet>(), nullptr);
  // The fan stands at y = 3 and the shot came from below, so a bullet under 2.6 is on its way
  // back.
  EXPECT_LT(Find<Bullet>().transform.Position().y, 2.6f);
  EXPECT_LT(fan.Mover->MoveSpeed(), fan.MoveSpeed);
  fan.StopAttack();
  EXPECT_EQ(fan.Mover->MoveSpeed(), fan.MoveSpeed);
}

}  // namespace

}  // namespace ZD
