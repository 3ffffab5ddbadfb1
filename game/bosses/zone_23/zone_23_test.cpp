// The garden's own rules.
#include "game/bosses/test_boss.h"
#include "game/bosses/zone_23/boss_23.h"
#include "game/bosses/zone_23/boss_23_hands.h"
#include "game/bosses/zone_23/mini_boss_23.h"
#include "game/core/pool/spawn.h"
#include "game/data/tables/game_multiplier.h"
#include "game/data/tables/unit_stat_tables.h"
#include "game/enemy/ai/skills/weapon_skill.h"
#include "game/enemy/bullets/bullet.h"
#include "game/enemy/weapons/weapon.h"

namespace ZD {
namespace {

struct Garden : testing::Test, TestBoss {
  engine::Object& Put(const char* path, engine::Vec2 place) { return Utils::Spawn(*world.Template(path), place); }
  int Count(std::string_view name) const {
    return static_cast<int>(std::ranges::count_if(
        world.Roots(), [&](const engine::Object* root) { return root->IsActive() && root->Name().starts_with(name); }));
  }
  void StrayShots(engine::Vec2 place, int count) {
    for (int i = 0; i < count; ++i) {
      engine::Object& shot = world.Create("Shot", nullptr, place);
      shot.SetLayer(engine::LayerNumber("PLAYER_BULLET"));
      shot.Add<engine::CircleCollider>().SetTrigger(true);
      world.Frames(2);
      shot.Destroy();
    }
  }
};

TEST_F(Garden, TheOldRootShutsAndItsSaplingFallsWithIt) {
  auto& root = Make<MiniBoss23>("Bosses/MiniBoss23");
  root.GoActive();
  ASSERT_TRUE(RunUntil(world, 14, [&] { return Count("PlantSapling") == 1; })) << "after the first line of roots";
  ASSERT_TRUE(RunUntil(world, 8, [&] { return !CanBeHit(0); }));
  Wait(0.5f);
  EXPECT_GE(Count("GroundSpike"), 6) << "roots on all sides";
  Wait(root.timeClose + 0.3f);
  EXPECT_FALSE(CanBeHit(0));
  Wait(0.4f);
  EXPECT_TRUE(CanBeHit(0));
  ASSERT_TRUE(RunUntil(world, 14, [&] { return Count("PlantSapling") == 1; })) << "they take turns";
  Fell(0);
  EXPECT_EQ(Count("PlantSapling"), 0);
}

TEST_F(Garden, AFanKeepsItsEndsHoweverManyGapsAreCut) {
  ShootThorn& fan = *Make<Boss23>("Bosses/Boss23").Skill2;
  fan.bulletNumb = 7;
  for (const auto& [gaps, thorns] : {std::pair{3, 4}, {15, 2}}) {
    const bool wasLeft = fan.handLeft;
    fan.numbSpace = gaps;
    fan.Play();
    Wait(0.4f);
    EXPECT_EQ(Count("Thorn"), thorns);
    EXPECT_NE(fan.Skill1->handLeft, wasLeft);
    Wait(6);
  }
}

TEST_F(Garden, TheGardenerSowsInItsSecondPhaseAndFiresCornInItsThird) {
  Make("Bosses/Boss23").GoActive();
  Wait(8);
  EXPECT_FALSE(CanBeHit(1));
  Fell(0);
  EXPECT_TRUE(RunUntil(world, 8, [&] { return Count("PlantBulb") > 0; }));
  EXPECT_EQ(Count("Kernel"), 0);
  Fell(1);
  EXPECT_TRUE(RunUntil(world, 10, [&] { return Count("Kernel") >= 8 && Count("GroundThorn") > 0; }));
}

TEST_F(Garden, ASpikePricksOnceAndOnlyWhileItIsFresh) {
  Put("Bullets/Enemy/GroundSpike", {});
  Put("Bullets/Enemy/GroundSpike", {3, 0});
  Wait(1.1f);
  vehicle.transform.SetPosition({3, 0});
  Wait(1);
  EXPECT_EQ(Hurt(), 1);
}

TEST_F(Garden, AFreshCloudHurtsAtEachEntry) {
  for (const char* cloud : {"Bullets/Enemy/SporeCloud", "Bullets/Enemy/HotWater"}) {
    const float before = Hurt();
    Put(cloud, {});
    for (const float entries : {1.f, 2.f}) {
      vehicle.transform.SetPosition({});
      Wait(0.5f);
      EXPECT_EQ(Hurt() - before, entries) << cloud;
      vehicle.transform.SetPosition({4, 0});
      Wait(0.2f);
    }
    Wait(3);
    EXPECT_TRUE(world.FindAll<Bullet>().empty()) << cloud;
  }
}

TEST_F(Garden, AThistlesThornsHaveASpeedOfTheirOwn) {
  engine::Object& thistle = Put("Enemies/PlantThistle", {0, 4});
  const auto& thorns = *thistle.GetInChildren<Weapon>();
  const float speed = thorns.bulletSpeed;
  thistle.GetInChildren<WeaponSkill>()->SetStats({"", 5, speed + 3}, GameMultiplier());
  EXPECT_EQ(thorns.damage, 5);
  EXPECT_EQ(thorns.bulletSpeed, speed);
}

TEST_F(Garden, AMushroomBurstsAtItsCountOrWhenItsFusesHaveBurnt) {
  const engine::Object& small = Put("Hazards/Mushroom", {-4, 4});
  StrayShots({-4, 4}, 11);
  EXPECT_TRUE(small.IsActive());
  StrayShots({-4, 4}, 1);
  EXPECT_FALSE(small.IsActive());
  EXPECT_EQ(Count("SporeBurst"), 1);

  const engine::Object& big = Put("Hazards/BigMushroom", {4, 4});
  StrayShots({4, 4}, 14);
  EXPECT_NEAR(big.transform.LocalScale().x, 1.28f, 0.001f);
  EXPECT_NEAR(big.Child("Vent")->transform.LocalScale().x, 1.28f, 0.001f) << "a puff doesn't count";
  Wait(0.9f);
  EXPECT_TRUE(big.IsActive());
  Wait(0.4f);
  EXPECT_FALSE(big.IsActive());
  EXPECT_EQ(Count("GreatSporeCloud"), 1);
}

TEST_F(Garden, APuffballCountsItsHitsAnewInEachLife) {
  for (int life = 1; life <= 2; ++life) {
    const engine::LifeRef<engine::Object> puffball = Put("Enemies/PlantPuffball", {0, 4});
    StrayShots({0, 4}, 5);
    EXPECT_TRUE(puffball);
    StrayShots({0, 4}, 1);
    EXPECT_FALSE(puffball);
  }
}

TEST_F(Garden, AFairyRingPuffsOnlyAtItsCaps) {
  Put("Enemies/PlantFairyRing", {1.7f, 0});
  EXPECT_TRUE(RunUntil(world, 4, [&] { return Count("SporeBurst") == 4; }));
}

TEST_F(Garden, APlanterIsPushedUntilItMeetsAWall) {
  const engine::Object& planter = Put("Hazards/Planter", {0, 2});
  Put("Props/Garden/Bench", {0, 4});
  for (int frame = 0; frame < 120; ++frame) {
    vehicle.transform.SetPosition(planter.transform.Position() - engine::Vec3(0, 0.75f));
    world.Frames(1);
  }
  EXPECT_NEAR(planter.transform.Position().y, 3.15f, 0.02f);
  EXPECT_EQ(planter.transform.Position().x, 0);
}

}  // namespace
}  // namespace ZD
