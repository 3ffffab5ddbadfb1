/*
 * Runs both fireworks in a test world and checks where shells land, when the fire hurts and what
 * remains once the weapon goes. Fire puts a copy of a template at the origin with a yard radius of
 * 3 and shoots it; the tests then step the world until it reaches the state they need.
 */
#include "game/enemy/weapons/throws/yard_fireworks.h"

#include <gtest/gtest.h>

#include "game/enemy/bullets/boss_14_bullet_skill_4.h"
#include "game/enemy/test_leftovers.h"
#include "game/units/test_field.h"

namespace ZD {
namespace {

struct YardFireworks : testing::Test, TestField {
  static constexpr float FULL = 1000;

  // Far outside the yard, so the fire can't reach it until a test moves it in.
  YardFireworks() : TestField(FULL) { vehicle.transform.SetPosition({20, 0}); }
  template <class Kind>
  Kind& Fire(const char* path, int shells) {
    auto& weapon = world.Copy(*world.Template(path), {0, 0}).Need<Kind>();
    weapon.QuantityBullet = shells;
    weapon.CheckPlayer->SizeDame = 3;
    weapon.Shot();
    return weapon;
  }
  std::vector<Boss14BulletSkill4*> Patches() const { return world.FindAll<Boss14BulletSkill4>(); }
};

TEST_F(YardFireworks, TheRainLandsInARingThatBurnsForHalfItsTime) {
  auto& rain = Fire<ForeworkKillZone>("EnemyWeapons/FireworkCrown", 4);
  // Still counts after the shot, since the weapon reads it only when it lobs a shell.
  rain.TimeExistFire = 4;
  ASSERT_TRUE(RunUntil(world, 10, [this] { return Patches().size() == 4; }));
  engine::Vec2 sum;
  for (const auto* patch : Patches()) {
    const engine::Vec2 place = patch->transform.Position();
    // Four shells land at 0, 90, 180 and 270 degrees, so on the axes, where the two coordinates
    // add up to the radius of 3. Opposite places also cancel out in the sum.
    EXPECT_NEAR(std::abs(place.x) + std::abs(place.y), 3, 0.01);
    sum = sum + place;
  }
  EXPECT_NEAR(sum.Length(), 0, 0.01);

  vehicle.transform.SetPosition({3, 0});
  world.Frames(125);
  const float left = vehicle.CurrentHp();
  EXPECT_LE(left, FULL - 2 * rain.damage);
  EXPECT_EQ(Patches().size(), 4u);
  world.Frames(130);
  EXPECT_EQ(vehicle.CurrentHp(), left);
  EXPECT_EQ(LeftBehind(world), "");
}

TEST_F(YardFireworks, ARisingShellGoesWithItsWeaponAndAJumpingOneLands) {
  auto& rain = Fire<ForeworkKillZone>("EnemyWeapons/FireworkCrown", 4);
  ASSERT_TRUE(RunUntil(world, 5, [this] { return !LeftBehind(world).empty(); }));
  rain.object.SetActive(false);
  EXPECT_EQ(LeftBehind(world), "");

  auto& volley = Fire<FireworkBarrack>("EnemyWeapons/FireworkCrate", 5);
  const float ownRadius = volley.OffsetBarrackIgnore;
  ASSERT_TRUE(RunUntil(world, 5, [this] { return !world.FindAll<Bullet>().empty(); }));
  volley.object.Destroy();
  // Exactly one patch: the shell in the air lands without its weapon, while the launches still to
  // come are gone with it.
  ASSERT_TRUE(RunUntil(world, 5, [this] { return Patches().size() == 1; }));
  EXPECT_GE(Patches()[0]->transform.Position().Length(), ownRadius);
}

}  // namespace
}  // namespace ZD
