/*
 * Checks how shots are sorted against soldiers, the vehicle, flying enemies and the dark. One test
 * reads the templates as they are; the others spawn a hit or a damage number at a place and look
 * at its group. Enemies have to stand there first, because a shot looks around itself only when it
 * is enabled.
 */
#include "game/effects/below_units.h"

#include "engine/core/test_content.h"
#include "engine/render/sprite.h"
#include "game/units/looks/sorting_order.h"
#include "game/vehicle/weapons/test_range.h"

namespace ZD {
namespace {

class BelowUnitsTest : public TestRange {
 protected:
  BelowUnitsTest() { Wear(); }
  // Returns a reference into the spawned object, so a test can read it again after some frames and
  // see what Darkness has changed.
  const engine::Sorting& Hit(engine::Vec2 place) {
    return Utils::Spawn(*world.Template("Bullet/Player/Hits/Base"), place).sortingGroup->sorting;
  }
};

// Soldiers are sorted by their height from 10000 down, and no map is 150 high.
TEST_F(BelowUnitsTest, ShotsOfThePlayersSideLieBelowSoldiersAndTheseBelowTheVehicle) {
  // This is 7500 below the base, so 2500 with a base of 10000: shots must stay under even the
  // highest soldier.
  constexpr int SOLDIERS = DepthSorting::SortingOrderBase - 50 * 150;
  EXPECT_GT(tank->bodyGround->sortingGroup->sorting.order, DepthSorting::SortingOrderBase);
  for (const char* folder : {"templates/Bullet/Player/", "templates/Captains/", "templates/Allies/"})
    for (const std::string& file : engine::ContentTest::Files(folder, ".json")) {
      // Cuts the root folder and the extension: templates/Bullet/Player/A.json becomes
      // Bullet/Player/A.
      const std::string path = file.substr(file.find('/', 7) + 1, file.rfind('.') - file.find('/', 7) - 1);
      const engine::Object& shot = *world.Template(path);
      if (engine::LayerName(shot.Layer()) != "PLAYER_BULLET") continue;
      // Ends the test here, as the next lines go through the group.
      ASSERT_TRUE(shot.sortingGroup) << path << " extends neither Bullet/Player/Base nor Effects/Base/BelowUnits";
      EXPECT_EQ(shot.sortingGroup->sorting.layer.Name(), "Objects") << path;
      EXPECT_LT(shot.sortingGroup->sorting.order, SOLDIERS) << path;
    }
}

TEST_F(BelowUnitsTest, HitsAreSeenOnWhoFlies) {
  Stand({0, 3});
  Stand({0, 6}).object.Add<engine::SortingGroup>().sorting = {"Enemy_Flying", 5};
  EXPECT_EQ(Hit({0, 3}).layer.Name(), "Objects");
  // One order above the enemy's 5, on the enemy's own layer.
  EXPECT_EQ(Hit({0, 6}), (engine::Sorting{"Enemy_Flying", 6}));
}

TEST_F(BelowUnitsTest, NumbersHideNoSquadronButAreSeenOnABossWhoFlies) {
  Stand({0, 3}).object.Add<engine::SortingGroup>().sorting = {"Flying_Enemy", 110};
  Stand({0, 6}).object.Add<engine::SortingGroup>().sorting = {"Enemy_Flying", 5};
  const auto layer = [&](engine::Vec2 place) {
    return Utils::Spawn(*world.Template("Effects/DamageEnemy"), place).sortingGroup->sorting.layer.Name();
  };
  EXPECT_EQ(layer({0, 3}), "Objects");
  EXPECT_EQ(layer({0, 6}), "Enemy_Flying");
}

TEST_F(BelowUnitsTest, ShotsShineThroughTheDarkBeyondTheHeadlights) {
  engine::Object& night = world.Create("Night");
  auto& picture = night.Add<engine::SpriteRenderer>();
  night.Add<Darkness>().pictures = {picture};
  // The default headlights reach 2.5, so the hit at 1 is lit and the one at 5 is not.
  const engine::Sorting &near = Hit({0, 1}), &far = Hit({0, 5});
  world.Frames(1);
  EXPECT_EQ(near.layer.Name(), "Objects");
  EXPECT_EQ(far.layer.Name(), "Bullet");
  // A picture without alpha is no longer dark, though it still runs, so the far hit gets its own
  // sorting back.
  picture.color.a = 0;
  world.Frames(1);
  EXPECT_EQ(far.layer.Name(), "Objects");
}

}  // namespace
}  // namespace ZD
