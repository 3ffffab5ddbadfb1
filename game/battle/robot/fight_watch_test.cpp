/*
 * Runs real fights on a small map and checks what FightWatch makes of them. Crowd does all the
 * work in its constructor: it builds the map, lets the enemies fire at an idle vehicle while the
 * watch looks on, and keeps the results as plain fields after the watch is gone. The tests differ
 * in who is put in the open and who is parked behind walls. LookAtBodies is not called, so the
 * fights come from missiles alone.
 */
#include "game/battle/robot/fight_watch.h"

#include <gtest/gtest.h>

#include <algorithm>
#include <set>
#include <string>

#include "game/app/test_app.h"
#include "game/app/trial.h"
#include "game/battle/gameplay_manager.h"
#include "game/battle/robot/robot_sight.h"
#include "game/units/game_unit.h"
#include "game/vehicle/base_tank.h"

namespace ZD {
namespace {

// Who stands around a vehicle that neither moves nor shoots: some in the open, some walled in.
struct Crowd : TestApp {
  Crowd(const std::string& open, const std::string& parked = "Rifleman") {
    world.DefineTemplate("Bullets/Copy", R"({
      "extends": "Bullets/Rifle",
      "components": { "SpriteRenderer": { "picture": "bullets/enemy_big" } }
    })");
    // Differs from the Rifleman in stats, body and bullet picture but not in the way he attacks,
    // so he should not count as a new kind.
    world.DefineTemplate("Enemies/Copy", R"({
      "extends": "Enemies/Rifleman",
      "components": {
        "GroundEnemy": { "stats": "enemies/buggy" },
        "BehaviourTree": { "graph": "soldier_guard" }
      },
      "children": {
        "Body": { "components": { "SpriteRenderer": { "picture": "enemies/shotgun_body" } } },
        "Gun": { "components": { "SingleShotWeapon": { "bulletTemplate": "Bullets/Copy" } } }
      }
    })");
    // Two Riflemen at a are always there, next to two of the open kind at b and two parked ones at
    // p.
    world.DefineTemplate("Maps/Trial.map", R"(legend valley
map
ggggggggggg  ###.....### x3
             ###..D..###
             #....R....# x6
             ###..a..### | a Rifleman
             #p#.b.b.#p# | b )" + open + R"( | p )" +
                                               parked + R"(
             ###..a..### | a Rifleman
             #.........# x3
             #....S....#
             #.........# x4
             ###########
)");
    Trial{.level = 4, .map = "Maps/Trial"}.Start();
    EXPECT_TRUE(Wait(20, [] { return GameplayManager::IsRunning(); }));
    BaseTank& tank = *GameplayManager::Instance->CurrenTank();
    tank.SetCanShoot(false);
    FightWatch watch(tank);
    // Makes 900 frames in all, with a look after every third.
    for (int i = 0; i < 300; ++i) {
      Trial::MendVehicle();
      world.Frames(3);
      watch.Look();
    }
    const std::vector<Fight> fights = watch.Fights();
    for (const Fight& fight : fights) manners.insert(fight.who + " " + fight.Manner());
    kinds = KindsOf(fights);
    commonest = std::ranges::max(SharesOfVolleys(fights));
    const engine::Vec2 place = tank.transform.Position(), all{20, 20};
    // FallenByKind counts only the dead, so everyone has to die before it is read, while the watch
    // still listens.
    for (GameUnit* foe : FoesIn({place - all, place + all})) foe->Die();
    fallen = watch.EnemyDeeds().FallenByKind();
  }
  float kinds = 0, commonest = 0;
  std::map<std::string, Fallen> fallen;
  std::set<std::string> manners;
};

TEST(FightWatch, KnowsKindsByWhatTheyFire) {
  const struct {
    const char* enemy;
    bool isNew;
  } cases[] = {{"Rifleman", false}, {"Enemies/Copy", false}, {"SoldierShotgun", true}, {"SoldierMiner", true}};
  for (const auto& [enemy, isNew] : cases) {
    const Crowd crowd(enemy);
    // The Riflemen at a set the measure: the same behaviour again keeps the effective number near
    // 1, and a second one with a fair part of the time lifts it over 1.3.
    EXPECT_EQ(crowd.kinds > 1.3f, isNew) << enemy << ": " << crowd.kinds;
    EXPECT_EQ(crowd.commonest < 0.95f, isNew) << enemy << ": " << crowd.commonest;
  }
}

TEST(FightWatch, TellsFastBulletsFromSlowOnes) {
  const Crowd crowd("Enemies/Copy");
  EXPECT_TRUE(crowd.manners.contains("Rifleman single-straight"));
  // The pace shows in the manner but not in the behaviour's number, which is why the Copy can be
  // fast here and yet no new kind above.
  EXPECT_TRUE(crowd.manners.contains("Copy single-straight-fast"));
}

TEST(FightWatch, SeesWhatIsNoBullet) {
  for (const char* manner : {"SoldierPylon fan2-lobbed", "SoldierCarpet burst8-lobbed",
                             "SoldierBarrelSling single-lobbed", "PlantLily single-lobbed"}) {
    // Takes the part before the space, such as "SoldierPylon", as the enemy to put on the map.
    const std::string enemy(manner, std::string_view(manner).find(' '));
    const Crowd crowd(enemy);
    // Only the beginning is compared, so a suffix for pace or size may follow.
    EXPECT_TRUE(std::ranges::any_of(crowd.manners, [&](const auto& seen) { return seen.starts_with(manner); }))
        << manner;
  }
}

// Its rockets have no owner, and fall one after the other.
TEST(FightWatch, CountsABarrageAsOneVolley) {
  const auto manners = Crowd("Barrage line (0,3) (0,-6) times 1").manners;
  // The rocket's own name stands for the shooter, as ShooterOf gives it when nobody is found. The
  // id that goes with it is the same for all rockets, which lets them join into one fan of eight.
  EXPECT_TRUE(manners.contains("BarrageRocket fan8-lobbed-fast-large"));
  EXPECT_FALSE(manners.contains("BarrageRocket single-lobbed-fast-large"));
}

TEST(FightWatch, LeavesOutWhoFightsNobody) {
  Crowd crowd("Rifleman", "SoldierShotgun");
  EXPECT_LT(crowd.kinds, 1.1f);
  // Two from a and two from b. The two parked soldiers fall as well, but behind their walls they
  // never threatened the vehicle.
  EXPECT_EQ(crowd.fallen["Rifleman"].all, 4);
  EXPECT_EQ(crowd.fallen["Rifleman"].felt, 4);
  EXPECT_EQ(crowd.fallen["SoldierShotgun"].all, 2);
  EXPECT_EQ(crowd.fallen["SoldierShotgun"].felt, 0);
}

}  // namespace
}  // namespace ZD
