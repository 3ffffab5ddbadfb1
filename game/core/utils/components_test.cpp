/*
 * Runs components in a small world, stepping it by frames where time matters, and checks the
 * search for free cells against a real collider. Some objects are built in code, others copied
 * from templates, which also exercises the field names that the components register.
 */
#include <gtest/gtest.h>

#include "engine/core/world.h"
#include "engine/physics/collider.h"
#include "game/core/utils/auto_destroyer.h"
#include "game/core/utils/bounding_rectange.h"
#include "game/core/utils/common_trigger.h"
#include "game/core/utils/free_cells.h"

namespace ZD {
namespace {

TEST(AutoDestroyer, WaitsAnewEachTimeItIsSwitchedOn) {
  engine::World world;
  engine::Object& effect = world.Create("Effect");
  engine::Ref<engine::Object> watched = effect;
  effect.Add<AutoDestroyer>();
  // These 45 frames must not count towards the second wait: after switching on again, 45 more are
  // still too few for the default Time of 1, and 65 are enough.
  world.Frames(45);
  effect.SetActive(false);
  effect.SetActive(true);
  world.Frames(45);
  EXPECT_TRUE(watched);
  world.Frames(20);
  EXPECT_FALSE(watched);
}

TEST(CommonTrigger, RaisesLaterUnlessItIsSwitchedOff) {
  int on = 0, off = 0;
  engine::World world;
  world.DefineTemplate("Trigger", R"({ "components": { "CommonTrigger": { "OnEnableDelay": 0.5 } } })");
  engine::Object& object = world.Copy(*world.Template("Trigger"));
  CommonTrigger& trigger = object.Need<CommonTrigger>();
  trigger.On_Enable.Add(&trigger, [&] { ++on; });
  trigger.On_Disable.Add(&trigger, [&] { ++off; });
  // The first round ends after 10 frames, before the delay of 0.5 is over, so only the second
  // raises On_Enable. Both rounds begin with switching off, hence two calls of On_Disable.
  for (int frames : {10, 40}) {
    object.SetActive(false);
    object.SetActive(true);
    world.Frames(frames);
  }
  EXPECT_EQ(on, 1);
  EXPECT_EQ(off, 2);
}

TEST(BoundingRectange, LiesAroundItsObject) {
  engine::World world;
  world.DefineTemplate("Box", R"({ "components": { "BoundingRectange": { "width": 4, "height": 2 } } })");
  BoundingRectange& box = world.Copy(*world.Template("Box")).Need<BoundingRectange>();
  box.transform.SetPosition({1, 1, 5});
  EXPECT_EQ(box.TopLeftCorner(), engine::Vec3(-1, 2, 1));
  EXPECT_EQ(box.BottomRightCorner(), engine::Vec3(3, 0, 1));
}

TEST(FreeCells, AreFreeAndNeverTwiceTheSame) {
  engine::World world;
  const engine::LayerMask walls{"OBSTACLE"};
  EXPECT_EQ(Helper::RandomNCell(2, 1, walls, {}, 24).size(), 24u);
  // Reach 2 gives 5 x 5 cells, less the target's own: 24, however many are wanted.
  EXPECT_EQ(Helper::RandomNCell(2, 1, walls, {}, 99).size(), 24u) << "all but the middle";
  // A radius below one cell leaves only the target's own place to draw.
  EXPECT_EQ(Helper::RandomCell(0.5f, 1, walls, {3, 4}), engine::Vec3(3, 4));

  engine::Object& wall = world.Create("Wall", nullptr, {1, 0});
  wall.SetLayer(engine::LayerNumber("OBSTACLE"));
  wall.Add<engine::BoxCollider>().SetSize({0.5f, 10});
  auto cells = Helper::RandomNCell(2, 1, walls, {}, 99);
  // The wall spans x from 0.75 to 1.25 and covers the five cells at x = 1, so 24 - 5 remain.
  EXPECT_EQ(cells.size(), 19u);
  for (const engine::Vec3& cell : cells) EXPECT_NE(cell.x, 1);
}

}  // namespace
}  // namespace ZD
