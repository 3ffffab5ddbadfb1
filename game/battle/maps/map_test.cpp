#include "game/battle/maps/map.h"

#include <gtest/gtest.h>

#include "engine/core/world.h"
#include "engine/physics/collider.h"
#include "game/battle/maps/vertical_map_loader.h"
#include "game/units/battle_targets.h"
#include "game/units/enemy.h"

namespace ZD {
namespace {

TEST(BattleMap, ItsThingsAppearAsTheVehicleComes) {
  engine::World world;
  GameUnit& vehicle = world.Create("Vehicle").Add<GameUnit>();
  BattleTargets::Current().Vehicle = vehicle;
  VerticalMapLoader& loader = world.Create("Things").Add<VerticalMapLoader>();
  for (int i = 0; i < 40; ++i) world.Create("Thing", &loader.object, {0, static_cast<float>(i)});
  world.Create("Always", &loader.object, {0, 99}).Add<IgnoreVerticalLoader>();
  auto shown = [&] { return std::ranges::count_if(loader.object.Children(), &engine::Object::IsActive); };

  loader.HideEntities();
  EXPECT_EQ(shown(), 1);
  loader.Init();
  world.Frames(60, 0.02);
  EXPECT_EQ(shown(), 16) << "what is just as far as it looks stays hidden";
  vehicle.transform.SetPosition({0, 100});
  world.Frames(100, 0.02);
  EXPECT_EQ(shown(), 41);
}

TEST(BattleMap, TellsHowFarTheGoalIsAndWhatTheCameraShows) {
  engine::World world;
  world.DefineTemplate(
      "Map",
      R"({ "components": { "Map": { "playerPosition": "@Start", "camColider": "@View", "conditionals": ["@Goal"] } },
      "children": { "Start": { "position": [0, 2] }, "Goal": { "position": [0, 12], "components": { "Enemy": {} } },
                    "View": { "components": { "PolygonCollider": { "points": [[-3, 0], [3, 0], [3, 20], [-3, 20]] } } } } })");
  Map& map = world.Copy(*world.Template("Map")).Need<Map>();
  EXPECT_EQ(map.GetPercentDistancePlayerToCondition(1), 0);
  EXPECT_FLOAT_EQ(map.GetPercentDistancePlayerToCondition(17), 1.5f);
  map.GetLength();
  EXPECT_EQ(map.MapLength(), 20);
  EXPECT_EQ(map.GetCollider(false), map.camColider.Get()) << "there is no arena";
}

}  // namespace
}  // namespace ZD
