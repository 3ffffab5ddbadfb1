/*
 * Lets allies loose in a small simulated world, passes game time and checks where they stand, whom
 * they hurt and how many are left. The helpers come either from the tank's own skills, switched on
 * by a text of settings, or straight from a template. Those who walk by paths need the grid
 * scanned first, and the scan has to come after the walls are placed.
 */
#include "engine/ai/path_grid.h"
#include "engine/anim/animator.h"
#include "game/enemy/ai/movers/ally_soldier_mover.h"
#include "game/enemy/test_leftovers.h"
#include "game/vehicle/allies/ally_soldier.h"
#include "game/vehicle/allies/ally_support.h"
#include "game/vehicle/allies/ally_zombie.h"
#include "game/vehicle/allies/toxic_infection.h"
#include "game/vehicle/weapons/test_range.h"

namespace ZD {
namespace {

class AlliesTest : public TestRange {
 protected:
  void SetUp() override { Wear(); }

  // Scans the grid each time, so call it after every Block that he should walk around. SetTarget
  // sets him going, and InitData gives his gun 10 damage a shot.
  AllySoldier& Enlist(engine::Vec2 place) {
    world.Part<engine::PathGrid>().ScanAll({.area = {{-9, -9}, {19, 9}}, .blocking = engine::LayerMask{"OBSTACLE"}});
    auto& soldier = Spawn<AllySoldier>("Allies/Soldier", place);
    soldier.SetTarget(tank->object);
    soldier.InitData(10);
    return soldier;
  }
  float Away(const Ally& ally) const { return (ally.transform.Position() - tank->transform.Position()).Length(); }
};

TEST_F(AlliesTest, NeighboursFollowTheVehicleUntilTheirTimeIsUpOrItFalls) {
  // Called at about 6 s, the two last 5 s. So they are there at 7 and 10.5 s, gone at 11.5 s, and
  // the next pair is out at 13.5 s.
  tank->ExcuteSubStats("{Type:CALL_ALLY_TIME_WAIT}{TimeWait:6}{DamagePercent:40}{QuantityAlly:2}{TimeExist:5}");
  Pass(7);
  ASSERT_EQ(Active<AllySoldier>().size(), 2u);
  tank->transform.SetPosition({8, 0});
  Pass(3.5f);
  // By default a spot lies at most 2.3 from whom he follows, which leaves 0.1 to spare.
  for (AllySoldier* soldier : Active<AllySoldier>()) EXPECT_NEAR(soldier->transform.Position().x, 8, 2.4f);
  Pass(1);
  EXPECT_TRUE(Active<AllySoldier>().empty());
  Pass(2);
  EXPECT_EQ(Active<AllySoldier>().size(), 2u);
  // The spawners see the fall in their next frame and take their soldiers with them, well before
  // the 5 s are up.
  tank->SetCurrentHp(0);
  Pass(0.1f);
  EXPECT_TRUE(Active<AllySoldier>().empty());
}

TEST_F(AlliesTest, ASoldierGoesRoundAWallThatEndsHisStraightWalk) {
  engine::Object& wall = Block({0, -4}, "OBSTACLE");
  // The wall now covers x from -4 to 4 and y from -4.5 to -3.5.
  wall.Need<engine::BoxCollider>().SetSize({8, 1});
  AllySoldier& soldier = Enlist({0, -8});
  Pass(0.1f);
  // The wall is still about 3.5 ahead, and a straight walk ends only when it is nearer than 2 by
  // default.
  EXPECT_EQ(soldier.State(), AllySoldier::StateAlly::FollowPlayerDirection);
  const auto& anim = soldier.object.Need<engine::Animator>();
  EXPECT_TRUE(anim.IsIn("Run") && anim.Get("Direction") > 0);
  EXPECT_TRUE(RunUntil(world, 5, [&] {
    const engine::Vec3 place = soldier.transform.Position();
    // Asked along the whole way, not just at its end: half of the wall's 8 by 1 on either side of
    // its middle.
    EXPECT_FALSE(std::abs(place.x) < 4 && std::abs(place.y + 4) < 0.5f);
    return Away(soldier) < 2.4f;
  }));
  EXPECT_EQ(soldier.State(), AllySoldier::StateAlly::FollowPlayerAI);
}

TEST_F(AlliesTest, ASoldierStandsToShootAtWhomHeSeesUntilHeIsLeftBehind) {
  // Covers y from 2.45 to 2.75, between the soldier at 1 and the hidden enemy at 3.2.
  Block({0, 2.6f}, "OBSTACLE").Need<engine::BoxCollider>().SetSize({12, 0.3f});
  const TestTarget& hidden = Stand({0, 3.2f});
  AllySoldier& soldier = Enlist({0, 1});
  Pass(2);
  EXPECT_NE(soldier.State(), AllySoldier::StateAlly::Attack);

  const engine::Vec2 post = soldier.transform.Position();
  // Placed by where he stands now, since his patrol has taken him to a random spot in the
  // meantime.
  const TestTarget& seen = Stand(post + engine::Vec2(0, -3));
  Pass(2.4f);
  EXPECT_EQ(soldier.State(), AllySoldier::StateAlly::Attack);
  EXPECT_LT((engine::Vec2(soldier.transform.Position()) - post).Length(), 0.3f);
  // By the default interval of 0.5 s, volleys leave at 0, 0.5, 1, 1.5 and 2 s. At speed 9 the last
  // needs a third of a second for the 3 units, so five hits of 10 fit into 2.4 s.
  EXPECT_EQ(seen.Lost(), 50);
  EXPECT_EQ(soldier.object.Need<engine::Animator>().Get("Direction"), -1);

  // Far outside his range, so he drops the fight. The unchanged sum of 50 below shows that he held
  // his fire on the way.
  tank->transform.SetPosition({12, -2});
  EXPECT_TRUE(RunUntil(world, 6, [&] { return Away(soldier) < 2.4f; }));
  EXPECT_EQ(seen.Lost() + hidden.Lost(), 50);

  tank->SetCurrentHp(0);
  // Put far off like a wreck. He would run after it if he didn't look at its hit points before its
  // distance.
  tank->transform.SetPosition({-10000, -10000});
  Pass(3);
  EXPECT_NEAR(soldier.transform.Position().x, 12, 3) << "he waits for the vehicle's revival";
}

TEST_F(AlliesTest, AZombieFindsHisWayAndWinsOverWhomHeFells) {
  // Stands right between the zombie at y 0 and his enemy at y 4, and is placed before the scan so
  // that the path leads around it.
  Block({20, 1.5f}, "OBSTACLE");
  world.Part<engine::PathGrid>().ScanAll({.area = {{15, -5}, {25, 8}}, .blocking = engine::LayerMask{"OBSTACLE"}});
  const TestTarget& enemy = Stand({20, 4}, 15);
  AllyZombie::Raise(world.Template("Allies/ZombieWater")->Get<AllyZombie>(), {20, 0}, {10, 4, true, 1, 1});
  Pass(3.5f);
  EXPECT_FALSE(enemy.IsAlive());
  // One was raised by hand, so the second comes of the kill.
  EXPECT_EQ(Active<AllyZombie>().size(), 2u);
  Pass(4);
  EXPECT_TRUE(Active<AllyZombie>().empty());
}

TEST_F(AlliesTest, AScoutWidensHisSearchAndFellsOneEnemyAfterAnother) {
  world.Part<engine::PathGrid>().ScanAll({.area = {{-5, -5}, {25, 25}}, .blocking = engine::LayerMask{"OBSTACLE"}});
  // The near one is 6 from the scout, the far one about 25, so the search has to grow before it
  // finds the second.
  const TestTarget &near = Stand({3, 6}, 100), &far = Stand({20, 18}, 100);
  auto& scout = Spawn<AllySoldierSupport>("Allies/Scout", {3, 0});
  scout.SetDMG(50);
  Pass(4);
  EXPECT_TRUE(!near.IsAlive() && far.IsAlive());
  Pass(9);
  EXPECT_FALSE(far.IsAlive());
  // The scout is built on an enemy, whose usual target is the vehicle.
  EXPECT_EQ(tank->CurrentHp(), tank->HP());

  std::vector<bool> reaches;
  // The scan ends at x 25: (10, 10) lies inside it, (40, 10) does not.
  for (float x : {10.0f, 40.0f}) {
    scout.Mover->Go({x, 10});
    scout.object.Need<AllySoldierMover>().SearchPathAI(3, [&](bool yes) { reaches.push_back(yes); });
    Pass(0.2f);
  }
  EXPECT_EQ(reaches, (std::vector{true, false}));
}

TEST_F(AlliesTest, OnlySoldiersAreWoundUpAgain) {
  tank->ExcuteSubStats(
      "{Type:CALL_ZOMBIE_KILL_ENEMY}{PercentRate:100}{DamagePercent:40}{QuantityZombie:3}{TimeExist:3}"
      "{CanInfection:true}{PercentInfection:10}{RangeExplode:1}");
  TestTarget& fallen = Stand({3, 0}, 0);
  // The rate is 100 percent, so if both deaths counted there would be 6 zombies instead of 3.
  for (EEnemyType type : {EEnemyType::Ground, EEnemyType::Human}) {
    fallen.unitType = type;
    tank->EventKillUnit.Raise(fallen);
  }
  // They rise 0.1 s apart, so all three are up by now, and none has used up its 3 s.
  Pass(0.5f);
  EXPECT_EQ(Active<AllyZombie>().size(), 3u);
}

TEST_F(AlliesTest, WhoFallsFullOfGlueBurstsOnceHoweverOftenHeWasInfected) {
  tank->ExcuteSubStats(
      "{Type:TOXIC_ZOMBIE_INFECTION}{TimeInterval:1}{PercentDamage:10}{TimeExist:2}"
      "{PercentDamageExplode:90}{TimeToxicInterval:0.5}{RangeEplode:2}");
  TestTarget &carrier = Stand({20, 0}), &neighbour = Stand({21.8f, 0});
  tank->EventAttackUnit.Raise(carrier);
  EXPECT_TRUE(Active<InfoEffectToxic>().empty()) << "too early";
  // Each round outlasts the interval of 1 s, so each attack could infect him anew, yet one effect
  // is all he carries.
  for (int i = 0; i < 3; ++i) {
    Pass(1.1f);
    tank->EventAttackUnit.Raise(carrier);
  }
  EXPECT_EQ(Active<InfoEffectToxic>().size(), 1u);
  carrier.TakeDamage(1e6f);
  // He is 1.8 away, within the range of 2. A second burst would take more than 90.
  EXPECT_EQ(Percent(neighbour), 90);

  Pass(1.1f);
  tank->EventAttackUnit.Raise(neighbour);
  // Just over the 2 s that the infection lasts. The third stands only 1.2 away, so distance can't
  // be what spares him.
  Pass(2.1f);
  const TestTarget& third = Stand({23, 0});
  neighbour.TakeDamage(1e6f);
  EXPECT_EQ(Percent(third), 0) << "it has dried";
}

}  // namespace
}  // namespace ZD
