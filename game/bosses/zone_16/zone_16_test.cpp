/*
 * Plays the zone's bosses and some weapons in a simulated world and checks what they leave behind.
 * Each boss test makes a boss from its template, finds the part under test inside it, changes a
 * few fields so that the numbers are known, then lets time run and counts soldiers, damage or
 * states. The weapon tests use a separate armoury fixture. Waits are chosen around the delays in
 * the code under test, so changing those delays can break a test.
 */
#include "engine/anim/animator.h"
#include "game/bosses/all_at_once_boss.h"
#include "game/bosses/resting_miniboss.h"
#include "game/bosses/test_boss.h"
#include "game/bosses/zone_16/boss_16_circle_part.h"
#include "game/bosses/zone_16/boss_16_spawns.h"
#include "game/bosses/zone_16/miniboss_16_skill_spawner.h"
#include "game/bosses/zone_16/miniboss_16_weapons.h"
#include "game/bosses/zone_16/sky_rocket_part.h"
#include "game/enemy/test_armoury.h"
#include "game/enemy/weapons/launchers/line_rain_rocket_weapon.h"
#include "game/enemy/zones/control_temp_mini_bullet.h"
#include "game/enemy/zones/line_warning.h"
#include "game/vehicle/bullets/tank_bullet.h"

namespace ZD {
namespace {

struct GlacierBosses : testing::Test, TestBoss {
  enum EClockGroup { RING, HOUSE, BELFRY };

