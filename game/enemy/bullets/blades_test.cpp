// Knives, saws, and bullets that choose whom they hurt.
#include <gtest/gtest.h>

#include "game/enemy/bullets/hit_filter_bullets.h"
#include "game/enemy/bullets/knife_bullet.h"
#include "game/enemy/bullets/saw_bullets.h"
#include "game/enemy/test_armoury.h"
#include "game/enemy/weapons/throws/shot_knife_boomerang.h"

namespace ZD {
namespace {

struct Blades : testing::Test, TestArmoury {
  ShotKnifeBoomerang& arm = Fresh<ShotKnifeBoomerang>("Bullets/Enemy/Hatchet");

  // At the vehicle, which then gets out of the way. Says where the blade has been.
  std::vector<engine::Vec2> Throw() {
    vehicle.transform.SetPosition({0, 4});
    arm.Shot();
    vehicle.transform.SetPosition({0, 9});
    std::vector<engine::Vec2> way;
    // The LifeRef turns empty once the knife is gone, which ends the loop. One position is kept
    // for each frame.
    for (const engine::LifeRef<KnifeBullet> knife = world.FindAll<KnifeBullet>().at(0); knife; world.Frames(1))
      way.push_back(knife->knifeTransform->transform.Position());
    return way;
  }
};

TEST_F(Blades, AKnifeDrawsALoopTheOtherWayRoundEachTime) {
  for (const float side : {1.0f, -1.0f}) {
    const std::vector<engine::Vec2> way = Throw();
    // A sample near the start and one near the end must lie on opposite sides of x = 0.
    // Multiplying by side turns the check round for the second throw, where way[10].x has to be
    // negative.
    EXPECT_GT(way[10].x * side, 0);
    EXPECT_LT(way[way.size() - 10].x * side, 0);
    // The loop has to reach about 0.6 beyond the spot at y = 4 that the throw was aimed at.
    EXPECT_NEAR(std::ranges::max(way, {}, &engine::Vec2::y).y, 4.6f, 0.05f);
    EXPECT_LT(way.back().Length(), 0.2f);
  }
}

TEST_F(Blades, AKnifeBouncesOffAWallAndEndsOnTheVehicle) {
  vehicle.transform.SetPosition({0, 4});
  arm.Shot();
  Wait(4);
  EXPECT_EQ(Lost(), 10);
  // The row at y = 2 crosses the way to a vehicle at y = 4, so the blade has to turn back below
  // it.
  for (float x = -3; x < 3; x += 0.2f) Wall({x, 2});
  const std::vector<engine::Vec2> way = Throw();
  EXPECT_LT(std::ranges::max(way, {}, &engine::Vec2::y).y, 2);
  EXPECT_LT(way.back().y, 1);
  Wait(1);
  EXPECT_EQ(LeftBehind(world), "");
}

TEST_F(Blades, ASawCutsAgainAndAgainUntilItIsLeft) {
  for (const char* name : {"TimberSaw", "CircleSaw"}) {
    const float before = Lost();
    auto& saw = Put<FlyingSawBullet>(name, {0, 9});
    saw.dmgRate = 0.3f;
    Wait(0.25f);
    EXPECT_EQ(Lost(), before);
    Wait(0.55f);
    saw.transform.SetPosition({5, 5});
    Wait(1);
    // At a rate of 0.3 the cuts fall at about 0.3 and 0.6 seconds. The saw moves off at 0.8,
    // before a third one at 0.9, so two count.
    EXPECT_EQ(Lost(), before + 2 * saw.damage);
    EXPECT_FALSE(saw.IsOver());
  }
}

TEST_F(Blades, ASplinterHurtsBothSidesOnceItIsArmedAndAStrayOnlyEnemies) {
  Put<HitPlayerEnemyBullet>("Splinter", {0, 9}).damage = 10;
  Wait(0.1f);
  EXPECT_EQ(Lost(), 0);
  Wait(0.2f);
  EXPECT_EQ(Lost(), 5);

  auto& soldier = Utils::Spawn(*world.Template("Enemies/Rifleman"), {3, 0}).Need<Enemy>();
  soldier.GoDisable();
  Put<HitPlayerEnemyBullet>("Splinter", {3, 0}).damage = 10;
  Put<HitEnemyBullet>("Stray", {3, 0}).damage = 10;
  Put<HitEnemyBullet>("Stray", {0, 9}).damage = 10;
  Wait(0.3f);
  // The 20 is 10 from the splinter and 10 from the stray; the vehicle still has only its earlier
  // loss of 5.
  EXPECT_EQ(soldier.HP() - soldier.CurrentHp(), 20);
  EXPECT_EQ(Lost(), 5);
  EXPECT_EQ(Flying(), 1u) << "past the vehicle";
}

}  // namespace
}  // namespace ZD
