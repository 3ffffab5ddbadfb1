/*
 * Runs drones in a small simulated battle and checks their flight, the damage of each gun and the
 * effect of skills. Launch equips the vehicle and lets the drones fly by themselves, while Park
 * holds one still so that a test decides when it shoots. Damage is compared as a percentage of the
 * drone's own, so the expected numbers don't hang on its level or tables.
 */
#include "engine/time/tween.h"
#include "game/data/tables/skills.h"
#include "game/units/strikes/damage_over_time.h"
#include "game/units/strikes/terrorist.h"
#include "game/vehicle/bullets/base_bullet.h"
#include "game/vehicle/drones/drone_ship.h"
#include "game/vehicle/drones/drone_weapon.h"
#include "game/vehicle/substats/substats_helper.h"
#include "game/vehicle/weapons/test_range.h"

namespace ZD {
namespace {

class DronesTest : public TestRange {
 protected:
  DroneShip& Launch(std::vector<std::string> drones) {
    drive.drones = std::move(drones);
    Wear();
    // The left drone's critical hits are switched off, as a chance hit would upset the exact
    // percentages.
    tank->droneShipLeft->bulletStats.CritDamageRate = {};
    return *tank->droneShipLeft;
  }
  // One that stands at (2, 0) and waits for orders.
  DroneShip& Park(const char* id) {
    DroneShip& drone = Launch({id});
    // Ending the flight in also keeps its completion from starting the AI, so the drone neither
    // moves nor shoots unasked.
    engine::KillTweens(drone.object);
    drone.transform.SetPosition({2, 0});
    return drone;
  }
  static int Percent(const TestTarget& target, const DroneShip& drone) {
    return std::lround(100 * target.Lost() / drone.Damage());
  }
};

TEST_F(DronesTest, CircleTheVehicleOnTheirOwnSidesUntilThereIsAnEnemy) {
  DroneShip& left = Launch({"Light  Gun Drone ship", "Beehive"});
  DroneShip& right = *tank->droneShipRight;
  Pass(1.5f);
  EXPECT_LT(left.transform.Position().x, -1.5f) << "it doesn't cross the vehicle";
  // Both drones sink below the vehicle: counter-clockwise from the left side and clockwise from
  // the right side both lead down first.
  EXPECT_LT(left.transform.Position().y, -0.5f) << "counter-clockwise";
  EXPECT_LT(right.transform.Position().y, -0.5f);
  EXPECT_NEAR(right.transform.Position().Length(), 2, 0.1f);

  TestTarget& target = Stand({0, 2});
  Pass(3);
  EXPECT_GT(target.Lost(), 5 * (left.Damage() + right.Damage()));

  target.object.Destroy();
  // This gives the drones time to find no enemy and go back to circling; the idle state is the one
  // that waits when the vehicle dies.
  Pass(1);
  const engine::Vec3 place = left.transform.Position();
  tank->TakeDamage(1e6f);
  // The vehicle is moved far off, so a drone that still followed it would be seen to move.
  tank->transform.SetPosition({-10000, -10000});
  Pass(2);
  EXPECT_EQ(left.transform.Position(), place) << "they wait where it fell";

  tank->object.Destroy();
  EXPECT_TRUE(world.FindAll<DroneShip>().empty()) << "they go with their vehicle";
}

// One shot at the first of two enemies in file, with a wall before them or without. Some begin with a second bullet.
struct DroneCase {
  const char* id;
  int first, second;
  bool fliesOverWalls = true;
};
class EachDroneTest : public DronesTest, public testing::WithParamInterface<DroneCase> {};

TEST_P(EachDroneTest, HitsInItsOwnWayAndCarriesItsStrikes) {
  DroneShip& drone = Park(GetParam().id);
  TestTarget &first = Stand({2, 1.5f}), &second = Stand({2, 2.5f});
  drone.Attack(&first);
  // If the wait between shots failed, this second order would double the percentages below.
  drone.Attack(&first);  // too soon
  Pass(3);
  EXPECT_EQ(Percent(first, drone), GetParam().first);
  EXPECT_EQ(Percent(second, drone), GetParam().second);
  // No bullet may be left over, or it could carry the flame set next and spoil the check with the
  // wall.
  EXPECT_TRUE(Active<BaseBullet>().empty());

  drone.bulletStats.stats_flame_strike.SetValue(1, 1, 1, 9);
  // The wall stands at 0.7, between the drone at 0 and the first enemy at 1.5. Flame shows whether
  // the new shot arrived, which lost health from the first shot could not.
  Block({2, 0.7f}, "OBSTACLE");
  drone.Attack(&first);
  Pass(1);
  EXPECT_EQ(first.object.GetInChildren<EffectSkill_FlameStrike>() != nullptr, GetParam().fliesOverWalls);
}

// The 5 is the share of a bazooka blast. The 120 and 40 are a blade's 100 + 20 and 20 + 20, there
// and back. The last drone fires rockets, which a wall stops.
INSTANTIATE_TEST_SUITE_P(All, EachDroneTest,
                         testing::Values(DroneCase{"Light  Gun Drone ship", 200, 0}, DroneCase{"Beehive", 200, 0},
                                         DroneCase{"WeatherBalloon", 100, 5}, DroneCase{"SingingKettle", 120, 40},
                                         DroneCase{"TinOwl", 298, 140}, DroneCase{"PaperPigeon", 100, 0, false}));

TEST_F(DronesTest, PaperDartsFollowTheirTarget) {
  DroneShip& drone = Park("PaperPigeon");
  TestTarget& target = Stand({2, 4});
  drone.Attack(&target);
  // The target steps one unit aside after the shot, so only a bullet that steers can reach it.
  target.transform.SetPosition({3, 4});
  Pass(1);
  EXPECT_EQ(Percent(target, drone), 100);
}

TEST_F(DronesTest, SkillsOfEquipmentChangeTheGuns) {
  DroneShip& drone = Park("WeatherBalloon");
  const float damage = drone.Damage(), interval = drone.TimeInverval();
  auto lost = [](IDSkill skill) {
    return SubstatsHelper::Share(Tables::dataSkills->GetSkillInfo(skill).GetDictionaryStats(), "ReduceDamage");
  };
  // The last skill is none that AddSkill handles, so it must leave the numbers as they are.
  for (std::string skill : {"Multishot", "Front_Canon", "Diagonal_Canon", "Drone_Terrorist", "Rage"})
    drone.LoadSubStatsDrone({"{Type:DRONE_ADD_SKILL}{IdSkill:" + skill + "}"});
  EXPECT_FLOAT_EQ(drone.Damage(), damage * (1 - lost(IDSkill::Multishot) - lost(IDSkill::Front_Canon)));
  // Multishot takes 0.1 off the attack speed, and the interval is its inverse: 0.5 s would become
  // about 0.56 s.
  EXPECT_FLOAT_EQ(drone.TimeInverval(), interval / 0.9f);
  drone.Attack(nullptr);
  Pass(0.1f);
  EXPECT_EQ(Active<BaseBullet>().size(), 2 * 2 + 2) << "two volleys of two, and one to either side";

  // No new shot is needed: the bullets in flight read the drone's stats when they hit, so they
  // carry this rate too. At 1 it leaves nothing to chance.
  drone.bulletStats.stats_terrorist.percentExcute = 1;
  Stand({2, 2.2f}, 2);
  Pass(0.1f);
  EXPECT_FALSE(Active<FxSkillTerroist>().empty());
}

}  // namespace
}  // namespace ZD
