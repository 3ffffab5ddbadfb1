/*
 * Checks the drawing order and the smoothing between physics steps, without painting anything. The
 * first test reads the order back as names; the other two run frames that end between steps and
 * compare drawn places with real ones. The expected places fit steps of 0.02 seconds.
 */
#include <gtest/gtest.h>

#include "engine/core/world.h"
#include "engine/render/camera.h"
#include "engine/render/camera_follow.h"
#include "engine/render/sprite.h"
#include "engine/ui/rect.h"

namespace engine {
namespace {

TEST(Drawing, SortsByLayerThenOrderThenHierarchyAndGroupsAsOne) {
  World world;
  auto add = [&](const char* name, const Sorting& sorting, Object* parent = nullptr) {
    world.Create(name, parent).Add<SpriteRenderer>().sorting = sorting;
  };
  auto addGroup = [&](const char* name, const Sorting& sorting, Object* parent = nullptr) -> SortingGroup& {
    auto& group = world.Create(name, parent).Add<SortingGroup>();
    group.sorting = sorting;
    return group;
  };
  add("bullet", {"Bullet", -9});
  add("tree", {"Objects", 1});
  Object& car = addGroup("Car", {"Objects", 0}).object;
  add("gun", {"Effects", 0}, &car);
  Object& sign = addGroup("Sign", {"UI", 0}, &car).object;
  add("text", {}, &sign);
  add("hull", {"Default", 5}, &car);
  Object& popup = addGroup("Popup", {"UI", 0}, &car).object;
  // Lifts the popup out of the car's group, so that its button sorts by the UI layer among the
  // world's entries and comes last.
  popup.Get<SortingGroup>()->lifted = true;
  add("button", {}, &popup);
  add("stone", {"Objects", -1});
  add("bush", {"Objects", -1});
  std::string order;
  for (Drawable* drawable : DrawingOrder(world)) order += drawable->object.Name() + " ";
  // Stone and bush are equal and stay as created. The car's members stay together between bush and
  // tree, though gun and text have higher layers than the tree.
  EXPECT_EQ(order, "stone bush hull gun text tree bullet button ");
}

struct TestRoller : Component {
  void OnStep() override { transform.Move({1, 0}); }
};

TEST(Drawing, ShowsAndFollowsWhatMovesInStepsBetweenItsLastTwoPlaces) {
  World world;
  Object& car = world.Create("Car");
  car.Add<TestRoller>();
  Object& gun = world.Create("Gun", &car, {0, 2});
  auto& follow = world.Create("Camera").Add<CameraFollow>();
  Camera& camera = follow.object.Add<Camera>();
  follow.target = car;
  for (float seen : {0.5f, 1.0f, 1.5f}) {
    // After 0.03 seconds one step has run and half of the next has passed: the car is at 1 and is
    // drawn at 0.5. At 0.04 it is at 2 and drawn at 1, at 0.05 drawn at 1.5. The gun has no step
    // of its own and gets this from its parent.
    world.Frame(seen == 0.5f ? 0.03 : 0.01);
    EXPECT_NEAR(DrawnPosition(gun.transform).x, seen, 0.001f);
    EXPECT_NEAR(camera.transform.Position().x, seen, 0.001f);
  }
  EXPECT_EQ(car.transform.Position().x, 2);
}

struct TestArrival : Component {
  void OnStarted() override { object.Need<Rect>().SetPosition({300, 0}); }
};

TEST(Drawing, ShowsTheInterfaceAtOnceWhereItIsPlaced) {
  World world;
  Object& page = world.Create("Page");
  page.Add<Rect>();
  page.Add<TestArrival>();
  world.Frame(0.03);
  // The frame ends between two steps, so a placing treated like a step's movement would show the
  // page partway to 300.
  EXPECT_EQ(DrawnPosition(page.transform).x, page.transform.Position().x);
}

}  // namespace
}  // namespace engine
