// The rules of Sandcastle Fort's bosses and of its garrison.
#include "game/bosses/test_boss.h"
#include "game/bosses/zone_18/boss_18_spawn_skill.h"
#include "game/bosses/zone_18/boss_4.h"
#include "game/bosses/zone_18/ropes.h"
#include "game/core/pool/spawn.h"
#include "game/enemy/ai/skills/captain_summoner_spawn_skill.h"
#include "game/enemy/ai/skills/weapon_skill.h"
#include "game/enemy/weapons/bullet_service.h"

namespace ZD {
namespace {

// Fixture for the tests below, pairing gtest with the boss harness. Soldiers takes the boss off
// the number of enemies when there is one, so a test that calls no Make counts whatever enemy it
// put there itself.
struct Fort : testing::Test, TestBoss {
  engine::Object& Put(const char* path, engine::Vec2 place) { return Utils::Spawn(*world.Template(path), place); }
  size_t Soldiers() const { return world.FindAll<Enemy>().size() - (boss ? 1 : 0); }
  void PutWall(engine::Vec2 place, engine::Vec2 size) {
    engine::Object& wall = world.Create("Wall", nullptr, place);
    wall.SetLayer(engine::LayerNumber("OBSTACLE"));
    wall.Add<engine::BoxCollider>().transform.SetLocalScale({size.x, size.y, 1});
  }
};

TEST_F(Fort, TheGateLetsOutNoMoreThanEachPairOfPosternsMay) {
  Make("Bosses/Boss4");
  Perform(Boss4::POSTERNS);
  Perform(Boss4::POSTERNS);
  // These 8 come from two performances together. FellBroughtForth then clears the field, so the 4
  // counted at the end belong to the last performance alone.
  EXPECT_EQ(Soldiers(), 8u);
  FellBroughtForth();
  Fell(Boss4::ATTACK_3_A);
  Perform(Boss4::POSTERNS);
  EXPECT_EQ(Soldiers(), 4u);
}

TEST_F(Fort, TheParadeDraftsWhomItHasAndEndsOnceAfterFivePhases) {
  auto& parade = *Make("Bosses/Boss18").object.GetInChildren<Boss18SpawnSkill>();
  int ends = 0;
  parade.AllSpawnDone.Add(&parade, [&] { ++ends; });
  // Asks for one more than the five who can march, so the check after 40 seconds shows that asking
  // again adds nobody and that the phase waits while they live.
  parade.phaseTotalEnemy[0] = 6;
  parade.spawnDelay = 1.2f;  // nobody hurts him, which would bring them sooner
  boss->GoActive();
  Wait(40);
  EXPECT_EQ(Soldiers(), 5u) << "however often it is asked, the same five march";
  EXPECT_EQ(parade.currentPhase, 1);
  // Felling everybody once a second lets the phases move on. The loop runs on to 80 seconds so
  // that a second AllSpawnDone would still be counted.
  for (int second = 0; second < 80; ++second) {
    FellBroughtForth();
    Wait(1);
  }
  EXPECT_EQ(parade.currentPhase, 5);
  EXPECT_EQ(ends, 1);
  EXPECT_EQ(Soldiers(), 0u);
}

TEST_F(Fort, TheFinaleChangesItsFigureUntilItIsStopped) {
  BossPart& finale = *Make("Bosses/Boss18").Attackers.at(2).Parts.at(0);
  auto& band = dynamic_cast<WeaponSkill&>(*finale.Skill);
  finale.Attack();
  for (int turn = 0; turn < 3; ++turn) {
    // Held before the waits, so that the weapon of five seconds ago can be compared with the one
    // now in its place.
    const engine::Ref<Weapon> figure = band.Weapons.at(0);
    Wait(1);
    EXPECT_GT(Threats(), 0);
    Wait(4);
    EXPECT_NE(band.Weapons.at(0).Get(), figure.Get());
  }
  finale.StopSkill();
  // Leaves shots already in the air time to run out; bullets found after that would mean that it
  // fires on.
  Wait(12);
  EXPECT_EQ(world.FindAll<Bullet>().size(), 0u);
}

TEST_F(Fort, TheKeepsRopesBringSoldiersEachTimeAndAreHauledIn) {
  Make("Bosses/Miniboss18");
  for (int attack = 0; attack < 2; ++attack) {
    Perform(3);
    Wait(5);
    EXPECT_EQ(Soldiers(), 5u);
    EXPECT_TRUE(world.FindAll<RopeStartEndControl>().empty());
    EXPECT_TRUE(world.FindAll<Miniboss18SpawnerEnemy>().empty());
    // Clears the first five, so the second round shows that the ropes bring five new ones and not
    // that the old ones remained.
    FellBroughtForth();
  }
}

TEST_F(Fort, ARopeOnTheWallStopsAtItsTotal) {
  auto& rope = Put("Spawners/WallRope", {-2, 6}).Need<RopeDefaultEnemyKnife>();
  rope.TimeBetween = 3;
  rope.spawner->TotalAllEnemy = 2;
  rope.PlaySpawner();
  // Sixteen seconds hold five intervals of three, so a count of 2 shows that the total stopped the
  // rope and not the clock.
  Wait(16);
  EXPECT_EQ(Soldiers(), 2u);
}

TEST_F(Fort, AnArrowGlancesOffOneWallAndBreaksAtTheNext) {
  Weapon& turret = *Make("Bosses/Miniboss18").object.GetInChildren<Weapon>();
  // The faces toward the arrow lie at x = 12 and x = 8. From x = 10 it climbs about 2 on the way
  // right and 3 on the way back to x = 9, hence a height a little under 5. The last unit to the
  // second wall takes 1.41 / 3 = 0.47 seconds, within the 0.7 waited.
  PutWall({12.5f, 0}, {1, 40});
  PutWall({7.5f, 0}, {1, 40});
  const engine::LifeRef<Bullet> arrow = turret.SpawnBullet({10, 0});
  BulletService::ShotBullet(turret, *arrow, 3, -45);
  // A broken arrow ends the run too, so the assertion after it tells a glance from a break at the
  // first wall.
  ASSERT_TRUE(RunUntil(world, 4, [&] { return !arrow || arrow->transform.Position().x < 9; }));
  ASSERT_TRUE(arrow);
  EXPECT_NEAR(arrow->transform.Angle(), 45, 1);
  EXPECT_NEAR(arrow->transform.Position().y, 4.8f, 0.3f);
  Wait(0.7f);
  EXPECT_FALSE(arrow);
}

TEST_F(Fort, TheCaptainCallsUpToHisLimitOntoFreeSpots) {
  auto& whistle = Put("Enemies/SoldierCaptain", {0, 4}).Need<CaptainSummonerSpawnSkill>();
  whistle.maxEnemyInMap = 4;
  whistle.GetSpawnPos();
  ASSERT_EQ(whistle.posToSpawn.size(), 3u);
  for (const engine::Vec2 spot : whistle.posToSpawn) EXPECT_GE((spot - engine::Vec2{0, 4}).Length(), 1);
  EXPECT_TRUE(RunUntil(world, 30, [&] { return whistle.currentEnemy == 4; }));
  // No boss was made here, so the captain counts as well: his four and himself.
  EXPECT_EQ(Soldiers(), 5u);
  FellBroughtForth();
  EXPECT_EQ(whistle.currentEnemy, 0);
  // An area shrunk to a point has no free spot, and the list must come back empty instead of
  // keeping the three from before.
  whistle.topRight = whistle.bottomLeft;
  whistle.GetSpawnPos();
  EXPECT_TRUE(whistle.posToSpawn.empty());
}

TEST_F(Fort, APaviseGivesQuickHitsBackAndForgetsSlowOnes) {
  Enemy& bearer = Put("Enemies/SoldierPavise", {20, 0}).Need<Enemy>();
  // A ring is six bullets. The result is the number of rings in the air, not of new ones: the last
  // four calls have no wait between them, so the final 2 includes the ring before.
  const auto ringsAfter = [&](int hits, float damage = 10) {
    for (int i = 0; i < hits; ++i) bearer.TakeDamage(damage);
    return world.FindAll<Bullet>().size() / 6.0f;
  };
  Wait(0.1f);
  // Seven hits, a graze of 2 and one more hit make eight that count, one short of a ring.
  EXPECT_EQ(ringsAfter(7) + ringsAfter(1, 2) + ringsAfter(1), 0) << "a graze doesn't count";
  Wait(6);
  EXPECT_EQ(ringsAfter(8), 0);
  EXPECT_EQ(ringsAfter(1), 1);
  EXPECT_EQ(ringsAfter(9), 1) << "the first after a ring doesn't count";
  EXPECT_EQ(ringsAfter(1), 2);
}

TEST_F(Fort, AMantletRollsWhileTheVehicleIsInItsLaneAndStopsAtAWall) {
  vehicle.transform.SetPosition({3, 0});
  const engine::Transform& mantlet = Put("Enemies/CarMantlet", {0, 4}).transform;
  // The wall covers x from 0.3 to 1.3 and y from 1 to 2, so it catches the mantlet's side and not
  // its middle.
  PutWall({0.8f, 1.5f}, {1, 1});
  Wait(2);
  EXPECT_EQ(mantlet.Position().y, 4);
  vehicle.transform.SetPosition({});
  Wait(5);
  EXPECT_NEAR(mantlet.Position().y, 2.65f, 0.03f);
  vehicle.transform.SetPosition({0, 6});
  // Shots fired earlier must land before the damage is noted, or they would pass for fire to the
  // rear.
  Wait(3);
  const float hurt = Hurt();
  Wait(5);
  EXPECT_EQ(Hurt(), hurt) << "it doesn't fire backward";
}

}  // namespace
}  // namespace ZD
