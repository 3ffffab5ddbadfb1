/*
 * Checks the fuses, the charge line and the stamping skill by running a small world and counting
 * what is spawned, hit or left over. Place spawns a tower, calls GoDisable on it and returns its
 * first skill, so that each test can set the fields and play it by hand.
 */
#include <gtest/gtest.h>

#include "game/core/utils/random_picks.h"
#include "game/enemy/ai/skills/tnt/tnt_fuses.h"
#include "game/enemy/ai/skills/tnt/tnt_line.h"
#include "game/enemy/bullets/explosives/area_bullets.h"
#include "game/enemy/test_armoury.h"
#include "game/enemy/weapons/launchers/stamping_skill.h"

namespace ZD {

namespace {

struct Blasting : testing::Test, TestArmoury {
  template <class Skill>
  Skill& Place(const char* path) {
    Enemy& tower = Utils::Spawn(*world.Template(path), {}).Need<Enemy>();
    tower.GoDisable();
    // A first skill of another type throws here, so the test fails instead of going on with the
    // wrong one.
    return dynamic_cast<Skill&>(*tower.Skills.at(0));
  }
};

TEST_F(Blasting, ChargesLieHalfAStepFromTheCornerAndNeedAStep) {
  // On a stretch of 5, a step of 2 gives charges at 1 and 3. A step of 11 would start at 5.5, past
  // the end.
  for (const auto& [step, count] : {std::pair(2.0f, 2u), {11, 0}, {0, 0}}) {
    auto& skill = Place<TNTDetonateSkill2>("Enemies/TowerPlunger");
    skill.explosePath = {{5, 0}};
    skill.stepDistacnce = step;
    world.Frames(1);
    EXPECT_EQ(skill.Line()->listRope.size(), 1u);
    ASSERT_EQ(skill.Line()->tntWepon.size(), count);
    if (count > 0) EXPECT_EQ(skill.Line()->tntWepon.back()->transform.Position().x, 3);
    skill.Owner->Die();
  }
}

TEST_F(Blasting, OnlyTheFirstPlayAlsoAttacksAtOnce) {
  auto& skill = Place<TNTDetonateSkill2>("Enemies/TowerPlunger");
  skill.attackDelay = {3, 4};
  skill.explosePath = {{0, -1}};
  vehicle.transform.SetPosition({0, -1.8f});
  int blasts = 0;
  vehicle.OnTakeDamage.Add(&vehicle, [&](float, GameUnit&) { ++blasts; });
  // The first play attacks at 0, 3 and 7 seconds, the second only at 3 and 7: three blasts, then
  // five in all.
  for (const int total : {3, 5}) {
    skill.Play();
    Wait(15);
    EXPECT_EQ(blasts, total);
  }
}

TEST_F(Blasting, FusesGoOffOnlyOnceTheyAreLaidAndGoWithTheirOwner) {
  auto& skill = Place<TNTDetonateSkill>("Enemies/TowerFuse");
  vehicle.transform.SetPosition({0, -4});
  skill.Warning(true);
  // No fuse has reached its end yet, so this play lights nothing, and the heads wait for the next
  // one.
  skill.Play();
  Wait(6);
  EXPECT_EQ(Lost(), 0);
  EXPECT_EQ(world.FindAll<TNTDetonateWeapon>().size(), 3u);
  skill.Play();
  Wait(6);
  EXPECT_GT(Lost(), 0);
  skill.Warning(true);
  Wait(2);
  skill.Play();
  Wait(0.5f);
  // The owner dies soon after a play, and whatever is still about must be gone within 20 seconds.
  skill.Owner->Die();
  EXPECT_TRUE(RunUntil(world, 20, [this] { return LeftBehind(world).empty(); })) << LeftBehind(world);
}

TEST_F(Blasting, AStampDropsItsRocksWhereThereIsRoomAndARainWithoutPausesEnds) {
  auto& stamp = Use<StampingSkill>("RoofShaker");
  stamp.rockRainDrop = stamp.dropAtPlayerPos = false;
  stamp.rocks.minRock = stamp.rocks.maxRock = 4;
  for (const float ignored : {0.5f, 9.0f}) {
    stamp.dropZoneIgnore = ignored;
    stamp.Shot();
    world.Frames(2);
    EXPECT_EQ(world.FindAll<RockDrop>().size(), 4u);
  }
  // Pauses of zero never add up to a second, so this checks that the list is bounded all the same.
  EXPECT_LT(Utils::PausesFor(1, 0, 0).size(), 100u);
}

}  // namespace

}  // namespace ZD
