/*
 * Checks the formations in small worlds: soldiers stand at chosen places, leaders are moved or
 * felled by hand, and the results are read from where the others were sent. The mover here records
 * an order instead of walking, so the expected places follow from plain arithmetic. A line-up
 * needs its leader before StartSetUp, while a turning ring takes its members through Join. Time
 * passes in frames of 0.02 seconds. The last test turns to a bridge and one of its rails.
 */
#include <gtest/gtest.h>

#include <algorithm>
#include <vector>

#include "engine/core/world.h"
#include "engine/physics/collider.h"
#include "engine/render/sprite.h"
#include "game/core/pool/object_pooler.h"
#include "game/enemy/formations/line_up.h"
#include "game/enemy/formations/turning_ring.h"
#include "game/units/base_mover.h"
#include "game/units/set_pieces/bridge.h"

namespace ZD {
namespace {

// Go raises OnStart within the call, and that is what a line-up listens to, so a follower has its
// order as soon as the leader's Go returns. Go moves nobody: a test that needs a marching leader
// has to set his position itself.
struct StraightMover : BaseMover {
  int stops = 0;
  void Go(const engine::Vec3& position) override {
    ToPosition = position;
    OnStart.Raise(*Owner);
  }
  void Stop() override { ++stops; }
  void Pause() override {}
  void Resume() override {}
};

// Both links are set by hand before use: Go dereferences Owner, and StartSetUp copies Mover.
template <class Kind = DynamicEnemy>
Kind& Soldier(engine::World& world, engine::Vec3 place) {
  engine::Object& object = world.Create("Soldier", nullptr, place);
  Kind& soldier = object.Add<Kind>();
  soldier.Mover = object.Add<StraightMover>();
  soldier.Mover->Owner = soldier;
  return soldier;
}

TEST(LineUp, FollowersKeepTheirPlaceUntilTheLeaderFalls) {
  engine::World world;
  world.Create("Pool").Add<ObjectPooler>();
  DynamicEnemy& leader = Soldier(world, {0, 0});
  DynamicEnemy& follower = Soldier(world, {-1, 1});
  engine::Ref<BaseMover> legs = follower.Mover;
  EnemyLineUp& line = follower.object.Add<EnemyLineUp>();
  line.leader = leader;
  line.StartSetUp();
  // The set-up has put another mover into follower.Mover, so this order doesn't reach legs, the
  // one he had before.
  follower.Mover->Go({50, 50});  // its own mind wants something else
  EXPECT_EQ(legs->ToPosition, engine::Vec3());
  leader.Mover->Go({5, 0});
  // He stands at (-1, 1) from the leader, so the goal (5, 0) becomes (4, 1) for him.
  EXPECT_EQ(legs->ToPosition, engine::Vec3(4, 1));
  leader.Die();
  EXPECT_EQ(follower.Mover, legs) << "free";
}

TEST(LineUp, AWheelTurnsRoundItsLeaderUntilHeFalls) {
  engine::World world;
  world.Create("Pool").Add<ObjectPooler>();
  DynamicEnemy& leader = Soldier(world, {5, 0});
  DynamicEnemy& follower = Soldier(world, {7, 0});
  engine::Ref<BaseMover> legs = follower.Mover;
  WheelLineUp& line = follower.object.Add<WheelLineUp>();
  line.leader = leader;
  // At radius 2 this is 90 degrees a second, or 22.5 for each step of a quarter second. In 100
  // frames the place goes from (7, 0) round to (3, 0); one step more or less shifts x by about
  // 0.15, which the tolerance allows.
  line.speed = 3.14159f;  // half a turn in two seconds
  line.StartSetUp();
  for (int i = 0; i < 100; ++i) world.Frame(0.02f);
  EXPECT_NEAR(legs->ToPosition.x, 3, 0.5f);
  EXPECT_NEAR((legs->ToPosition - leader.transform.Position()).Length(), 2, 0.01f);
  leader.Die();
  const engine::Vec3 last = legs->ToPosition;
  for (int i = 0; i < 50; ++i) world.Frame(0.02f);
  EXPECT_EQ(legs->ToPosition, last) << "free";
}

TEST(LineUp, AColumnWheelsAtTheCornerWhereItsLeaderDid) {
  engine::World world;
  world.Create("Pool").Add<ObjectPooler>();
  DynamicEnemy& leader = Soldier(world, {0, 0});
  // The path serves only to tell the column that it looks down; the leader is moved by the lambda
  // below.
  leader.patrolType = PatrolType::Path;
  leader.PatrolPath = {{0, -4}, {9, -4}};
  DynamicEnemy& follower = Soldier(world, {1, 2});  // two behind, and one to his left
  engine::Ref<BaseMover> legs = follower.Mover;
  ColumnLineUp& line = follower.object.Add<ColumnLineUp>();
  line.leader = leader;
  line.StartSetUp();
  const auto lead = [&](engine::Vec3 step, int frames) {
    for (int i = 0; i < frames; ++i) {
      leader.transform.SetPosition(leader.transform.Position() + step);
      world.Frame(0.02f);
    }
  };
  // This brings the leader to (0, -4), and two behind and one aside of him is (1, -2).
  lead({0, -0.04f}, 100);
  EXPECT_NEAR((legs->ToPosition - engine::Vec3(1, -2)).Length(), 0, 0.5f);
  // The leader is now at (1, -4), but two units back along his tracks is (0, -3), still before the
  // corner, so x stays at 1.
  lead({0.04f, 0}, 25);
  EXPECT_NEAR(legs->ToPosition.x, 1, 0.1f) << "on down to the corner";
  // With the leader at (4, -4), two back is (2, -4). The side has turned with the way and now
  // points up, which gives (2, -3).
  lead({0.04f, 0}, 75);
  EXPECT_NEAR((legs->ToPosition - engine::Vec3(2, -3)).Length(), 0, 0.5f);
  leader.Die();
  EXPECT_EQ(follower.Mover, legs) << "free";
}

TEST(ColumnLineUp, GoesOnBehindTheNextWhenItsLeaderFalls) {
  engine::World world;
  DynamicEnemy& leader = Soldier(world, {0, 0});
  // He follows nobody, yet needs this component: the heir is noted in it, and without it nobody
  // would close up.
  leader.object.Add<ColumnLineUp>();
  std::vector<DynamicEnemy*> wings;
  for (const engine::Vec3 place : {engine::Vec3{-1, 1}, {1, 1}, {-2, 2}}) {
    wings.push_back(&Soldier(world, place));
    ColumnLineUp& line = wings.back()->object.Add<ColumnLineUp>();
    line.closesUp = true;
    line.leader = leader;
    line.StartSetUp();
  }
  // The first wing finds no heir and becomes it himself; the two after him find him there and
  // follow.
  leader.Die();
  const auto leaderOf = [](DynamicEnemy* one) {
    const auto* line = one->Get<ColumnLineUp>();
    return line->IsLed() ? line->leader.Get() : nullptr;
  };
  EXPECT_EQ(leaderOf(wings[0]), nullptr) << "he leads now";
  EXPECT_EQ(leaderOf(wings[1]), wings[0]);
  wings[0]->Die();
  EXPECT_EQ(leaderOf(wings[1]), nullptr);
  EXPECT_EQ(leaderOf(wings[2]), wings[1]);
}

TEST(TurningRing, KeepsOneGapAndClosesUpWhenSomebodyFalls) {
  engine::World world;
  world.Create("Pool").Add<ObjectPooler>();
  engine::Object& vehicle = world.Create("Vehicle");
  TurningRing& ring = vehicle.Add<TurningRing>();
  std::vector<DynamicEnemy*> all;
  for (const engine::Vec3 place : {engine::Vec3{3, 0}, {-3, -1}, {0, 3}, {0, -3}}) {
    all.push_back(&Soldier(world, place));
    ASSERT_TRUE(ring.Join(*all.back()));
  }
  const engine::Vec2 middle{0, -ring.style.astern};
  const auto widest = [&] {
    std::vector<float> bearings;
    for (const DynamicEnemy* one : all)
      bearings.push_back(engine::Angle360(engine::AngleOf(ring.PlaceOf(*one) - middle)));
    std::ranges::sort(bearings);
    // The span from the last bearing across 360 to the first isn't between neighbours in the
    // sorted list, so it is taken separately.
    float most = bearings.front() + 360 - bearings.back();
    for (size_t i = 1; i < bearings.size(); ++i) most = std::max(most, bearings[i] - bearings[i - 1]);
    return most;
  };
  EXPECT_NEAR(widest(), 100, 0.1f) << "four in 300 degrees";
  const engine::Vec2 before = ring.PlaceOf(*all[0]) - middle;
  // One second at 3 units along a radius of 2.8 makes about 61 degrees, well short of the 180
  // where the cross product would change its sign.
  for (int i = 0; i < 50; ++i) world.Frame(0.02f);
  EXPECT_GT(before.Cross(ring.PlaceOf(*all[0]) - middle), 0) << "it turns counter-clockwise";
  all.back()->Die();
  all.pop_back();
  world.Frame(0.02f);
  EXPECT_NEAR(widest(), 150, 0.1f);
  // In one second the ring's middle rolls 3 of these 9 units, so the place is measured from a
  // middle shifted by that much.
  vehicle.transform.Move({9, 0});
  for (int i = 0; i < 50; ++i) world.Frame(0.02f);
  EXPECT_NEAR((ring.PlaceOf(*all[0]) - middle - engine::Vec2{ring.style.rolling, 0}).Length(), ring.style.radius, 0.2f)
      << "it rolls after the vehicle, which can outrun it";
}

TEST(TurningRing, AnAudienceSitsAllAroundAndComesAlongOnlyWhenItHasTo) {
  engine::World world;
  world.Create("Pool").Add<ObjectPooler>();
  engine::Object& vehicle = world.Create("Vehicle");
  TurningRing& ring = vehicle.Add<TurningRing>();
  std::vector<DynamicEnemy*> all;
  for (const float bearing : {0.0f, 180.0f, 270.0f, 300.0f}) {
    all.push_back(&Soldier(world, engine::Direction(bearing) * 3));
    ASSERT_TRUE(ring.Join(*all.back(), {.gap = 0, .speed = 0, .astern = 0, .slack = 1}));
  }
  const auto seat = [&](int i) { return ring.PlaceOf(*all[i]); };
  // Four places in a closed ring lie 90 degrees apart, whatever bearings the soldiers came from,
  // so the next but one is straight across.
  for (int i = 0; i < 4; ++i) EXPECT_NEAR((seat(i) - seat((i + 2) % 4)).Length(), 2 * ring.style.radius, 0.01f);
  const engine::Vec2 second = seat(1);
  vehicle.transform.Move({0.9f, 0});
  for (int i = 0; i < 50; ++i) world.Frame(0.02f);
  EXPECT_NEAR((seat(1) - second).Length(), 0, 0.01f);
  // The first place moves from bearing 0 to 90, just where the second soldier sits, so he stays
  // although the step grows from 90 to 120 degrees.
  all[0]->Die();
  world.Frame(0.02f);
  EXPECT_NEAR((seat(1) - second).Length(), 0, 0.01f) << "only the others move up";
  // The vehicle is now 1.9 from the middle, and the ring makes up what exceeds the slack of 1.
  vehicle.transform.Move({1, 0});
  for (int i = 0; i < 50; ++i) world.Frame(0.02f);
  EXPECT_NEAR((seat(1) - second).Length(), 0.9f, 0.01f);
}

TEST(LineUp, AllGunsOfARankPointTheSameWay) {
  engine::World world;
  world.Create("Pool").Add<ObjectPooler>();
  DynamicEnemy& leader = Soldier(world, {0, 5});
  GroundEnemy& follower = Soldier<GroundEnemy>(world, {5, 5});
  engine::Object& gun = world.Create("Gun", &follower.object);
  gun.Add<engine::SpriteRenderer>();
  gun.Add<RankAiming>();
  EnemyLineUp& line = follower.object.Add<EnemyLineUp>();
  line.leader = leader;
  line.StartSetUp();
  // The vehicle is at the origin: straight down from the leader at (0, 5), but down and left from
  // the follower at (5, 5). Angles count from up, hence 180 and 135.
  follower.Target = world.Create("Vehicle");
  follower.IsAlert = true;
  world.Frames(2);
  EXPECT_NEAR(gun.transform.Angle(), 180, 1) << "straight down, as the leader's would";
  leader.Die();
  world.Frames(2);
  EXPECT_NEAR(gun.transform.Angle(), 135, 1) << "at the vehicle";
}

TEST(Bridge, StaysAsItIsUntilTheVehicleHasLeftIt) {
  engine::World world;
  engine::Object& object = world.Create("Bridge");
  BrideSortingController& bridge = object.Add<BrideSortingController>();
  bridge.thisRenderer = object.Add<engine::SpriteRenderer>();
  bridge.thisRenderer->SetSize({6, 2});
  engine::Ref<engine::BoxCollider> rail = world.Create("Rail", &object).Add<engine::BoxCollider>();
  bridge.upperBlockCollider = {rail};
  bridge.blockCollider[1] = rail;
  world.Frame(0.02);
  EXPECT_FLOAT_EQ(rail->Offset().x, 2.9f);
  bridge.Enter(TankPositionToBride::Under);
  // This second entry must not change anything, as the vehicle is still under the bridge; the same
  // entry after Leave does.
  bridge.Enter(TankPositionToBride::Upper);
  EXPECT_FALSE(rail->IsEnabled());
  bridge.Leave(TankPositionToBride::Under);
  bridge.Enter(TankPositionToBride::Upper);
  EXPECT_TRUE(rail->IsEnabled());
}

}  // namespace
}  // namespace ZD
