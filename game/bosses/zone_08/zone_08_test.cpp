/*
 * Puts bosses and weapons made from named templates into a simulated world and checks what they do
 * as time passes. A test makes its subject, sets some of its public tuning fields, asks for an
 * attack or fires the weapon, and then checks the outcome, often by counting the units or bullets
 * that stand there. The expected numbers rest on those fields and on the templates' own data, so a
 * change to either can break a test.
 */
#include <map>

#include "game/bosses/test_boss.h"
#include "game/bosses/zone_08/boss_3.h"
#include "game/bosses/zone_08/mini_boss_8.h"
#include "game/enemy/ai/skills/weapon_skill.h"
#include "game/enemy/bullets/explosives/time_bullet.h"
#include "game/enemy/bullets/rockets/rocket.h"
#include "game/enemy/weapons/patterns/hole_circle_weapon.h"
#include "game/enemy/weapons/throws/boss_13_spawn_barrel_weapon_skill.h"

namespace ZD {
namespace {

struct StaircaseTown : testing::Test, TestBoss {
  template <class Kind = Enemy>
  std::vector<Kind*> Called(std::string_view name) const {
    std::vector<Kind*> found = world.FindAll<Kind>();
    // Matches a part of the name, so an object whose name merely contains the word is counted too.
    std::erase_if(found, [&](Kind* one) { return one->object.Name().find(name) == std::string::npos; });
    return found;
  }
  template <class Kind>
  Kind& Arm(const char* path) {
    return world.Copy(*world.Template(path), {0, 20}).Need<Kind>();
  }
};

TEST_F(StaircaseTown, TheGatehousesDoorsCanBeHitOnlyWhileTheyLetOutAndStayShutForACrowd) {
  auto& house = Make<Boss3>("Bosses/Boss3");
  vehicle.transform.SetPosition({0, -60});
  house.Attack5MaxEnemiesAtOnce = 3;
  const auto answers = Ask(Boss3::GUN_AND_DOORS);
  // The two waits bracket the opening: the doors are shut at 0.9 seconds and open by 1.1.
  Wait(0.9f);
  EXPECT_FALSE(CanBeHit(Boss3::ATTACK_2_B));
  Wait(0.2f);
  EXPECT_TRUE(CanBeHit(Boss3::ATTACK_2_B));
  ASSERT_TRUE(RunUntil(world, 20, [&] { return *answers > 0; }));
  EXPECT_FALSE(CanBeHit(Boss3::ATTACK_2_B));
  // Four walkers stand at the end though the cap is 3, so the cap does not cut a round short.
  EXPECT_EQ(Called("BombWalker").size(), 4u);
  Fell(Boss3::ATTACK_2_A);
  EXPECT_EQ(Perform(Boss3::GUN_AND_DOORS), 0);
}

TEST_F(StaircaseTown, TheGatehouseOpensAtItsSixthGroupAndSweepsBothWays) {
  auto& house = Make<Boss3>("Bosses/Boss3");
  for (int group = 0; group < 6; ++group) {
    EXPECT_FALSE(CanBeHit(Boss3::ATTACK_4));
    Fell(group);
  }
  EXPECT_TRUE(CanBeHit(Boss3::ATTACK_4));
  Ask(Boss3::TOWERS);
  Wait(1.4f);
  EXPECT_FALSE(CanBeHit(Boss3::ATTACK_5_A));
  EXPECT_TRUE(world.FindAll<Bullet>().empty());
  Wait(0.2f);
  EXPECT_TRUE(CanBeHit(Boss3::ATTACK_5_A) && CanBeHit(Boss3::ATTACK_5_B));

  // A reference, so the waits below see the live value change its sign and come back; first is the
  // copy to compare it with.
  const float& turn = house.attack4Transform->Need<WeaponSkill>().Weapons[0]->accelerationTurn;
  const float first = turn;
  const auto answers = Ask(Boss3::SWEEP);
  EXPECT_TRUE(RunUntil(world, 10, [&] { return turn == -first; }));
  EXPECT_TRUE(RunUntil(world, 10, [&] { return *answers > 0; }));
  EXPECT_EQ(turn, first);
}

TEST_F(StaircaseTown, TheEngineBeginsWithShellsAndHasMinersFromHalfOn) {
  auto& winder = Make<MiniBoss8>("Bosses/MiniBoss8");
  const auto draws = [&] {
    std::map<int, int> counts;
    for (int i = 0; i < 2000; ++i) ++counts[winder.DrawAttack()];
    return counts;
  };
  EXPECT_EQ(draws()[MiniBoss8::ATTACK_1], 2000);
  Perform();
  EXPECT_EQ(draws()[MiniBoss8::ATTACK_3], 0);
  winder.Body->TakeDamage(winder.Body->HP() / 2);
  // From half health on, miners should take about a fifth of the 2000 draws. Chance alone moves
  // that count by some 18, so 100 leaves ample room.
  EXPECT_NEAR(draws()[MiniBoss8::ATTACK_3], 400, 100);
}

TEST_F(StaircaseTown, ALaunchersRocketSplitsInFiveAndItsFallFreesItsPoint) {
  auto& winder = Make<MiniBoss8>("Bosses/MiniBoss8");
  vehicle.transform.SetPosition({0, -6});
  // More than there are launch points, so that the points run out before this cap does: four
  // launchers stand, and the fifth request returns 0.
  winder.Attack2_MaxLauncher = 9;
  Perform(MiniBoss8::ATTACK_2);
  Wait(2 + winder.Attack2_RocketTime + 0.3f);
  EXPECT_EQ(world.FindAll<Rocket>().size(), 5u);
  for (int i = 0; i < 3; ++i) Perform(MiniBoss8::ATTACK_2);
  EXPECT_EQ(Perform(MiniBoss8::ATTACK_2), 0) << "no point is free";
  Called("Launcher").at(0)->Die();
  Perform(MiniBoss8::ATTACK_2);
  EXPECT_EQ(Called("Launcher").size(), 4u);
  Fell(0);
  EXPECT_TRUE(Called("Launcher").empty());
}

TEST_F(StaircaseTown, MinersBurstAtTheVehicleOrInTheirOwnTime) {
  auto& winder = Make<MiniBoss8>("Bosses/MiniBoss8");
  winder.Attack3_MinerNum = 1;
  Perform(MiniBoss8::ATTACK_3);
  Wait(winder.Attack3_TimeToExplode);
  EXPECT_EQ(Hurt(), winder.Attack3_MinerDamage);

  vehicle.transform.SetPosition({0, -90});
  winder.Attack3_MinerNum = 3;
  // Three are wanted but two may live at once, so two come, and a further request returns 0 while
  // they stand.
  winder.Attack3_MaxMiners = 2;
  Perform(MiniBoss8::ATTACK_3);
  EXPECT_EQ(Called("Miner").size(), 2u);
  EXPECT_EQ(Perform(MiniBoss8::ATTACK_3), 0);
  Wait(winder.Attack3_TimeToExplode + 2);
  EXPECT_EQ(Hurt(), winder.Attack3_MinerDamage);
  EXPECT_EQ(LeftBehind(world), "");

  // With no miners to send, the loop asks once more than there are points; the test needs no more
  // than that the attacks come to an end.
  winder.Attack3_MinerNum = 0;
  for (size_t i = 0; i <= winder.Attack3_Positions.size(); ++i) Perform(MiniBoss8::ATTACK_3);  // one too many
}

TEST_F(StaircaseTown, TheEnginesShellsSplitTwice) {
  auto& winder = Make<MiniBoss8>("Bosses/MiniBoss8");
  vehicle.transform.SetPosition({0, -60});
  winder.Attack1_Loops = 1;
  Perform(MiniBoss8::ATTACK_1);
  Wait(2.5f);
  EXPECT_EQ(world.FindAll<Bullet>().size(), 15u);
}

TEST_F(StaircaseTown, TheGappedRingLeavesAGapAfterEveryEleventhBullet) {
  auto& gun = Arm<HoleCircleWeapon>("EnemyWeapons/BellRing");
  gun.numberOfBullet = 45;
  gun.numberOfLoophole = 4;
  gun.loopholeAngle = 20;
  std::vector<float> angles;
  gun.OnShot.Add(&gun, [&](Bullet& bullet) { angles.push_back(bullet.transform.Angle()); });
  gun.Shot();
  ASSERT_EQ(angles.size(), 45u);
  std::vector<size_t> gaps;
  for (size_t i = 1; i < angles.size(); ++i) {
    const float step = engine::AngleBetween(angles[i - 1], angles[i]);
    // Steps come in two sizes, about 7 and 20 degrees; 10 lies between them and tells a gap from a
    // plain step.
    if (std::abs(step) > 10) gaps.push_back(i);
    EXPECT_NEAR(std::abs(step), std::abs(step) > 10 ? 20 : 6.933f, 0.01f);
  }
  ASSERT_EQ(gaps.size(), 4u);
  EXPECT_LE(gaps[0], 10u);
  // Three runs of eleven bullets lie between the first gap and the last: 3 * 11 = 33.
  EXPECT_EQ(gaps[3] - gaps[0], 33u);
}

TEST_F(StaircaseTown, ChutesDropMirroredPairsInOneCycleHoweverOftenTheyAreFired) {
  auto& chutes = Arm<Boss13SpawnBarrelWeaponSkill>("EnemyWeapons/BarrelChutes");
  chutes.randomRadius = 0;
  chutes.minBarrelNumb = 1;
  chutes.maxBarrelNumb = 2;
  EXPECT_NEAR(chutes.GetPath(true).at(0).x, -chutes.GetPath(false).at(0).x, 0.001f);
  chutes.Shot();
  chutes.Shot();
  Wait(chutes.startDelay + 0.1f);
  // One mirrored pair: the second Shot falls in the cycle that the first began and adds nothing.
  EXPECT_EQ(world.FindAll<TimeBullet>().size(), 2u);
}

}  // namespace
}  // namespace ZD
