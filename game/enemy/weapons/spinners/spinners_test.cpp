/*
 * Plays weapons in a test world, waits for set times and checks what came of it. The napalm test
 * sorts the recorded angles to see how the globs are shared out, and counts their despawns; the
 * laser test counts the damage the vehicle has taken. Both also check that nothing is left in the
 * world afterwards.
 */
#include <gtest/gtest.h>

#include "game/data/tables/game_multiplier.h"
#include "game/data/tables/unit_stat_tables.h"
#include "game/enemy/ai/skills/laser_flame_skill.h"
#include "game/enemy/bullets/napal_bullet.h"
#include "game/enemy/test_armoury.h"
#include "game/enemy/weapons/spinners/napal_weapon.h"

namespace ZD {
namespace {

struct Spinners : testing::Test, TestArmoury {};

TEST_F(Spinners, NapalmFillsEachQuarterAlikeAndEachGlobLandsOnce) {
  auto& pot = Fresh<NapalWeapon>("Bullets/Enemy/Resin");
  pot.spread.RandomRangeSize = 200;
  int landings = 0;
  pot.OnShot.Add(&owner,
                 [&](Bullet& glob) { dynamic_cast<NapalBullet&>(glob).OnDespawn.Add(&owner, [&] { ++landings; }); });
  pot.Shot();
  // Still within the default aimDelay of 0.7 seconds, so no glob has been fired.
  Wait(0.65f);
  EXPECT_TRUE(angles.empty());
  Wait(15);
  ASSERT_EQ(angles.size(), 10u);
  std::ranges::sort(angles);
  // The integer division pairs the sorted angles: 0 and 1 lie around 105, 2 and 3 around 155, and
  // so on to 255. With 25 to either side, that makes four quarters of 50 degrees, from 80 to 280.
  for (int i = 0; i < 8; ++i) EXPECT_NEAR(angles[i], 105 + i / 2 * 50, 25) << i;
  EXPECT_EQ(angles[8], 280);
  EXPECT_EQ(landings, 10);
  EXPECT_EQ(LeftBehind(world), "");

  pot.bulletNum = 3;
  pot.Shot();
  Wait(2);
  EXPECT_EQ(angles.size(), 13u) << "fewer than one a quarter";
}

TEST_F(Spinners, ALaserHitsByItsOwnClockWhateverTheBattlesDamage) {
  auto& laser = world.Copy(*world.Template("Bosses/Base/FlameLaser"), &owner.object).Need<LaserFlameSkill>();
  GameMultiplier hard;
  hard.Damage = 5;
  laser.SetStats({"", 7, 0}, hard);
  vehicle.transform.SetPosition({0, 3});
  laser.Play();
  laser.Play();
  Wait(1.2f);
  // Three hits of 7 make 21; the multiplier of 5 has no part in it, nor does the second Play add
  // hits.
  EXPECT_EQ(Lost(), 3 * 7);
  laser.transform.SetAngle(90);
  laser.UpdateSkill();
  Wait(1);
  EXPECT_EQ(Lost(), 3 * 7);
  laser.EndSkill();
  EXPECT_EQ(LeftBehind(world), "");
}

}  // namespace
}  // namespace ZD
