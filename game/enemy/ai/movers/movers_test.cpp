/*
 * Lets movers run through whole frames and checks where they stand, where they look and how often
 * they report being done. The Movers fixture offers one bare enemy with a target 5 units above it,
 * to which a test adds the mover it needs and sends it off. The MoversOfEnemies tests mostly spawn
 * finished templates on a TestField, so there the mover works together with its unit. Expected
 * places reckon with 60 frames a second.
 */
#include <gtest/gtest.h>

#include "engine/core/layers.h"
#include "engine/core/world.h"
#include "engine/physics/collider.h"
#include "engine/render/camera.h"
#include "game/app/test_app.h"
#include "game/app/trial.h"
#include "game/battle/gameplay_manager.h"
#include "game/core/pool/object_pooler.h"
#include "game/core/pool/spawn.h"
#include "game/enemy/ai/movers/aiming.h"
#include "game/enemy/ai/movers/bomb_mover.h"
#include "game/enemy/ai/movers/boss19_flying_mover.h"
#include "game/enemy/ai/movers/crab_path_mover.h"
#include "game/enemy/ai/movers/dotween_path_mover.h"
#include "game/enemy/ai/movers/ground_enemy_path_mover.h"
#include "game/enemy/ai/movers/new_spider_leg.h"
#include "game/enemy/ai/movers/ring_path_movers.h"
#include "game/enemy/ai/movers/spider_simple_move.h"
#include "game/enemy/ai/movers/trap_path_mover.h"
#include "game/units/enemy.h"
#include "game/units/test_field.h"

namespace ZD {
namespace {

class Movers : public testing::Test {
 protected:
  Movers() {
    world.Create("Pool").Add<ObjectPooler>();
    enemy.Target = target;
    enemy.RotateSpeed = 400;
  }
  // The handler is added before the mover is sent anywhere, so done counts from the first goal on.
  template <class T>
  T& Give(float speed) {
    T& mover = object.Add<T>();
    mover.SetMoveSpeed(speed);
    mover.OnDone.Add(this, &Movers::OnDone);
    return mover;
  }
  void OnDone(GameUnit&) { ++done; }
  engine::Vec2 Place() const { return object.transform.Position(); }

