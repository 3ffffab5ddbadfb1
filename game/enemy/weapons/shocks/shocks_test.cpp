/*
 * Tries out shock weapons and hazards and judges them by who got hurt, what is still flying and
 * what the vehicle lost. Shocks adds sturdy soldiers to TestArmoury; the tests place things, let
 * Wait run the time and then look. Several look between two steps of a sequence, so changed
 * timings can fail them.
 */
#include <gtest/gtest.h>

#include "engine/render/sprite.h"
#include "game/battle/hazards/z20_light_controller.h"
#include "game/effects/lighting_fx_fix.h"
#include "game/enemy/bullets/flashes/flash_bodies.h"
#include "game/enemy/bullets/lines/lighting_connect_closed_bullet.h"
#include "game/enemy/bullets/shock_gun_dead.h"
#include "game/enemy/hits/tower_player.h"
#include "game/enemy/test_armoury.h"
#include "game/enemy/weapons/shocks/shock_gun_skill.h"
#include "game/enemy/weapons/shocks/shock_ship_new.h"
#include "game/vehicle/bullets/tank_bullet.h"

namespace ZD {

namespace {

struct Shocks : testing::Test, TestArmoury {
  // One who stands still, and outlasts anything.
  Enemy& Soldier(engine::Vec2 place, const char* path = "Enemies/Rifleman") {
    auto& soldier = Utils::Spawn(*world.Template(path), place).Need<Enemy>();
    soldier.GoDisable();
    soldier.Target = vehicle.object;
    soldier.SetHP(1'000'000);
    // IsHurt compares the current health with the full, so both have to start equal.
    soldier.SetCurrentHp(soldier.HP());
    return soldier;
  }
  static bool IsHurt(const GameUnit& unit) { return unit.CurrentHp() < unit.HP(); }
};

TEST_F(Shocks, CoilsStrikeSoldiersSpareTheVehicleAndLeaveNothing) {
  vehicle.transform.SetPosition({0, 1});
  for (const auto& [path, goesThrough] : {std::pair{"Coil", false}, {"CoilCross", true}, {"CoilZigzag", true}}) {
    SCOPED_TRACE(path);
    // The soldiers stand in line, so the second one shows whether the strike goes through the
    // first.
    const Enemy &first = Soldier({0, 1.8f}), &second = Soldier({0, 2.6f});
    engine::Object& coil = world.Copy(*world.Template(std::string("Hazards/") + path));
    Wait(2.5f);
    EXPECT_TRUE(IsHurt(first));
    EXPECT_EQ(IsHurt(second), goesThrough);
    EXPECT_EQ(Flying(), 0u);
    coil.SetActive(false);
    // Clears the soldiers away, so that the next coil meets fresh ones.
    Utils::DespawnAll();
  }
  EXPECT_EQ(Lost(), 0);
}

TEST_F(Shocks, ASparkEndsOnAUnitWithoutHurtingIt) {
  const Enemy& soldier = Soldier({});
  Utils::Spawn(*world.Template("Bullets/Flash/Spark"), {});
  // This one is told to despawn, so of two sparks one is left at 0.1 seconds and none at 1.6.
  Utils::Spawn(*world.Template("Bullets/Flash/Spark"), {3, 0}).Need<FlashCircleCast>().DespawnThisBullet();
  Wait(0.1f);
  EXPECT_EQ(Flying(), 1u);
  Wait(1.5f);
  EXPECT_EQ(Flying(), 0u);
  EXPECT_FALSE(IsHurt(soldier));
}

TEST_F(Shocks, AForkIsOutWhileItsSoldierIsStunned) {
  vehicle.transform.SetPosition({0, 0.5f});
  auto& fork = Use<Shock_Gun_Skill>("ShockFork");
  fork.Shot();
  for (const bool isStunned : {true, false}) {
    owner.IsPausing = isStunned;
    // The short wait lets the change of IsPausing take hold before the loss is noted, so the 2
    // seconds after it count for one state alone.
    Wait(0.1f);
    const float lost = Lost();
    Wait(2);
    EXPECT_EQ(Lost() == lost, isStunned);
  }
}

TEST_F(Shocks, ANetLeavesAGapAroundItsMiddleAndHurtsWhoCrossesIt) {
  auto& caster = Use<ShockShipNew>("NetCaster");
  caster.offsetX = caster.offsetY = 3;
  // The point (3, 0) is on the middle line and gets no gap: (3/3 - 1) * 3 = 0.
  for (const auto& [i, j, x] : {std::tuple{0, 0, -3.6f}, {2, 5, -1.6f}, {3, 0, 0.0f}, {4, 0, 1.6f}, {4, 3, 1.0f}})
    EXPECT_NEAR(caster.Peak(i, j).x, x, 0.001f);
  caster.Shot();
  Wait(2.5f);
  const auto nodes = world.FindAll<LightingConnectClosedBullet>();
  ASSERT_EQ(nodes.size(), 4u);
  EXPECT_EQ(world.FindAll<LightingFXFix>().size(), 4u);
  // Halfway between a node and its next, so on a side of the net and away from its corners.
  vehicle.transform.SetPosition((nodes[0]->transform.Position() + nodes[0]->GetNextPoint()->transform.Position()) / 2);
  Wait(3);
  EXPECT_GE(Lost(), 30);
  EXPECT_EQ(LeftBehind(world), "");
}

TEST_F(Shocks, ASparkysCellBouncesAwayAndBurstsOnHisFriends) {
  Enemy& sparky = Soldier({0, 8}, "Enemies/SoldierShock");
  const Enemy &behind = Soldier({0.8f, 6}), &aside = Soldier({2, 8});
  Wait(0.1f);
  // Soldier gave him a million health, so the blow has to be as large to kill him and let the cell
  // go.
  sparky.TakeDamage(sparky.HP());
  Wait(3);
  EXPECT_TRUE(IsHurt(behind));
  EXPECT_FALSE(IsHurt(aside));
  EXPECT_EQ(Lost(), 0);
  EXPECT_EQ(Flying(), 0u);
}

TEST_F(Shocks, ALiveChargeBouncesAtTheVehicle) {
  vehicle.transform.SetPosition({});
  Enemy& sparky = Soldier({0, 3}, "Enemies/SoldierLiveCharge");
  Wait(0.1f);
  sparky.TakeDamage(sparky.HP());
  Wait(3);
  EXPECT_GT(Lost(), 0);
  EXPECT_EQ(Flying(), 0u);
}

TEST_F(Shocks, AWallKnocksABouncingChargeOffItsHops) {
  Wall({0, -0.1f});
  auto& charge = Put<ShockGunDead>("BouncingCharge");
  Wait(0.1f);
  EXPECT_TRUE(charge.hops.IsKnockedOff());
  Wait(3);
  EXPECT_EQ(Flying(), 0u);
}

TEST_F(Shocks, AReturnsDeskAnswersABulletThatIsOlderThanItself) {
  // Spawned before the tower, which makes it the older of the two; Init gives it its damage of 100
  // once the tower stands.
  auto& letter = Utils::Spawn(*world.Template("Bullet/Player/MailGun"), {0, 6}, 180).Need<TankBullet>();
  Soldier({0, 3}, "Enemies/TowerReturn");
  letter.Init(100, 8);
  Wait(3);
  EXPECT_NEAR(letter.transform.Position().y, 3.6f, 0.3f) << "it flies through the ear, and ends on the desk";
  EXPECT_NEAR(Lost(), 100 * world.Find<TowerFlashPlayer>()->DameMultiplier, 0.01f);
}

TEST_F(Shocks, TheLightsFlickerFailAndComeBack) {
  auto& lights = world.Copy(*world.Template("Hazards/Blackout")).Need<Z20LightController>();
  const auto& headlights = lights.object.Need<engine::SpriteRenderer>();
  const auto& shadow = lights.object.Children()[0]->Need<engine::SpriteRenderer>();
  const auto after = [&](float seconds) {
    Wait(seconds);
    return std::pair{shadow.color.a > 0.5f, headlights.IsEnabled()};
  };
  EXPECT_EQ(after(1), std::pair(false, false));
  lights.LightOff();
  // The pairs hold the shadow, then the headlights. Counted from LightOff, the checks come at 0.6,
  // 1.8, 2.45 and 3.45 seconds.
  EXPECT_EQ(after(0.6f), std::pair(true, false));
  EXPECT_EQ(after(1.2f), std::pair(false, false));
  EXPECT_EQ(after(0.65f), std::pair(true, false));
  EXPECT_EQ(after(1), std::pair(false, true));
  lights.LightOff();
  lights.LightOn();
  // Five seconds outlast the failure above, which would end with the headlights on if LightOn
  // hadn't called it off.
  EXPECT_EQ(after(5), std::pair(false, false));
}

}  // namespace

}  // namespace ZD
