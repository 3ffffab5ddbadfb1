/*
 * Checks two ways of arriving in a simulated world: a lift that moves while the vehicle stands on
 * it, and a trooper that comes down from above and reports its landing. Both tests let a known
 * number of frames pass, sixty to a second, and compare the height with what the speed allows.
 */
#include <gtest/gtest.h>

#include "engine/core/world.h"
#include "engine/physics/collider.h"
#include "engine/physics/layers.h"
#include "engine/render/sprite.h"
#include "game/core/pool/object_pooler.h"
#include "game/core/pool/spawn.h"
#include "game/units/battle_targets.h"
#include "game/units/kinds/para_trooper.h"
#include "game/units/set_pieces/elevator.h"

namespace ZD {
namespace {

TEST(Elevator, CarriesTheVehicleOnlyWhileItStandsOnIt) {
  engine::World world;
  engine::Object& object = world.Create("Lift");
  object.SetLayer(engine::LayerNumber("AREA"));
  PlayerElevatorController& lift = object.Add<PlayerElevatorController>();
  lift.thisRenderer = object.Add<engine::SpriteRenderer>();
  lift.thisRenderer->SetSize({2, 2});
  lift.thisCollider = object.Add<engine::BoxCollider>();
  lift.thisCollider->SetTrigger(true);
  lift.endPos = {{0, 4}};
  bool arrived = false;
  lift.OnMoveDone.Add(&lift, [&] { arrived = true; });

  // The lift covers y from -1 to 1, so the vehicle's centre is 0.2 below its edge.
  engine::Object& vehicle = world.Create("Vehicle", nullptr, {0, -1.2f});
  vehicle.SetLayer(engine::LayerNumber("PLAYER"));
  GameUnit& unit = vehicle.Add<GameUnit>();
  unit.HitCollider2D = vehicle.Add<engine::CircleCollider>();
  BattleTargets::Vehicle = unit;

  lift.Active();
  world.Frames(90);
  EXPECT_EQ(object.transform.Position().y, 0) << "it is only half aboard";
  vehicle.transform.SetPosition({0, 0});
  world.Frames(60);
  EXPECT_NEAR(object.transform.Position().y, 2, 0.2f);
  EXPECT_NEAR(vehicle.transform.Position().y, object.transform.Position().y, 0.05f);
  // Taken away halfway: the lift must keep its height near 2 until the vehicle is back on it.
  vehicle.transform.SetPosition({9, 0});
  world.Frames(60);
  EXPECT_NEAR(object.transform.Position().y, 2, 0.2f) << "it waits";
  vehicle.transform.SetPosition(object.transform.Position());
  world.Frames(90);
  EXPECT_TRUE(arrived);
  EXPECT_NEAR(vehicle.transform.Position().y, 4, 0.05f);
}

TEST(ParaTrooper, HandsOverItsPointUnlessItIsShotOnTheWay) {
  engine::World world;
  world.Create("Pool").Add<ObjectPooler>();
  engine::Object& original = world.Create("Trooper");
  original.Add<ParaTrooper>();
  original.SetActive(false);
  int landed = 0;
  // The first trooper lands and the second is shot; both end up inactive, but one landing is
  // counted.
  for (bool shot : {false, true}) {
    ParaTrooper& trooper = Utils::Spawn(original.Need<ParaTrooper>(), {});
    trooper.MoveSpeed = 5;
    trooper.Go({3, 0}, {0, 10}, [&](ParaTrooper& t) {
      ++landed;
      EXPECT_EQ(t.transform.Position(), engine::Vec3(3, 0));
    });
    // Ten units at speed 5 take two seconds, so after one second it is halfway, at 5.
    world.Frames(60);
    EXPECT_NEAR(trooper.transform.Position().y, 5, 0.3f);
    if (shot) trooper.Die();
    world.Frames(150);
    EXPECT_FALSE(trooper.object.IsActive());
  }
  EXPECT_EQ(landed, 1);
}

}  // namespace
}  // namespace ZD
