/*
 * Plays short scenes frame by frame to check how lifts, paratroopers, small planes, self-moving
 * enemies and shadows move and vanish. The tests set up a world or a test field, run a number of
 * frames and then read positions, hit points or whether a reference still holds. Positions of
 * moving things are mostly compared with a tolerance.
 */
#include <gtest/gtest.h>

#include "engine/core/layers.h"
#include "engine/core/world.h"
#include "engine/physics/collider.h"
#include "engine/render/sprite.h"
#include "game/core/pool/object_pooler.h"
#include "game/core/pool/spawn.h"
#include "game/enemy/kinds/arrivals.h"
#include "game/enemy/kinds/mini_air_plane.h"
#include "game/enemy/kinds/para_trooper.h"
#include "game/units/set_pieces/elevator.h"
#include "game/units/test_field.h"

namespace ZD {
namespace {

TEST(Elevator, CarriesTheVehicleOnlyWhileItStandsOnIt) {
  TestField field(100);
  engine::World& world = field.world;
  engine::Object &object = world.Copy(*world.Template("Spawners/PlayerLift")), &vehicle = field.vehicle.object;
  auto& lift = object.Need<PlayerElevatorController>();
  lift.endPos = {{0, 4}};
  int arrived = 0;
  lift.OnMoveDone.Add(&lift, [&] { ++arrived; });
  vehicle.transform.SetPosition({0, -3});

  lift.Active();
  world.Frames(90);
  vehicle.transform.SetPosition({0, -1.2f});
  world.Frames(30);
  EXPECT_EQ(object.transform.Position().y, 0) << "it is only half aboard";
  vehicle.transform.SetPosition({0, 0});
  world.Frames(60);
  // Sixty frames take it from 0 to about 2, halfway to the end at 4, and the vehicle must have
  // risen with it.
  EXPECT_NEAR(object.transform.Position().y, 2, 0.2f);
  EXPECT_NEAR(vehicle.transform.Position().y, object.transform.Position().y, 0.05f);
  vehicle.transform.SetPosition({9, 0});
  world.Frames(60);
  EXPECT_NEAR(object.transform.Position().y, 2, 0.2f) << "it waits";
  // Back on the platform, the vehicle lets the lift finish the second half of its way.
  vehicle.transform.SetPosition(object.transform.Position());
  world.Frames(90);
  // A second start after the arrival must not raise OnMoveDone again, so the count stays at 1
  // through 300 more frames.
  lift.Active();
  world.Frames(300);
  EXPECT_EQ(arrived, 1) << "it rides once";
  EXPECT_FALSE(lift.blockOutCollider->IsEnabled());
  EXPECT_TRUE(lift.blockInCollider->IsEnabled());
  EXPECT_NEAR(vehicle.transform.Position().y, 4, 0.05f);
}

TEST(ParaTrooper, HandsOverItsPointUnlessItIsShotOnTheWay) {
  engine::World world;
  world.Create("Pool").Add<ObjectPooler>();
  engine::Object& original = world.Create("Trooper");
  original.Add<ParaTrooper>();
  // The original stays inactive and serves only as the pattern for the two spawned copies.
  original.SetActive(false);
  int landed = 0;
  for (bool shot : {false, true}) {
    ParaTrooper& trooper = Utils::Spawn(original.Need<ParaTrooper>(), {});
    trooper.MoveSpeed = 5;
    trooper.Go({3, 0}, {0, 10}, [&](ParaTrooper& t) {
      ++landed;
      EXPECT_EQ(t.transform.Position(), engine::Vec3(3, 0));
    });
    world.Frames(60);
    // Sixty frames make one second, so at speed 5 he has dropped from 10 to about 5.
    EXPECT_NEAR(trooper.transform.Position().y, 5, 0.3f);
    // The second trooper dies halfway down, which must keep his callback from running; landed
    // therefore ends at 1 after two rounds.
    if (shot) trooper.Die();
    world.Frames(150);
    EXPECT_FALSE(trooper.object.IsActive());
  }
  EXPECT_EQ(landed, 1);
}

TEST(ParaTrooper, ShootsOnHisWayDown) {
  TestField field(1000);
  auto& trooper = Utils::Spawn(*field.world.Template("Enemies/ParatrooperGunner"), {}).Need<ParaTrooper>();
  trooper.Go({2, 0}, 6, nullptr);
  field.world.Frames(300);
  EXPECT_LT(field.vehicle.CurrentHp(), 1000);
}

struct Ship : engine::Component, MiniAirPlaneFather {};

TEST(MiniAirPlane, FliesItsRoundUnlessItsShipCallsItOff) {
  TestField field(100);
  Ship& ship = field.world.Create("Ship").Add<Ship>();
  const auto launch = [&] { return &field.world.Copy(*field.world.Template("Spawners/Parts/MiniPlane")); };
  const engine::Ref<engine::Object> own = launch(), stray = launch();
  // Only this plane gets a father; the other is the control that must fly on when the ship raises
  // its event.
  own->Need<MiniAirPlane>().father = ship.object;
  field.world.Frames(150);
  EXPECT_NEAR(stray->transform.Position().y, -5, 0.2);
  ship.destroyChildEnemyWhenAttack2Die.Raise();
  // The plane called off may be destroyed or merely inactive, so the reference is tested before it
  // is used.
  EXPECT_TRUE(stray && (!own || !own->IsActive()));
  field.world.Frames(160);
  EXPECT_FALSE(stray);
}

TEST(AutoMoveEnemy, SetsOffByItselfAndGoesWhenItIsPutToSleep) {
  TestField field(100);
  const engine::LifeRef<AutoMoveEnemy> boar =
      Utils::Spawn(*field.world.Template("Spawners/Parts/RunawayBoar"), {5, 0}).Need<AutoMoveEnemy>();
  field.world.Frames(60);
  EXPECT_LT(boar->transform.Position().y, -2);
  // Half a second is 30 frames, so the boar must be gone within the 40 that follow.
  boar->GoDisable(0.5f);
  field.world.Frames(40);
  EXPECT_FALSE(boar);
}

TEST(ShadowEnemy, FollowsForAsLongAsItsParentIsThere) {
  TestField field(100);
  engine::Object& plane = field.world.Create("Plane");
  const engine::LifeRef<engine::Object> shadow = Utils::Spawn(*field.world.Template("Spawners/Parts/PlaneShadow"), {});
  shadow->Need<ShadowEnemy>().InitShadown(plane, {1, -1});
  // The parent moves after InitShadown, so the shadow can reach (4, 2) only by following: (3, 3)
  // plus the offset (1, -1).
  plane.transform.SetPosition({3, 3});
  field.world.Frames(1);
  EXPECT_EQ(shadow->transform.Position(), engine::Vec3(4, 2));
  // Switching the parent off is enough to end the shadow; the parent need not be destroyed.
  plane.SetActive(false);
  field.world.Frames(1);
  EXPECT_FALSE(shadow);
}

}  // namespace
}  // namespace ZD
