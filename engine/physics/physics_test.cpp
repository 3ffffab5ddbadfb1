/*
 * Drives a small world step by step and compares what its listeners append to the shared string
 * `heard` with an expected sentence, so both who is told and in which order are checked. The
 * fixture makes objects on named layers; a step runs one frame, then hands the string over and
 * empties it. The switching tests also read the string without a step in between, which shows that
 * exits are told at once. The tests at the end ask queries directly, with no step run before, and
 * compare colliders, their order and the values of hits.
 */
#include <gtest/gtest.h>

#include "engine/core/log.h"
#include "engine/core/world.h"
#include "engine/physics/body.h"
#include "engine/physics/collider.h"
#include "engine/physics/query.h"
#include "engine/time/clock.h"

namespace engine {
namespace {

std::string heard;  // what the components below were told, in order

struct Listener : Component {
  void Say(const char* what, const Object& other) { heard += object.Name() + " " + what + " " + other.Name() + ", "; }
  void OnEnter(Collider& other) override { Say("enters", other.object); }
  void OnStay(Collider& other) override { Say("stays in", other.object); }
  void OnExit(Collider& other) override { Say("leaves", other.object); }
  void OnHit(const Contact& contact) override { Say("hits", contact.other.object); }
};
// Gives its object back as soon as something touches it, as bullets do.
struct Fleeting : Listener {
  // Notes the touch before switching off, because switching off makes the exits heard at once; the
  // other way round "leaves" would stand before "enters".
  void OnEnter(Collider& other) override {
    Listener::OnEnter(other);
    object.SetActive(false);
  }
};

class PhysicsTest : public testing::Test {
 protected:
  // The string is global while each test gets a fresh fixture and world, so what the test before
  // left behind has to go.
  void SetUp() override { heard.clear(); }
  std::string Heard() { return std::exchange(heard, {}); }
  std::string Step() {
    world.Frame(Clock::STEP);
    return Heard();
  }
  template <class Shape = CircleCollider>
  Shape& Make(const char* name, const char* layer, Vec2 place, bool isTrigger = true, Object* parent = nullptr) {
    Object& object = world.Create(name, parent, place);
    object.SetLayer(LayerNumber(layer));
    Shape& shape = object.Add<Shape>();
    shape.SetTrigger(isTrigger);
    return shape;
  }
  template <class T = Listener>
  CircleCollider& MakeListener(const char* name, const char* layer, Vec2 place) {
    // Leaves `isTrigger` at its default, so each collider made here is a trigger and nothing is
    // pushed apart.
    CircleCollider& circle = Make(name, layer, place);
    circle.object.Add<T>();
    return circle;
  }