  // Members are built in the order they are declared: the world has to come before the objects in
  // it, and object before the Enemy added to it.
  engine::World world;
  engine::Object& target = world.Create("Target", nullptr, {0, 5});
  engine::Object& object = world.Create("Enemy");
  Enemy& enemy = object.Add<Enemy>();
  int done = 0;
};

// The way of 4 units takes 2 seconds at speed 2, so it is half done after 61 frames. The other 2
// units would take 30 frames at speed 4; the new goal comes after 20, while the first move is
// still under way. That one therefore never reports, and done is 1 after the second.
TEST_F(Movers, ANewSpeedAndANewGoalHoldAtOnce) {
  auto& mover = Give<GroundEnemyPathMover>(2);
  mover.Go({4, 0});
  world.Frames(61);
  EXPECT_NEAR(Place().x, 2, 0.1f);
  // Angle 0 looks up and 270 to the right.
  EXPECT_NEAR(object.transform.Angle(), 270, 1) << "it looks where it goes";
  mover.SetMoveSpeed(4);
  world.Frames(20);
  mover.Go({3, 3});
  world.Frames(60);
  EXPECT_NEAR((Place() - engine::Vec2(3, 3)).Length(), 0, 1e-3f);
  EXPECT_EQ(done, 1) << "the first move was replaced";
  mover.Stop();
  EXPECT_EQ(done, 2);
}

TEST_F(Movers, APausedOneGoesOnFromThere) {
  auto& mover = Give<PathMover>(2);
  mover.Go({4, 0});
  world.Frames(60);
  mover.Pause();
  const engine::Vec2 place = Place();
  // Set by hand, as the mover was paused directly and not through its enemy. The new speed must
  // not set it going again.
  enemy.IsPausing = true;
  mover.SetMoveSpeed(2);  // as when a frost wears off
  world.Frames(60);
  EXPECT_EQ(Place(), place);
  mover.Resume();
  // Half of the 4 units is left, which takes 60 frames at speed 2; the other 10 are to spare.
  world.Frames(70);
  EXPECT_EQ(done, 1);
}

TEST_F(Movers, PathsOfTheMapAreFollowedLookingAhead) {
  engine::Object& way = world.Create("Way", nullptr, {10, 0});
  auto& path = way.Add<DoTweenPathX>();
  // Points count from the object that holds the path, so this one begins at {10, 0}. Each leg is 2
  // units long and takes 60 frames: frame 30 is on the way up, frame 90 on the way right, and by
  // frame 150 both are done.
  path.Points = {{0, 0}, {0, 2}, {2, 2}};
  path.PathType = engine::EPath::Straight;
  auto& mover = Give<DotweenPathMover>(2);
  mover.Path = path;
  mover.Go({});
  world.Frames(30);
  EXPECT_NEAR(Place().x, 10, 0.01f);
  EXPECT_NEAR(engine::AngleBetween(object.transform.Angle(), 0), 0, 1);
  world.Frames(60);
  EXPECT_NEAR(Place().y, 2, 0.01f);
  EXPECT_NEAR(object.transform.Angle(), 270, 1);
  world.Frames(60);
  EXPECT_EQ(done, 1);
}

TEST_F(Movers, ACurveNeverSetsOffBackwards) {
  auto& mover = Give<ChasePlayerPathMover>(2);
  // A smooth curve through these corners could swing out to the left before it turns right. Only a
  // look at each of the first frames would catch that.
  mover.FirstPath = {{0, 0}, {3, 0}, {3, 3}};
  mover.Go({});
  for (int frame = 0; frame < 20; ++frame) {
    world.Frames(1);
    ASSERT_GE(Place().x, 0);
  }
}

TEST_F(Movers, BikesCircleTheirTarget) {
  auto& mover = Give<MotoBikePathMover>(6);
  mover.pathDistanceMultiple = 0;
  mover.Go({});
  // It starts 5 units from its target, outside the ring checked below, and has this second to get
  // in.
  world.Frames(60);
  for (int i = 0; i < 60 * 10; ++i) {
    world.Frame(1.0 / 60);
    const float away = (Place() - engine::Vec2(0, 5)).Length();
    ASSERT_GT(away, 1.2f);
    ASSERT_LT(away, 4);
  }
  EXPECT_GT(done, 2);
}

// A wreck is put far away until it is back.
TEST(MoversOfEnemies, BikesStayWhereTheVehicleFell) {
  TestField field(100);
  Enemy& bike = Utils::Spawn(*field.world.Template("Enemies/CarBike"), {2, 3}).Need<Enemy>();
  bike.Target = field.vehicle.object;
  bike.Mover->Go({});
  field.world.Frames(30);
  // A bike that went on chasing would now head for {1000, 1000}. Being within 20 units of the
  // middle after 20 seconds shows that it gave up.
  field.vehicle.SetCurrentHp(0);
  field.vehicle.transform.SetPosition({1000, 1000});
  field.world.Frames(60 * 20);
  EXPECT_LT(bike.transform.Position().Length(), 20);
}

TEST(MoversOfEnemies, WalkRoundAParcelInTheirWay) {
  TestField field(1e6f);
  // Stands almost on the straight line from {0, 2.5} to {0, 6}. At speed 1.6 he can walk 8 units
  // in the 5 seconds, so there is time for the way round.
  field.world.Copy(*field.world.Template("Props/Parcel"), {0.04f, 4, 0});
  Enemy& soldier = Utils::Spawn(*field.world.Template("Enemies/Rifleman"), {0, 2.5f}).Need<Enemy>();
  soldier.Mover->SetMoveSpeed(1.6f);
  soldier.Mover->Go({0, 6});
  field.world.Frames(60 * 5);
  EXPECT_GT(soldier.transform.Position().y, 4.5f) << "a gate may wait for him";
}

TEST_F(Movers, AStunnedCrabWaitsAndThenSetsOff) {
  auto& mover = Give<CrabPathMover>(3);
  mover.RandomSpacingY = 0;
  mover.Go({0, 5});
  // Speed 0 right after Go must neither finish the move nor lose its goal. Once the speed is back,
  // one second at 3 brings it to y 3.
  mover.SetMoveSpeed(0);
  world.Frames(120);
  ASSERT_EQ(done, 0);
  mover.SetMoveSpeed(3);
  world.Frames(60);
  EXPECT_NEAR(Place().y, 3, 0.1f);
}

TEST_F(Movers, CrabsBurstOnWalls) {
  object.SetLayer(engine::LayerNumber("ENEMY"));
  object.Add<engine::CircleCollider>().SetTrigger(true);
  engine::Object& wall = world.Create("Wall", nullptr, {0, 3});
  wall.SetLayer(engine::LayerNumber("OBSTACLE"));
  wall.Add<engine::BoxCollider>();
  enemy.SetCurrentHp(1);
  auto& mover = Give<CrabPathMover>(3);
  mover.Go({0, 5});
  // The object goes away in the frames below, where the plain reference would dangle; this one can
  // be asked whether it is still there.
  engine::Ref<engine::Object> crab = object;
  world.Frames(30);
  EXPECT_TRUE(crab) << "it waits a moment";
  world.Frames(60);
  EXPECT_FALSE(crab);
}

TEST_F(Movers, TrapsReportEachLeg) {
  auto& mover = Give<TrapPathMover>(0);  // as a stun would: it keeps its own speed
  mover.Path = {{1, 1}, {3.5f, 1}};
  mover.Go({});
  // The leg is 2.5 units long. At x 2.1 it has come 1.4 back from the far end, so at an even pace
  // a leg takes about 61 frames, and the second ends before frame 135.
  world.Frames(95);
  EXPECT_EQ(done, 1);
  EXPECT_NEAR(Place().x, 2.1f, 0.2f) << "on its way back";
  world.Frames(40);
  EXPECT_EQ(done, 2);
}

TEST_F(Movers, BombsRollOnAfterTheirPath) {
  auto& bomb = object.Add<BombMover>();
  bomb.moveSpeed = 2;
  bomb.Paths = {{2, 0}};
  bomb.Active();
  // The path's 2 units take the first 60 frames at speed 2; the other 60 carry it 2 further, with
  // no path left.
  world.Frames(120);
  EXPECT_NEAR(Place().x, 4, 0.1f);
}

TEST_F(Movers, TurretsHoldTheNearerEdgeOfTheirSector) {
  auto& aiming = object.Add<Aiming>();
  aiming.UseLimit = true;
  aiming.Angle = 90;
  // The sector runs from 0 to 90. Bearing -30 lies below it and is held at 0, 40 is inside and
  // kept, and -150 is 150 away from 0 but 120 from 90, so 90 wins.
  for (const auto& [bearing, held] : {std::pair{-30.f, 0.f}, {40.f, 40.f}, {-150.f, 90.f}}) {
    // Direction counts from the x axis while a turret at 0 looks up, hence the 90.
    target.transform.SetPosition(engine::Direction(bearing + 90));
    world.Frames(30);
    EXPECT_NEAR(engine::AngleBetween(object.transform.Angle(), held), 0, 0.1f) << bearing;
  }
}

TEST_F(Movers, AHeavyPlaneCirclesItsTarget) {
  auto& mover = Give<Boss19FlyingMover>(8);
  // The plane starts at {0, 0}, so a target at {0, 4} makes the circle's radius 4.
  target.transform.SetPosition({0, 4});
  mover.MoveAround();
  for (int frame = 0; frame < 200; ++frame) {
    world.Frames(1);
    ASSERT_NEAR((Place() - engine::Vec2(0, 4)).Length(), 4, 0.3f);
  }
  // 2.83 is 4 times the sine of 45 degrees. The test leaves open which way round it flies, so the
  // side doesn't count.
  EXPECT_NEAR(std::abs(Place().x), 2.83f, 0.01f) << "an eighth short of its start";
}

TEST_F(Movers, ASpidersFootStaysUntilItsHipHasLeftTheBox) {
  auto& leg = world.Copy(*world.Template("Bosses/Base/SpiderLeg"), &object).Need<NewSpiderLeg>();
  // A leg reports an Object and not a GameUnit, so the fixture's OnDone can't be used here.
  leg.OnLegMoveDone.Add(&enemy, [this](engine::Object&) { ++done; });
  auto& body = object.Add<SpiderSimpleMove>();
  body.legs = {leg};
  body.waitLeg = true;
  body.topRight = {9, 9};
  world.Frames(1);
  body.ActiveMoving();
  world.Frames(20);
  EXPECT_NEAR(leg.foot->transform.Position().y, -0.5f, 1e-4f);
  world.Frames(8);
  ASSERT_TRUE(leg.IsMoving());
  // The body's height while the leg steps. It is stopped there, so the foot has to land 0.5 below
  // this, as far under the body as it began.
  const float waited = Place().y;
  EXPECT_LT(waited, 0.38f);
  body.StopMoving();
  world.Frames(20);
  EXPECT_EQ(done, 1);
  EXPECT_NEAR(leg.foot->transform.Position().y, waited - 0.5f, 1e-4f);
  EXPECT_NEAR((leg.leg1Joint->transform.Position() - leg.foot->transform.Position()).Length(), 0, 1e-3f);
  EXPECT_GT(leg.leg0Joint->transform.Position().y, waited) << "the knee bends upwards";

  body.BodyMoveAmplitude = 0.2f;
  body.BodyMoveDown();
  // The second call must change nothing: the body ends 0.2 lower, not 0.4, and a single BodyMoveUp
  // brings it back.
  body.BodyMoveDown();
  body.LegMoveToStandPos();
  world.Frames(20);
  EXPECT_NEAR(Place().y, waited - 0.2f, 1e-4f);
  EXPECT_EQ(done, 2);
  EXPECT_FALSE(body.moveStand);
  body.BodyMoveUp();
  world.Frames(20);
  EXPECT_NEAR(Place().y, waited, 1e-4f);
}

TEST(MoversOfEnemies, JetskisAndWrecksLeapAndBurstOnce) {
  // The number is what one burst takes from the vehicle's 100, so a second burst would show in the
  // last check.
  for (const auto& [name, burst] : {std::pair<std::string, float>{"BoatJetski", 20}, {"CarEject", 14}}) {
    TestField field(100);
    const engine::LifeRef<Enemy> enemy =
        Utils::Spawn(*field.world.Template("Enemies/" + name), {0, 3.5f}).Need<Enemy>();
    field.world.Frames(2);
    if (name == "CarEject") enemy->TakeDamage(enemy->HP());
    for (int frame = 0; frame < 300 && enemy; ++frame) {
      field.world.Frames(1);
      // Riders are removed in each frame, so that no harm done by them is mixed into the vehicle's
      // loss.
      for (Enemy* rider : field.world.FindAll<Enemy>())
        if (rider != enemy.Get()) rider->Despawn();
    }
    // Gives a second burst, if there were one, time to land before the hp is compared.
    field.world.Frames(120);
    EXPECT_FALSE(enemy) << name;
    EXPECT_EQ(field.vehicle.CurrentHp(), 100 - burst) << name;
  }
}

TEST(MoversOfEnemies, ABikesRiderGetsOffAndMakesForTheVehicle) {
  TestField field(100);
  Enemy& bike = Utils::Spawn(*field.world.Template("Enemies/CarBike"), {2, 7}).Need<Enemy>();
  field.world.Frames(2);
  const engine::Vec2 saddle = bike.transform.Position();
  bike.object.Need<MotoBikePathMover>().SpawnEnemy();
  // With the bike gone, the rider has to be the one Enemy left to find.
  bike.Despawn();
  const std::vector<Enemy*> riders = field.world.FindAll<Enemy>();
  ASSERT_EQ(riders.size(), 1u);
  EXPECT_EQ(engine::Vec2(riders[0]->transform.Position()), saddle);
  field.world.Frames(60);
  EXPECT_LT(riders[0]->transform.Position().Length(), saddle.Length() - 0.3f);
}

TEST_F(Movers, AHeavyPlanesShadowShrinksForTheRestOfItsLife) {
  engine::Object& plane = Utils::Spawn(*world.Template("Enemies/FlyerFreighter"), {2, 7});
  auto& mover = plane.Need<Boss19FlyingMover>();
  mover.smallShadow = world.Create("Small", &plane);
  mover.BigPlaneDie();
  plane.transform.SetAngle(90);
  world.Frames(1);
  EXPECT_TRUE(mover.smallShadow->IsActive() && !mover.bigShadow->IsActive());
  EXPECT_LT(mover.bigShadow->transform.Position().y, plane.transform.Position().y) << "the sun doesn't turn with it";
  // Off and on again begins a new life, in which the shadows must be as they were before
  // BigPlaneDie.
  plane.SetActive(false);
  plane.SetActive(true);
  EXPECT_TRUE(mover.bigShadow->IsActive() && !mover.smallShadow->IsActive());
}

TEST(MoversOfEnemies, AHeavyStepShakesTheBattle) {
  TestApp app;
  Trial{}.Start();
  ASSERT_TRUE(app.Wait(20, [] { return GameplayManager::IsRunning(); }));
  auto& leg = app.world.Copy(*app.world.Template("Bosses/Base/SpiderLeg")).Need<NewSpiderLeg>();
  const auto shakes = [&] { return app.world.FindAll<engine::Camera>().at(0)->shake != engine::Vec2(); };
  // The light step comes first, while the camera is at rest; after the heavy one a shake still
  // going on could be taken for its own.
  for (const bool isHeavy : {false, true}) {
    leg.useCamShake = isHeavy;
    leg.LegMove();
    EXPECT_EQ(app.Wait(0.5, shakes), isHeavy);
  }
}

TEST(MoversOfEnemies, ACartFromThePoolKeepsToItsNewRails) {
  TestField field(100'000);
  // Later lives may get a cart that has been used before, and it must not run on what it kept of
  // its old way.
  for (int life = 1; life <= 4; ++life) {
    Enemy& cart = Utils::Spawn(*field.world.Template("Enemies/CarMineCart"), {0, 20}).Need<Enemy>();
    cart.PatrolPath = {{0, 20}, {3, 20}, {3, 23}, {3, 26}};
    for (int frame = 0; frame < 400; ++frame) {
      field.world.Frames(1);
      const engine::Vec2 place = cart.transform.Position();
      // The rails are the lines y 20 and x 3, and the nearer one counts. {1.5, 20} gives 0 and
      // passes; a corner cut at {2.5, 20.5} would give 0.5 and fail.
      ASSERT_LT(std::min(std::abs(place.y - 20), std::abs(place.x - 3)), 1e-3f) << "life " << life;
    }
    Utils::DespawnAll();
  }
}

TEST(MoversOfEnemies, DecorWalksByItself) {
  TestField field(100);
  const engine::Object& hen = Utils::Spawn(*field.world.Template("Props/StrayHen"), {0, 4});
  // Nobody sends the hen anywhere. It stands exactly still for these 55 frames and must have left
  // its place 120 later.
  field.world.Frames(55);
  EXPECT_EQ(hen.transform.Position(), engine::Vec3(0, 4));
  field.world.Frames(120);
  EXPECT_NE(hen.transform.Position(), engine::Vec3(0, 4));
}

TEST(MoversOfEnemies, ARollingBombBurstsAtTheEndOfItsPath) {
  TestField field(100);
  // The burst takes the bomb away, so it is held by a reference that can be asked. It has to be
  // more than 3 units down after 100 frames, yet gone by 160.
  const engine::LifeRef<engine::Object> bomb = Utils::Spawn(*field.world.Template("Hazards/RollingBomb"), {0, 9});
  bomb->Need<BombMover>().Active();
  field.world.Frames(100);
  ASSERT_TRUE(bomb);
  EXPECT_LT(bomb->transform.Position().y, 6);
  field.world.Frames(60);
  EXPECT_FALSE(bomb);
}

// Each on the enemy that has it, in two lives: it sets off by itself, holds in a pause and goes on after it.
TEST(MoversOfEnemies, MoveAndHoldInAPause) {
  for (const std::string name :
       {"BeastCrab",   "BeastPiranha",  "BeastFrog",    "BoatJetski",    "BoatJetskiRider",   "CarBike",
        "CarChaser",   "CarProwler",    "CarCircler",   "CarMineCart",   "CarShuttle",        "DiggerGravel",
        "DiggerSaw",   "DiggerCrawler", "FlyerEscort",  "FlyerWarden",   "FlyerFreighter",    "FlyerMissile",
        "FlyerRounds", "FlyerStalker",  "FlyerStrafer", "SoldierRunner", "SoldierSkirmisher", "CarRailGun"}) {
    SCOPED_TRACE(name);
    // The vehicle gets this much hp so that it outlasts the attacks of whichever enemy is tried.
    TestField field(100'000);
    for (int life = 1; life <= 2; ++life) {
      Enemy& enemy = Utils::Spawn(*field.world.Template("Enemies/" + name), {0, 6}).Need<Enemy>();
      // Measures from the place at the call, not the way covered: a sway of up to 0.3 still counts
      // as holding. It returns at the first frame beyond that, so the frames are a limit and not a
      // fixed wait.
      const auto movesWithin = [&](int frames) {
        const engine::Vec3 from = enemy.transform.Position();
        for (; frames > 0; --frames) {
          field.world.Frames(1);
          if ((enemy.transform.Position() - from).Length() > 0.3f) return true;
        }
        return false;
      };
      EXPECT_TRUE(movesWithin(240)) << "life " << life;
      enemy.Pause();
      EXPECT_FALSE(movesWithin(60));
      enemy.Resume();
      EXPECT_TRUE(movesWithin(300));
      Utils::DespawnAll();
    }
  }
}

}  // namespace
}  // namespace ZD
