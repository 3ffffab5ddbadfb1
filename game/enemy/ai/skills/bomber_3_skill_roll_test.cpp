/*
 * Puts a post between a bomb and the vehicle below it, lets the bomb roll, and checks how far it
 * got, when it can be hit, and that only its own speed has changed.
 */
#include <gtest/gtest.h>

#include "engine/physics/collider.h"
#include "game/core/pool/spawn.h"
#include "game/data/tables/unit_stat_tables.h"
#include "game/units/base_mover.h"
#include "game/units/enemy.h"
#include "game/units/test_field.h"

namespace ZD {
namespace {

TEST(RollingBombs, StopShortOfWallsAndCannotBeHitUntilTheyRunOn) {
  // The first post is near enough to shorten the roll, 1.2 - 0.5 = 0.7; the second lies beyond the
  // full roll of 2.
  for (const auto& [wall, rolled] : {std::pair(1.2f, 0.7f), {2.5f, 2.0f}}) {
    TestField field(1000);
    field.vehicle.transform.SetPosition({0, -4});
    engine::Object& post = field.world.Create("Post", nullptr, {0, 4 - wall - 0.5f});
    post.SetLayer(engine::LayerNumber("OBSTACLE"));
    post.Add<engine::CircleCollider>();
    auto& bomb = Utils::Spawn(*field.world.Template("Enemies/BombRoller"), {0, 4}).Need<Enemy>();
    bomb.GoDisable();
    field.world.Frames(5);
    bomb.Attack(0);
    field.world.Frames(45);
    EXPECT_FALSE(bomb.HitCollider2D->IsRunning());
    field.world.Frames(90);
    EXPECT_NEAR(bomb.transform.Position().y, 4 - rolled, 0.05f);
    EXPECT_TRUE(bomb.HitCollider2D->IsRunning());
    EXPECT_EQ(bomb.Mover->MoveSpeed(), 3);
    EXPECT_EQ(bomb.stats->MoveSpeed, 1.5f) << "the others keep theirs";
  }
}

}  // namespace
}  // namespace ZD
