/*
 * Plays the zone's bosses, trains and decor in a simulated world and checks them by time, position
 * and hit points. Most cases make a boss from its template, ask it for an attack or set it going,
 * let time pass and look at what is left. The fixture adds a count of soldiers, a way to fell a
 * whole train and a wait for a boss's second phase.
 */
#include <map>

#include "engine/ai/behaviour_tree.h"
#include "game/battle/hazards/timetable.h"
#include "game/bosses/test_boss.h"
#include "game/bosses/zone_10/boss_10_new.h"
#include "game/bosses/zone_10/boss_2.h"
#include "game/bosses/zone_10/fortress_crew.h"
#include "game/bosses/zone_10/mini_boss_10.h"
#include "game/bosses/zone_10/mini_boss_10_train.h"
#include "game/core/pool/spawn.h"
#include "game/enemy/ai/movers/dotween_path_mover.h"
#include "game/enemy/ai/movers/train_joint.h"
#include "game/enemy/weapons/weapon.h"

namespace ZD {
namespace {

struct WhistleJunction : testing::Test, TestBoss {
  size_t Riflemen() const {
    // Counts the enemies that are taken and have a mover, so those without one don't add to it.
    return std::ranges::count_if(world.FindAll<Enemy>(),
                                 [](Enemy* one) { return one->object.IsTaken() && one->Mover; });
  }
  static void Wreck(const MiniBoss10Train& train) {
    // Damage equal to the full hit points fells each in one blow. The train keeps fallen enemies
    // in its list, so the loop stays valid while they die.
    for (const auto& enemy : train.Enemies()) enemy->TakeDamage(enemy->HP());
  }
  void AwaitSecondBody() {
    ASSERT_TRUE(RunUntil(world, 30, [this] { return !boss->PossibleAttacks().empty(); }));
  }
};

TEST_F(WhistleJunction, TheSignalHouseOpensItsDoorsOnlyToLetSoldiersOut) {
  auto& house = Make<Boss2>("Bosses/Boss2");
  house.Attack5MaxEnemiesAtOnce = 4;
  Ask(Boss2::ATTACK_5);
  // Brackets the opening: the doors are still closed at 2.9 seconds and open at 3.2. By 8.2 they
  // have closed again.
  Wait(2.9f);
  EXPECT_FALSE(CanBeHit(Boss2::ATTACK_5));
  Wait(0.3f);
  EXPECT_TRUE(CanBeHit(Boss2::ATTACK_5));
  Wait(5);
  EXPECT_FALSE(CanBeHit(Boss2::ATTACK_5));
  EXPECT_EQ(Riflemen(), 4u);
  // The 4 soldiers outside already fill the limit set above, so asking again yields nothing.
  EXPECT_EQ(Perform(Boss2::ATTACK_5), 0);
}

TEST_F(WhistleJunction, TheSpiralEndsAsItBegan) {
  auto& house = Make<Boss2>("Bosses/Boss2");
  // The spiral belongs to the second phase, so these groups have to fall first.
  for (const int group : {0, 2, 4}) Fell(group);
  const Weapon& gun = *house.attack4Transform->Get<Weapon>();
  const float curve = gun.accelerationTurn, angle = gun.transform.Angle();
  Ask(Boss2::ATTACK_4);
  // Half-way the turn has its sign reversed; at the end both the sign and the angle must be back,
  // or the next spiral would start from another place.
  EXPECT_TRUE(RunUntil(world, 10, [&] { return gun.accelerationTurn == -curve; }));
  Wait(10);
  EXPECT_EQ(gun.accelerationTurn, curve);
  EXPECT_NEAR(engine::AngleBetween(angle, gun.transform.Angle()), 0, 1);
}

TEST_F(WhistleJunction, TheFortressAttacksInPairsAndThenByWeights) {
  auto& fortress = Make<Boss_10_new>("Bosses/Boss_10_new");
  const auto after = [&](int last) {
    std::map<int, int> drawn;
    for (int i = 0; i < 1000; ++i) {
      fortress.AttackIndex = last;
      fortress.FindAttackIndex();
      ++drawn[fortress.AttackIndex];
    }
    return drawn;
  };
  // After 0 comes 1 and after 2 comes 3, without exception: 1000 draws each make exactly 2000.
  EXPECT_EQ(after(0)[1] + after(2)[3], 2000);
  // One in two of 1000 draws is 500, with a standard deviation of about 16. The margin of 60 is
  // nearly four of these, so chance rarely fails the test.
  EXPECT_NEAR(after(1)[0], 500, 60);
  Fell(Boss_10_new::ATTACK_TOWER_SPIRAL);
  AwaitSecondBody();
  EXPECT_FLOAT_EQ(fortress.transform.Position().y, fortress.maxY - 2);
  // Shares of 0.2 and 0.4, again with margins of nearly four standard deviations.
  EXPECT_NEAR(after(5)[4], 200, 50);
  EXPECT_NEAR(after(5)[7], 400, 60);
  for (const int attack : fortress.PossibleAttacks()) EXPECT_GT(Perform(attack), 1);
  Fell(Boss_10_new::ATTACK_YZ);
  // One of the two groups isn't enough: X can be hit only after both YZ and ENERGY have fallen.
  EXPECT_FALSE(CanBeHit(Boss_10_new::ATTACK_X));
  Fell(Boss_10_new::ATTACK_ENERGY);
  EXPECT_TRUE(CanBeHit(Boss_10_new::ATTACK_X));
}

TEST_F(WhistleJunction, TheFortressSendsItsCrewOutAndCallsItBack) {
  auto& fortress = Make<Boss_10_new>("Bosses/Boss_10_new");
  const engine::Object& last = fortress.soldierStandLeft.back()->object;
  const float home = last.transform.LocalPosition().y;
  Ask(Boss_10_new::FlameLines);
  EXPECT_TRUE(RunUntil(world, 10, [&] { return last.IsActive() && last.transform.LocalPosition().y < home - 1; }));
  Wait(10);
  EXPECT_FALSE(last.IsActive());
  // The way in must undo the way out exactly, or the soldier would drift a little with each
  // attack.
  EXPECT_NEAR(last.transform.LocalPosition().y, home, 0.01f);
  Perform(Boss_10_new::Bazooka);
  EXPECT_EQ(Riflemen(), 9u);
}

TEST_F(WhistleJunction, ABurstOnTheWayDownLeavesNoTowerThoughRingGunsAreShort) {
  auto& fortress = Make<Boss_10_new>("Bosses/Boss_10_new");
  // Leaves a single ring gun, fewer than the three towers awaited below.
  fortress.circleGuns.resize(1);
  Perform(Boss_10_new::MovingTowers);
  const auto answers = Ask(Boss_10_new::SpiralTowers);
  ASSERT_TRUE(RunUntil(world, 5, [&] { return fortress.towerSpiralEnemies.size() == 3; }));
  Fell(Boss_10_new::ATTACK_TOWER_SPIRAL);
  AwaitSecondBody();
  // The attack cut off by the fall must still answer, and just once, or whoever asked would wait
  // for ever or go on twice.
  EXPECT_EQ(*answers, 1);
  EXPECT_EQ(world.FindAll<Enemy>().size(), 1u);
}

TEST_F(WhistleJunction, TrainsStopInTheMiddleAndLetOffNoMoreThanMayBeOut) {
  auto& trains = Make<MiniBoss10>("Bosses/MiniBoss10");
  trains.MaxEnemyOnMap = 3;
  trains.AttackWhileMoving = false;
  trains.GoActive();
  engine::BehaviourTree& gunner = *trains.TrainA->Enemies()[0]->Mind();
  Wait(1.5f);
  EXPECT_FALSE(gunner.IsEnabled());
  // Two points are gone before a shot is fired: the one-point scratch each train gets so that it
  // reports its hit points.
  EXPECT_EQ(trains.BossCurrentHp(), trains.BossHp() - 2);
  ASSERT_TRUE(RunUntil(world, 5, [&] { return trains.TrainA->IsPausing; }));
  EXPECT_TRUE(gunner.IsEnabled());
  for (const auto& enemy : trains.TrainA->Enemies()) EXPECT_LT(std::abs(enemy->transform.Position().x), 3.3f);
  // Just past the stop, when the gunners must be quiet again as AttackWhileMoving is off.
  Wait(trains.StoppingTime + 0.1f);
  EXPECT_FALSE(gunner.IsEnabled());
  // The containers have more soldiers than this, but the shared cap of 3 holds for both trains.
  EXPECT_EQ(Riflemen(), 3u);
  FellBroughtForth();
  EXPECT_EQ(trains.CurrentNumEnemyOnMap, 0);
}

TEST_F(WhistleJunction, TheTrainThatWaitsRunsOnWhenTheOtherFalls) {
  auto& trains = Make<MiniBoss10>("Bosses/MiniBoss10");
  trains.TrainBStopPoint = 0.4f;
  int arrivals = 0;
  trains.TrainA->OnMoveDone.Add(&vehicle, [&](MiniBoss10Train&) { ++arrivals; });
  trains.GoActive();
  ASSERT_TRUE(RunUntil(world, 5, [&] { return trains.TrainA->IsPausing; }));
  // Cutting its stop short brings A to the end of the track while B is still on its run.
  trains.TrainA->Resume();
  ASSERT_TRUE(RunUntil(world, 10, [&] { return arrivals == 1; }));
  // A has arrived and waits for B. B's fall must send it off at once, and arrivals 2 and 3 show
  // that the rounds go on with one train.
  Wreck(*trains.TrainB);
  EXPECT_TRUE(RunUntil(world, 60, [&] { return arrivals == 3; }));
  EXPECT_EQ(deaths, 0);
  Wreck(*trains.TrainA);
  EXPECT_EQ(deaths, 1);
}

TEST_F(WhistleJunction, AnExpressIsAnnouncedAndSparesNobodyOnItsLine) {
  const engine::LifeRef<Enemy> soldier = Utils::Spawn(*world.Template("Enemies/Rifleman"), {3, 0}).Need<Enemy>();
  soldier->GoDisable();
  world.Copy(*world.Template("Hazards/Timetable"), {}, 90).Need<Timetable>().Begin();
  // No train at 1.9 seconds, the soldier dead by 4.0, and the train gone again by 6.5.
  Wait(1.9f);
  EXPECT_TRUE(world.FindAll<TrainMoveMB24>().empty());
  Wait(2.1f);
  EXPECT_FALSE(soldier);
  Wait(2.5f);
  EXPECT_TRUE(world.FindAll<TrainMoveMB24>().empty());
}

TEST_F(WhistleJunction, TrolleysKeepTheirDistanceAndGoWithTheirTug) {
  engine::Object& round = world.Copy(*world.Template("Decor/LuggageTrain"));
  Wait(7);
  for (const TrainJoint* joint : world.FindAll<TrainJoint>()) {
    // The distance is measured after 7 seconds of travel, so a gap that slowly grew or shrank
    // would show.
    EXPECT_NEAR((joint->transform.Position() - joint->parentJoint->transform.Position()).Length(), 0.62f, 0.05f);
    EXPECT_LT(joint->transform.Position().Length(), 1.3f);
  }
  round.Destroy();
  Wait(0.2f);
  EXPECT_TRUE(world.FindAll<TrainJoint>().empty());
}

}  // namespace
}  // namespace ZD
