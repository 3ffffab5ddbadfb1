// Attacks in two stages: where and when the second one strikes.
#include <gtest/gtest.h>

#include "game/enemy/bullets/explosives/explode_delay_bullet.h"
#include "game/enemy/test_armoury.h"
#include "game/enemy/weapons/fireworks/firework_bomb.h"
#include "game/enemy/weapons/fireworks/firework_skills.h"
#include "game/enemy/weapons/throws/winter_shot_gun_bomb.h"

namespace ZD {
namespace {

using engine::Vec2;

struct Fireworks : testing::Test, TestArmoury {};

// Two ways at the default 20 degrees apart straddle the upward heading of 90, hence 80 and 100.
// Each wave waits its 0.2 s first, so they strike at 0.2, 0.4 and 0.6 s: four blows by 0.55 s, six
// by 0.65 s. Wave n lands at 1 + n * 1.5, so the first reaches the vehicle at 2.5 and the last
// 5.5.
TEST_F(Fireworks, APressureWaveFansOutOnTime) {
  auto& horn = Use<PressureWave>("SnowHorn");
  horn.waves = {.numberOfSpread = 3, .timeEachSpread = 0.2f, .distanceEachSpread = 1.5f, .offsetStart = 1, .numWay = 2};
  std::vector<Vec2> blows;
  horn.OnEachSpreadAttack.Add(&owner, [&](engine::Vec3 place) { blows.push_back(place); });
  vehicle.transform.SetPosition({0, 2.5f});
  horn.Shot();
  Wait(0.55f);
  EXPECT_EQ(blows.size(), 4u);
  Wait(0.1f);
  ASSERT_EQ(blows.size(), 6u);
  EXPECT_NEAR(blows[5].Length(), 5.5f, 0.01f);
  EXPECT_NEAR(engine::AngleOf(blows[4]), 80, 0.01f);
  EXPECT_NEAR(engine::AngleOf(blows[5]), 100, 0.01f);
  EXPECT_EQ(Lost(), 20) << "both blows of the first wave";
}

// The vehicle steps onto the burst only once nothing flies any more, so the whole loss of 30 is
// the crack's: 10 times the multiplier of 3. The gun is switched off right after the shot, which
// must not cancel the delayed crack.
TEST_F(Fireworks, ACrackComesWhereTheReachEndsAlsoWithoutItsGun) {
  auto& gun = Use<FireworkCrack>("AvalancheGun");
  gun.maxDistance = 4;
  gun.FireworkDamageMultiplier = 3;
  gun.Shot();
  gun.object.SetActive(false);
  ASSERT_TRUE(RunUntil(world, 5, [&] { return Flying() == 0; }));
  vehicle.transform.SetPosition({0, 4});
  Wait(gun.timeDelayCrack - 0.1f);
  EXPECT_EQ(Lost(), 0);
  Wait(3);
  EXPECT_EQ(Lost(), 30);
  EXPECT_EQ(LeftBehind(world), "");
}

TEST_F(Fireworks, OneThatHitsOnItsWayDoesNotSpread) {
  auto& gun = Use<FireworkSpread>("IcicleMortar");
  gun.waves.numWay = 1;
  // Both shots are aimed at 4. At 2 the vehicle stands in the firework's way and loses exactly one
  // hit; in the other case it stands where the second wave comes down.
  for (const float standsAt : {2.0f, 4 + 2 * gun.waves.distanceEachSpread}) {
    vehicle.SetCurrentHp(FULL);
    vehicle.transform.SetPosition({0, 4});
    gun.Shot();
    vehicle.transform.SetPosition({0, standsAt});
    Wait(5);
    EXPECT_GE(Lost(), 10);
    EXPECT_TRUE(standsAt > 4 || Lost() == 10);
  }
}

TEST_F(Fireworks, AShellScattersBombsOnlyWithAReach) {
  auto& gun = Use<FireworkBomb>("BombScatterer");
  gun.Shot();
  // The shell alone counts as one in flight, so more than one means that it has scattered.
  ASSERT_TRUE(RunUntil(world, 5, [&] { return Flying() > 1; }));
  const auto bombs = world.FindAll<ExplodeBullet>();
  ASSERT_EQ(std::ssize(bombs), gun.numberOfBomb);
  EXPECT_EQ(bombs[0]->damage, 10 * gun.dameSubAttack);
  Wait(6);
  gun.MaxDistance = 0;
  gun.Shot();
  EXPECT_FALSE(RunUntil(world, 5, [&] { return Flying() > 1; }));
}

TEST_F(Fireworks, AWinterBombLandsPastTheVehicleOrAtItsReach) {
  auto& sling = Use<WinterShotGunBomb>("SnowSling");
  sling.how = {.OffsetRandom = 0};
  // Pairs of vehicle and landing: at 6 the bomb goes 2 farther, at 25 it stops at 10.
  for (const auto& [vehicleAt, landsAt] : {std::pair{6.0f, 8.0f}, {25.0f, 10.0f}}) {
    vehicle.transform.SetPosition({0, vehicleAt});
    sling.Shot();
    ASSERT_TRUE(RunUntil(world, 5, [&] { return Flying() == 3; }));
    float fuses = 0;
    for (ExplodeBulletV2New* cracker : world.FindAll<ExplodeBulletV2New>()) {
      EXPECT_NEAR(cracker->transform.Position().y, landsAt, 0.2f);
      fuses += cracker->countDownTime;
    }
    // The sum holds in whatever order the crackers are found.
    EXPECT_EQ(fuses, 1 + 2 + 3);
    Wait(6);
    EXPECT_EQ(Flying(), 0u);
  }
}

TEST_F(Fireworks, ACrackerIsArmedByItsPlaceInTheRow) {
  Put<ControllerBombShotGun>("SnowCracker", {0, 9}).ActiveBomb(1, 1, 3);
  Wait(2);
  EXPECT_EQ(Lost(), 0);
  Wait(1);
  EXPECT_EQ(Lost(), 3);
}

}  // namespace
}  // namespace ZD
