/*
 * Plays enemy throwers and their bullets in a simulated world and checks the outcome after set
 * spans of time. The fixture mixes in TestArmoury, from which the tests take their world, owner
 * and vehicle as well as helpers such as Wait and Lost. Each test sets up one weapon, bullet or
 * skill, lets time run, and then looks at positions, damage or what still exists. The waits
 * straddle the moment of interest, so changing a speed or a delay means working them out again.
 */
#include <gtest/gtest.h>

#include "game/enemy/ai/skills/line_from_position_skill.h"
#include "game/enemy/bullets/arrow_bullet.h"
#include "game/enemy/bullets/explosives/hidden_explosion_bullet.h"
#include "game/enemy/bullets/q_shot_new.h"
#include "game/enemy/test_armoury.h"
#include "game/enemy/weapons/throws/bola_bomb.h"

namespace ZD {
namespace {

struct BolasAndArrows : testing::Test, TestArmoury {};

TEST_F(BolasAndArrows, ABolaSpreadsItsGrenadesAndFliesDownWithoutATarget) {
  auto& thrower = Fresh<BolaBombWeapon>("Bullets/Enemy/Bola");
  thrower.MaxDistance = 6;
  owner.Target = nullptr;
  thrower.Shot();
  // The flight is 6 units long and goes 6 units a second, so after 0.9 seconds the middle is 5.4
  // down. The further 0.2 seconds carry it past its end at one second.
  Wait(0.9f);
  const engine::Vec3 middle = world.FindAll<BolaBomb>().at(0)->transform.Position();
  EXPECT_NEAR(middle.y, -5.4f, 0.2f);
  ASSERT_EQ(Flying(), 4u);
  for (Bullet* grenade : world.FindAll<Bullet>())
    EXPECT_NEAR((grenade->transform.Position() - middle).Length(), 1.5f, 0.05f);
  Wait(0.2f);
  EXPECT_TRUE(world.FindAll<BolaBomb>().empty());
}

TEST_F(BolasAndArrows, ATowersSetsTakeTurnsAndAnArrowSticksInTheVehicleAndHurtsOnce) {
  auto& tower = Use<Weapon>("DartBoard");
  vehicle.transform.SetPosition({0, 2});
  tower.Shot();
  EXPECT_EQ(angles, (std::vector<float>{0, 90, 180, 270}));
  ASSERT_TRUE(RunUntil(world, 2, [&] { return Lost() > 0; }));
  const engine::LifeRef<ArrowBullet> stuck = vehicle.object.GetInChildren<ArrowBullet>();
  ASSERT_TRUE(stuck);
  // Copied now, because the arrow is gone by the time the last wait needs the number.
  const float seconds = stuck->timeFollowPlayer;
  tower.Shot();
  // The fifth angle is the first of the second set, which starts at 45 instead of 0.
  EXPECT_EQ(angles.at(4), 45);
  Wait(seconds - 0.1f);
  EXPECT_TRUE(stuck);
  Wait(0.2f);
  EXPECT_FALSE(stuck);
  // Read after the arrow has gone, so the time it spent stuck in the vehicle must not have added
  // to the 10.
  EXPECT_EQ(Lost(), 10);
  Wait(2 * seconds);
  EXPECT_EQ(LeftBehind(world), "");
}

TEST_F(BolasAndArrows, ALoopingRocketsBlastHurtsWithoutATouch) {
  auto& rocket = Put<QShotNew>("LoopingBanger");
  rocket.SetUp(7, 20, rocket.Layers, 10, &owner);
  rocket.SetupInfor({4, 0.2f, 0.2f, 0, 1});
  Wait(10);
  EXPECT_EQ(Lost(), 7);
  EXPECT_EQ(LeftBehind(world), "");
}

TEST_F(BolasAndArrows, ALineSkillFansInWholeDegreesAndCompletesAfterItsLastWave) {
  auto& skill = world.Create("Skill", &owner.object).Add<LineFromPositionSkill>();
  skill.bulletPrefab = world.Template("Bullets/Enemy/Petard")->Need<HiddenExplosionBullet>();
  skill.GunPostions = {{}};
  skill.gunAngleRange = 25;
  skill.numberGunStepAngle = 4;
  skill.layerCantSpawn = engine::LayerMask{"OBSTACLE"};
  EXPECT_NEAR(engine::AngleBetween(0, engine::AngleOf(skill.FreeSpots({}).at(3))), -4, 0.01f);
  Wall({2.5f, 0});
  EXPECT_EQ(skill.FreeSpots({}).size(), 10u);

  int completions = 0;
  skill.OnCompleted = [&] { ++completions; };
  skill.Play();
  Wait(10.9f);
  // Compared as a pair, so that both hold at the same moment: five bullets exist and completion
  // has not been told yet.
  EXPECT_EQ(std::pair(completions, world.FindAll<HiddenExplosionBullet>().size()), std::pair(0, size_t{5}));
  Wait(0.3f);
  EXPECT_EQ(completions, 1);
}

}  // namespace
}  // namespace ZD