  // Queries take no world but ask World::Current(), so the tests below rely on this one being
  // current.
  World world;
};

// --- Triggers

TEST_F(PhysicsTest, WhoIsTouchedHasStarted) {
  struct Starter : Listener {
    void OnStarted() override { heard += object.Name() + " starts, "; }
  };
  struct Factory : Component {
    std::function<void()> make;
    // Takes `make` out before calling it, so the tank is made in the first step only.
    void OnStep() override {
      if (make) std::exchange(make, {})();
    }
  };
  MakeListener("zone", "AREA", {0, 0});
  // The tank comes into being in another component's callback in the middle of a step; its own
  // start must still be heard before its first touch.
  world.Create("factory").Add<Factory>().make = [&] { MakeListener<Starter>("tank", "PLAYER", {0, 0}); };
  EXPECT_EQ(Step(), "tank starts, zone enters tank, tank enters zone, ") << "also when it comes in the same step";
}

TEST_F(PhysicsTest, TriggersReportWhatIsMovedByItsPosition) {
  auto& zone = MakeListener("zone", "AREA", {0, 0});
  auto& tank = MakeListener("tank", "PLAYER", {5, 0});
  EXPECT_EQ(Step(), "");
  tank.transform.SetPosition({0.5f, 0});
  EXPECT_EQ(Step(), "zone enters tank, tank enters zone, ");
  EXPECT_EQ(Step(), "zone stays in tank, tank stays in zone, ") << "also at rest";
  zone.transform.SetPosition({9, 0});
  EXPECT_EQ(Step(), "zone leaves tank, tank leaves zone, ");
}

TEST_F(PhysicsTest, TheObjectWithTheBodyHearsOfItsParts) {
  Object& boss = world.Create("boss");
  boss.Add<Body>();
  boss.Add<Listener>();
  // Arm and head carry no listener. What they touch is told to boss, who has the body, while the
  // shot is told of the part itself.
  Make("arm", "ENEMY", {1, 0}, true, &boss);
  Make("head", "ENEMY", {1, 0}, true, &boss);
  MakeListener("shot", "PLAYER_BULLET", {1, 0.9f});
  EXPECT_EQ(Step(), "boss enters shot, shot enters arm, boss enters shot, shot enters head, ")
      << "and parts of one body don't touch";
}

TEST_F(PhysicsTest, EachWayOfSwitchingEndsATouchAtOnce) {
  auto& zone = MakeListener("zone", "AREA", {0, 0});
  auto& tank = MakeListener("tank", "PLAYER", {0, 0});
  // The older zone is named first in both, even where it is the tank that gets switched off.
  const std::string enters = "zone enters tank, tank enters zone, ", leaves = "zone leaves tank, tank leaves zone, ";
  struct {
    const char* what;
    std::function<void()> off, on;
  } ways[] = {
      {"collider", [&] { zone.SetEnabled(false); }, [&] { zone.SetEnabled(true); }},
      {"object", [&] { zone.object.SetActive(false); }, [&] { zone.object.SetActive(true); }},
      {"the other's object", [&] { tank.object.SetActive(false); }, [&] { tank.object.SetActive(true); }},
      {"destroyed", [&] { tank.object.Destroy(); }, [] {}},
  };
  // Each round begins with the step that lets the two meet again after the last `on`. Destroying
  // comes last because it can't be undone.
  for (auto& way : ways) {
    EXPECT_EQ(Step(), enters) << way.what;
    way.off();
    EXPECT_EQ(Heard(), leaves) << way.what;
    EXPECT_EQ(Step(), "") << way.what;
    way.on();
    way.on();  // changes nothing
    EXPECT_EQ(Heard(), "") << way.what;
  }
}

TEST_F(PhysicsTest, WhoLeavesInAStepHearsNoMoreInIt) {
  MakeListener("wall", "OBSTACLE", {0, 0});
  auto& shot = MakeListener<Fleeting>("shot", "ENEMY_BULLET", {0, 0});
  MakeListener("other wall", "OBSTACLE", {0, 0});
  // The shot overlaps both walls, but it is off after the first one, so the other wall must
  // neither hear nor be heard of.
  EXPECT_EQ(Step(), "wall enters shot, shot enters wall, wall leaves shot, shot leaves wall, ");
  shot.object.SetActive(true);
  EXPECT_EQ(Step(), "wall enters shot, shot enters wall, wall leaves shot, shot leaves wall, ");
}

TEST_F(PhysicsTest, AGrowingTriggerAndAChangedLayerAreNoticed) {
  auto& blast = MakeListener("blast", "AREA", {0, 0});
  auto& tank = Make("tank", "PLAYER", {4, 0});
  EXPECT_EQ(Step(), "");
  // The tank's centre at (4, 0) lies right on the new rim. The tank has no listener, so only one
  // side speaks.
  blast.SetRadius(4);
  EXPECT_EQ(Step(), "blast enters tank, ");
  tank.object.SetLayer(LayerNumber("PICKUP"));
  EXPECT_EQ(Step(), "blast leaves tank, ");
}

TEST_F(PhysicsTest, MirrorsAndFlatDepthBreakNothing) {
  auto& box = Make<BoxCollider>("box", "AREA", {0, 0});
  box.SetOffset({2, 0});
  box.object.Add<Listener>();
  MakeListener("tank", "PLAYER", {-2, 0});
  // Mirroring takes the offset from 2 to -2, where the tank stands. The depth of 0 must not
  // flatten the box in the plane.
  box.transform.SetLocalScale({-1, 1, 0});
  EXPECT_EQ(Step(), "box enters tank, tank enters box, ");
}

TEST_F(PhysicsTest, AColliderWithoutSizeIsNamedAndHarmless) {
  std::string complaint;
  LogListener listener([&](ELog, std::string_view text) { complaint = text; });
  world.DefineTemplate("Flat", R"({ "components": { "BoxCollider": { "size": [0, 1] } } })");
  Object& flat = world.Copy(*world.Template("Flat"), {0, 0});
  EXPECT_EQ(complaint, "Flat:BoxCollider has no size");
  Step();
  // Shape::Add drops a part without area, so there is nothing to hit, and ClosestPoint gives back
  // the point it was asked about.
  EXPECT_EQ(AtPoint({0, 0}), nullptr);
  EXPECT_EQ(flat.Get<BoxCollider>()->ClosestPoint({1, 1}), Vec2(1, 1));
}

// --- Queries

TEST_F(PhysicsTest, QueriesSeeWhatStandsThereNow) {
  auto& old = Make("old", "ENEMY", {3, 0});
  auto& young = Make("young", "ENEMY", {3, 0});
  auto& near = Make("near", "ENEMY", {9, 9});
  Make("area", "AREA", {1, 0});
  Make("shot", "ENEMY_BULLET", {1, 0});
  near.transform.SetPosition({2, 0});  // no step since
  auto found = InCircle({0, 0}, 5);
  // near comes first by distance; old and young share a place, so age decides. The area and the
  // bullet are left out by the default mask.
  EXPECT_EQ(std::vector(found.begin(), found.end()), (std::vector<Collider*>{&near, &old, &young}));
  EXPECT_EQ(InCircle({0, 0}, 5, {"ENEMY_BULLET"}).size(), 1u);
  EXPECT_EQ(FirstInCircle({0, 0}, 5, {"ENEMY"}, &near.object), &old);
  // The box reaches from (2.5, 0.4) to (3.5, 1.6). old lies 0.4 below its lower side, near about
  // 0.64 from its corner and so out of reach.
  EXPECT_EQ(FirstInBox({3, 1}, {1, 1.2f}), &old);
  near.SetEnabled(false);
  EXPECT_EQ(CastRay({0, 0}, {1, 0}, INFINITY).collider, &old);
}

TEST_F(PhysicsTest, CastsTellWhereTheyHit) {
  auto& wall = Make<BoxCollider>("wall", "OBSTACLE", {5, 0});
  // The direction has length 2, yet the distance counts in world units: the centre travels from 0
  // to 4 and touches 0.5 ahead of itself, at 4.5.
  Hit hit = CastCircle({0, 0}, 0.5f, {2, 0}, 100);
  EXPECT_EQ(hit.collider, &wall);
  EXPECT_EQ(hit.point, Vec2(4.5f, 0));
  EXPECT_EQ(hit.center, Vec2(4, 0));
  EXPECT_EQ(hit.normal, Vec2(-1, 0));
  EXPECT_EQ(hit.distance, 4);
  EXPECT_EQ(CastRay({5.2f, 0}, {1, 0}, 9).distance, 0) << "begins inside";
  EXPECT_EQ(CastRay({5.2f, 0}, {0, 0}, INFINITY).collider, &wall) << "no direction: a test of the point";
  EXPECT_FALSE(CastRay({0, 0}, {0, 0}, INFINITY));
  // The line ends at 4, short of the wall's side at 4.5.
  EXPECT_EQ(CastLine({0, 0}, {4, 0}).point, Vec2(0, 0)) << "a miss reads as the zero point";
  // ForItems gives up on a box whose centre is not finite, so this ends as a miss.
  EXPECT_FALSE(CastRay({NAN, 0}, {1, 0}, 9));
}

}  // namespace
}  // namespace engine
