#include <gtest/gtest.h>

#include "engine/render/camera.h"
#include "engine/time/clock.h"
#include "game/profile/test_player.h"
#include "game/vehicle/drones/drone_ship.h"
#include "game/vehicle/test_drive.h"
#include "game/vehicle/test_target.h"

namespace ZD {
namespace {

class DronesTest : public testing::TestWithParam<const char*> {
 protected:
  BaseTank& Wear(const char* drone) {
    world.Create("Camera").Add<engine::Camera>();
    item = EquipmentResource::GetEquipment(drone, ERarity::Common);
    profile.player.ReceiveEquipment(item);
    profile.player.EquipEquipment(item);
    return world.Create("Drive").Add<TestDrive>().Tank();
  }
  TestTarget& Stand(engine::Vec2 place) { return TestTarget::Stand(world, place); }
  void Pass(float seconds) { world.Frames(static_cast<int>(seconds * 50), engine::Clock::STEP); }

  TestPlayer profile;
  engine::World& world = profile.world;
  std::shared_ptr<EquipmentResource> item;
};

TEST_P(DronesTest, CircleTheVehicleUntilThereIsAnEnemy) {
  BaseTank& tank = Wear(GetParam());
  ASSERT_TRUE(tank.droneShipLeft);
  EXPECT_FALSE(tank.droneShipRight);
  DroneShip& drone = *tank.droneShipLeft;
  EXPECT_FLOAT_EQ(drone.Damage(), item->GetStats());
  tank.StartDroneShip(1);
  Pass(4);
  EXPECT_NEAR(drone.transform.Position().Length(), 2, 0.1f);

  TestTarget& target = Stand({3, 1});
  tank.SetCanShoot(false);
  Pass(3);
  EXPECT_LT(target.CurrentHp(), 1000) << "the drone shoots on its own";
  EXPECT_GT(target.CurrentHp(), 0);

  tank.object.Destroy();
  EXPECT_TRUE(world.FindAll<DroneShip>().empty()) << "it goes with its vehicle";
}

INSTANTIATE_TEST_SUITE_P(All, DronesTest,
                         testing::Values("Light  Gun Drone ship", "SingingKettle", "PaperPigeon", "Beehive",
                                         "WeatherBalloon", "TinOwl"));

}  // namespace
}  // namespace ZD
