/*
 * Plays obstacles, bombs, posts and damage numbers in a small world built for each test. Objects
 * are made from JSON templates written in the test itself, then struck, moved or left to run for a
 * number of frames, and the tests look at what is active, enabled or written afterwards. The frame
 * counts matter, since much of this happens only as time passes.
 */
#include <gtest/gtest.h>

#include "engine/ai/path_grid.h"
#include "engine/core/world.h"
#include "engine/physics/collider.h"
#include "engine/render/text.h"
#include "game/battle/effects/display_text_battle.h"
#include "game/battle/effects/pool_manager.h"
#include "game/battle/hazards/auto_obstacle.h"
#include "game/core/pool/object_pooler.h"
#include "game/enemy/zones/damage_zone.h"
#include "game/enemy/zones/map_bomb.h"

namespace ZD {
namespace {

class ObstaclesTest : public testing::Test {
 protected:
  ObstaclesTest() { world.Create("Pool").Add<ObjectPooler>(); }
  // Takes the inside of the components object, without its braces. The counter gives each template
  // a name of its own, Thing1, Thing2 and so on, so that one test can define several.
  engine::Object& Make(const std::string& components, const char* layer = "HITABLE") {
    std::string name = "Thing" + std::to_string(++things);
    world.DefineTemplate(name, R"({ "layer": ")" + std::string(layer) + R"(", "components": {)" + components + "} }");
    return world.Copy(*world.Template(name));
  }
  engine::Object& MakeVehicle(engine::Vec2 place) {
    engine::Object& vehicle = Make(R"("UnitDecore": {}, "CircleCollider": {})", "PLAYER");
    vehicle.SetTag("Player");
    vehicle.transform.SetPosition(place);
    return vehicle;
  }
  int things = 0;
  engine::World world;
};

TEST_F(ObstaclesTest, WhatBreaksFreesTheWay) {
  engine::Object& crate = Make(R"("CoverObstacle": { "HitCollider2D": "@" }, "BoxCollider": {})");
  auto& grid = world.Part<engine::PathGrid>();
  grid.ScanAll({.area = {{-5, -5}, {5, 5}}, .blocking = {"HITABLE"}});
  EXPECT_FALSE(grid.IsFree({0, 0}));
  // 99 and then 1 make up exactly the 100 hit points, so this also proves that the crate does not
  // break one point early.
  crate.Need<Obstacle>().TakeDamage(99);
  EXPECT_TRUE(crate.IsActive());
  crate.Need<Obstacle>().TakeDamage(1);
  EXPECT_FALSE(crate.IsActive());
  // The way is looked at only after two frames, which leaves the grid time to take in that the
  // crate is gone.
  world.Frames(2);
  EXPECT_TRUE(grid.IsFree({0, 0}));
  crate.SetActive(true);
  EXPECT_EQ(crate.Need<Obstacle>().CurrentHp(), 100) << "whole again";
}

TEST_F(ObstaclesTest, ABombBurstsUnderTheVehicle) {
  engine::Object& bomb = Make(R"("MapBomb": { "damage": 30 }, "CircleCollider": { "isTrigger": true })");
  GameUnit& vehicle = MakeVehicle({0, 5}).Need<GameUnit>();
  world.Frames(5);
  EXPECT_TRUE(bomb.IsActive());
  // From 5 away to 0.5 brings the two circles together. The bomb's 30 then leaves 70 of 100.
  vehicle.transform.SetPosition({0, 0.5f});
  world.Frames(5);
  EXPECT_FALSE(bomb.IsActive());
  EXPECT_EQ(vehicle.CurrentHp(), 70);
}

TEST_F(ObstaclesTest, APostRisesAndSinksAgain) {
  engine::Object& post =
      Make(R"("CampaignAutoObstacle": { "Collider": "@", "AutoShow": true, "AutoHideDelay": 2 }, "BoxCollider": {})");
  auto isUp = [&] { return post.Need<engine::Collider>().IsEnabled(); };
  EXPECT_FALSE(isUp());
  // 55 frames of 0.02 are 1.1 seconds, by when the post must be up; 100 more bring it to 3.1, by
  // when the delay of 2 must have sunk it again.
  world.Frames(55, 0.02);
  EXPECT_TRUE(isUp());
  world.Frames(100, 0.02);
  EXPECT_FALSE(isUp());
}

// What is written over a unit that was hit.
TEST_F(ObstaclesTest, NumbersTellWhatAHitTook) {
  PoolManager& texts =
      Make(R"("PoolManager": { "textBattleDamageEnemy": "Effects/DamageEnemy", "textBattleCrit": "Effects/Critical" })")
          .Need<PoolManager>();
  EXPECT_EQ(PoolManager::Instance, &texts);
  GameUnit& unit = Make(R"("UnitDecore": {}, "TextImpactUnit": {})").Need<GameUnit>();
  // 0.4 rounds to nothing, and for nothing no number is shown.
  unit.TakeDamage(0.4f);
  EXPECT_EQ(world.Find<DisplayTextBattle>(), nullptr);
  // Halves go to the even neighbour: 2.5 shows 2 and 3.5 shows 4. Rounding halves up would fail
  // the first case, cutting them off the second.
  const std::pair<float, const char*> CASES[] = {{2.5f, "-2"}, {3.5f, "-4"}};
  for (auto& [damage, text] : CASES) {
    unit.TakeDamage(damage);
    DisplayTextBattle* shown = world.Find<DisplayTextBattle>();
    ASSERT_TRUE(shown);
    EXPECT_EQ(shown->textUI->Text(), text);
    world.Frames(60);
    EXPECT_FALSE(shown->object.IsActive()) << "back in the pool";
  }
}

}  // namespace
}  // namespace ZD