  template <class T>
  T& Find() {
    // Also looks in switched-off children, since parts may not be active yet. A missing part would
    // be a null dereference.
    return *boss->object.GetInChildren<T>(true);
  }
  // The boss is an Enemy too and is taken off. Call it only after Make: with none found, the
  // unsigned result would wrap.
  size_t Soldiers() const { return world.FindAll<Enemy>().size() - 1; }
};

TEST_F(GlacierBosses, TheGiantTakesTurnsAndRefillsHisStackWithTheLastBarrel) {
  auto& giant = Make<Miniboss16>("Bosses/Miniboss16");
  for (const int group : {1, 2, 1}) {
    giant.SelectSkill();
    EXPECT_EQ(giant.AttackIndex, group);
  }
  auto& arms = Find<GiantSkillMiniBoss16>();
  // The stack holds three. The third landing empties it and refills it at once, so three stand
  // again, and the fourth throw leaves two.
  for (const int standing : {2, 1, 3, 2}) {
    arms.Shot();
    Wait(4);
    EXPECT_EQ(std::ranges::count_if(arms.ListThungXang, [](auto barrel) { return barrel->IsActive(); }), standing);
  }
  arms.bulletSpeed = 0.3f;  // the stack runs out while they all fly
  // Nothing is asserted here: without the refill before the take, at(count) would throw. One
  // barrel was already gone, so two more throws use up the stack.
  for (int i = 0; i < 4; ++i) arms.Shot(), Wait(2);
}

TEST_F(GlacierBosses, AColumnHurtsOnlyWhoStandsInItAfterTheWarning) {
  Make<Miniboss16>("Bosses/Miniboss16");
  auto& gun = Find<Boss16GunMini>();
  gun.checkTest = true;
  const PatternShotSkill& plan = gun.ParttenConfig.at(0);
  const engine::Vec3 top = plan.PosGun.at(0).PosGunShot.at(0)->transform.Position();
  // Three below the muzzle, within the reach of the cast.
  vehicle.transform.SetPosition(top - engine::Vec3(0, 3));
  gun.Shot();
  Wait(gun.TimeWaitWarning - 0.1f);
  // Just before the warning ends, nothing may have hurt yet.
  EXPECT_EQ(Hurt(), 0);
  Wait(4);
  EXPECT_EQ(Hurt(), gun.damage * static_cast<float>(plan.NumberBullet));
  vehicle.transform.SetPosition(top - engine::Vec3(0, gun.OffSetMax + 2));
  gun.Shot();
  Wait(4);
  // The same total as before: the second firing fell short of the vehicle and added nothing.
  EXPECT_EQ(Hurt(), gun.damage * static_cast<float>(plan.NumberBullet));
}

TEST_F(GlacierBosses, SurfersKeepToBothLimits) {
  Make<Miniboss16>("Bosses/Miniboss16");
  auto& spawner = Find<Miniboss16SkillSpawner>();
  spawner.TotalMaxEnemyInMap = 2;
  spawner.TotalAllEnemy = 3;
  // Three soldiers in all, two at a time. The first wave sends two; their deaths free the map but
  // not the total, so the second sends one and the third none.
  for (const size_t alive : {2, 1, 0}) {
    spawner.Play();
    Wait(4);
    EXPECT_EQ(Soldiers(), alive);
    FellBroughtForth();
  }
}

TEST_F(GlacierBosses, WavesComeWholeAndSlotsRefillAtOnce) {
  Make<Boss16>("Bosses/Boss16");
  auto& spawner = Find<Boss16SpawnSkill>();
  spawner.maxEnemyInMap = 4;
  spawner.spawnWaveDelay = 1;
  // The second call must not start another loop, or eight would stand after the first wave.
  for (int i = 0; i < 2; ++i) spawner.Play();
  Wait(0.5f);
  EXPECT_EQ(Soldiers(), 4u) << "one of five points waits";
  Wait(3);
  // At exactly four the cap still lets a wave through, so a second one comes whole; at eight the
  // loop holds back.
  EXPECT_EQ(Soldiers(), 8u);
  Fell(RING);
  // Just past the five seconds before the slots open.
  Wait(5.1f);
  // The total is now over its limit, so ground waves stop and only the slots can bring soldiers.
  spawner.maxEnemyToSpawn = 0;
  FellBroughtForth();
  world.Frames(2);
  EXPECT_EQ(Soldiers(), spawner.staticSlots.size());
}

TEST_F(GlacierBosses, TheRingWindsUpAndTheDialRestsAtZeroBeforeItOpens) {
  Make<Boss16>("Bosses/Boss16").GoActive();
  auto& ring = Find<Boss16CirclePart>();
  auto& dial = Find<Boss16RotatePlatform>();
  ring.startInterval = 2;
  ring.maxInterval = 0.5f;
  ring.parentPart->TakeDamage(ring.parentPart->HP() * 0.8f);
  Wait(3);
  // Four fifths of the way from 2 down to 0.5: 2 - 0.8 * 1.5 = 0.8.
  EXPECT_NEAR(ring.Interval(), 0.8f, 0.01f);
  EXPECT_EQ(ring.currentPhase, 2) << "one phase a hit";

  int shots = 0;
  Fell(RING);
  const auto isFiring = [](const auto& gun) { return gun->anim->IsIn("Attack"); };
  // Counts samples and not volleys: over 20 seconds, one long attack can be seen several times.
  for (int i = 0; i < 100; ++i, Wait(0.2f)) shots += std::ranges::any_of(dial.rocketGun, isFiring);
  EXPECT_GT(shots, 8);
  Fell(HOUSE);
  ASSERT_TRUE(RunUntil(world, 8, [&] { return dial.anim->IsIn(dial.openTrigger); }));
  // Compared exactly, as the dial must rest on zero and not merely near it.
  EXPECT_EQ(dial.transform.LocalAngle(), 0);
}

TEST_F(GlacierBosses, TheBelfryLaysItsGridAndArms) {
  Make<Boss16>("Bosses/Boss16");
  auto& belfry = Find<SkyRocketPart>();
  // The points depend only on how many tubes there are, so added empty ones do no harm while
  // nothing is fired.
  belfry.Weapons.resize(4);
  belfry.attackNumb = 4;
  belfry.bulletDistance = 2;
  belfry.damageRadius = 1;
  belfry.startDistance = 3;
  belfry.attack2RotateAngle = 30;
  const auto isAt = [&](engine::Vec2 point, engine::Vec2 offset) {
    return (point - offset - engine::Vec2(belfry.transform.Position())).Length() < 0.01f;
  };
  ASSERT_EQ(belfry.GetPosSkill1().size(), 16u);
  // Sixteen points make a 4 by 4 grid with spacing 4. The second is column 0, row 1: (-1.5, -0.5)
  // * 4.
  EXPECT_TRUE(isAt(belfry.GetPosSkill1()[1], {-6, -2}));
  // Tube 1 of 4 starts at 90 degrees and three turns of 30 bring it to 180, at distance 3 + 3 *
  // 2.5.
  EXPECT_TRUE(isAt(belfry.GetPosSkill2(1).at(3), {-10.5f, 0}));
  EXPECT_TRUE(isAt(belfry.GetPosSkill3(1).at(1), {0, 5.5f}));
}

struct GlacierWeapons : testing::Test, TestArmoury {};

TEST_F(GlacierWeapons, AMirrorAnswersEachShotOnce) {
  vehicle.transform.SetPosition({0, 4});
  owner.transform.SetPosition({5, 0});
  Enemy& soldier = Utils::Spawn(*world.Template("Enemies/SoldierMirror"), {0, 0}).Need<Enemy>();
  soldier.GoDisable();
  Wait(0.5f);
  auto& shot = world.Create("Shot", nullptr, {0, 2});
  shot.SetLayer(engine::LayerNumber("PLAYER_BULLET"));
  shot.Add<engine::CircleCollider>().SetTrigger(true);
  shot.transform.SetAngle(180);
  shot.Add<TankBullet>().Init(100, 6);
  // The shot has 2 units to go at speed 6, about a third of a second, so by now it has met the
  // mirror.
  Wait(0.35f);
  ASSERT_EQ(Flying(), 1u);
  const Bullet& back = *world.FindAll<Bullet>()[0];
  EXPECT_EQ(back.bulletSpeed, 6);
  // Within about 30 degrees of straight up, towards the vehicle and not towards the owner at the
  // side.
  EXPECT_GT(back.transform.Up().y, 0.86f);
  Wait(1);
  // The answer has gone and no second one has followed.
  EXPECT_EQ(Flying(), 0u);
}

TEST_F(GlacierWeapons, TheSecondPhaseRainsOnTwoStripsWhateverTheirLeastAngle) {
  auto& rain = Use<LineRainRocketWeapon>("RocketCarpet");
  owner.SetHP(1);
  owner.SetCurrentHp(1);
  rain.phase2minStepAngle = 170;
  for (int i = 0; i < 2; ++i) rain.Shot();
  rain.GoPhase2();
  Wait(rain.phase1AttackInterval + 0.5f);
  EXPECT_EQ(world.FindAll<LineWarning>().size(), 2u);
  // Where rockets fall may vary, so this runs until one hits, for 20 seconds at most.
  EXPECT_TRUE(RunUntil(world, 20, [&] { return Lost() > 0; }));
  rain.Stop();
  // Stopping in mid-rain has to take the warnings away too.
  EXPECT_TRUE(world.FindAll<LineWarning>().empty());
}

TEST_F(GlacierWeapons, AClusterOfFiresBurnsAndGoesInEachOfItsLives) {
  for (int life = 0; life < 2; ++life) {
    // Taken anew in each round, because the loss adds up and the first fire's damage would hide a
    // second that does not burn.
    const float before = Lost();
    Utils::Spawn(*world.Template("Zones/FireCluster"), {0, 9}).Need<ControlTempMiniBullet>().Setup(3, 2);
    Wait(5);
    EXPECT_GT(Lost(), before);
    EXPECT_EQ(LeftBehind(world), "");
  }
}

}  // namespace
}  // namespace ZD
