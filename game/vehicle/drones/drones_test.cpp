#include <gtest/gtest.h>

#include "engine/physics/collider.h"
#include "engine/physics/layers.h"
#include "engine/render/camera.h"
#include "engine/time/clock.h"
#include "game/profile/test_player.h"
#include "game/vehicle/drones/drone_ship.h"
#include "game/vehicle/test_drive.h"

namespace ZD {
namespace {

struct Target : GameUnit {
  Target() {
    unitAttribute.Install(1000, 0, 0);
    typePirotity = ETypePirotity::Enemy;
    unitType = EEnemyType::Human;
  }
  bool IsEnemy() const override { return true; }
};

TEST(Drones, CircleTheVehicleUntilThereIsAnEnemy) {
  TestPlayer profile;
  engine::World& world = profile.world;
  auto pass = [&](float seconds) { world.Frames(static_cast<int>(seconds * 50), engine::Clock::STEP); };
  world.Create("Camera").Add<engine::Camera>();
  const auto item = EquipmentResource::GetEquipment("PaperPigeon", ERarity::Common);
  profile.player.ReceiveEquipment(item);
  profile.player.EquipEquipment(item);
  BaseTank& tank = world.Create("Drive").Add<TestDrive>().Tank();
  ASSERT_TRUE(tank.droneShipLeft);
  EXPECT_FALSE(tank.droneShipRight);
  DroneShip& drone = *tank.droneShipLeft;
  EXPECT_FLOAT_EQ(drone.Damage(), item->GetStats());
  tank.StartDroneShip(1);
  pass(4);
  EXPECT_NEAR(drone.transform.Position().Length(), 2, 0.1f);

  engine::Object& object = world.Create("Target", nullptr, {3, 1});
  object.SetLayer(engine::LayerNumber("ENEMY"));
  auto& collider = object.Add<engine::CircleCollider>();
  collider.SetRadius(0.3f);
  collider.SetTrigger(true);
  Target& target = object.Add<Target>();
  target.HitCollider2D = collider;
  tank.SetCanShoot(false);
  pass(3);
  EXPECT_LT(target.CurrentHp(), 1000) << "the drone shoots on its own";
  EXPECT_GT(target.CurrentHp(), 0);

  tank.object.Destroy();
  EXPECT_TRUE(world.FindAll<DroneShip>().empty()) << "it goes with its vehicle";
}

}  // namespace
}  // namespace ZD
