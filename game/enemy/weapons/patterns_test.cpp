// The rules of single patterns and shells; what holds for all of them is in weapon_templates_test.cpp.
#include <gtest/gtest.h>

#include <algorithm>

#include "engine/physics/query.h"
#include "engine/render/particles.h"
#include "game/core/pool/spawn.h"
#include "game/data/tables/game_multiplier.h"
#include "game/enemy/bullets/bouncing_bullet_new.h"
#include "game/enemy/bullets/bullet_bounce_enemy.h"
#include "game/enemy/bullets/explosives/bomb.h"
#include "game/enemy/bullets/explosives/explode_bullet.h"
#include "game/enemy/bullets/explosives/explode_delay_bullet.h"
#include "game/enemy/bullets/explosives/fire_pattern_bullet.h"
#include "game/enemy/bullets/lightning_connect_bullet.h"
#include "game/enemy/test_armoury.h"
#include "game/enemy/weapons/patterns/aimed_sprays.h"
#include "game/enemy/weapons/patterns/flame_gun.h"
#include "game/enemy/weapons/patterns/in_range_gun.h"
#include "game/enemy/weapons/patterns/n_way_simple.h"
#include "game/enemy/weapons/patterns/pinwheel_weapon.h"
#include "game/enemy/weapons/patterns/snake_bite.h"
#include "game/enemy/weapons/patterns/spread_random_weapon.h"
#include "game/enemy/weapons/throws/barrel_thrower_weapon.h"
#include "game/enemy/weapons/throws/boomerang_weapon.h"
#include "game/enemy/weapons/throws/burst_weapons.h"
#include "game/enemy/weapons/throws/parabol_shot_weapon.h"
#include "game/enemy/zones/aoe_effect.h"

namespace ZD {
namespace {

using engine::Vec2;

// GoogleTest builds a new fixture for each test, so nothing recorded in angles carries over to the
// next one. Inside a test the headings add up over several shots until the test clears them.
struct Patterns : testing::Test, TestArmoury {};

TEST_F(Patterns, SpraysFillTheQuartersOfTheirRange) {
  auto& spray = Fresh<RandomProjectile>();
  // Without delays the whole spray leaves inside Shot, so the headings can be read with no Wait.
  spray.spread.RandomDelayMax = 0;
  spray.Shot();
  std::ranges::sort(angles);
  ASSERT_EQ(angles.size(), 10u);
  // Ten bullets make two for each quarter and two left over. Those two count as heading 0, so they
  // sort to the front.
  EXPECT_EQ(angles[1], 0) << "the two left over fly along its end";
  // Bullets 0 and 1 must lie from 0 to 90, bullets 2 and 3 from 90 to 180, and so on up to 360.
  for (int i = 0; i < 8; ++i) EXPECT_NEAR(angles[i + 2], 45 + 90 * (i / 2), 45);

  spray.bulletNum = 3;
  spray.Shot();
  // The list was not cleared, so these are the ten from before and three new ones.
  EXPECT_EQ(angles.size(), 13u) << "too few for quarters";
}

TEST_F(Patterns, AimedSpraysEndAlsoWithoutPauses) {
  auto& timed = Use<RandomProjectTileByTime>("CoalSpitter");
  timed.timeRandom = 0.5f;
  // With every one of these delays at zero, the spray still has to stop at about 30 bullets
  // instead of running on.
  timed.spread.RandomDelayMin = timed.spread.RandomDelayMax = timed.gun.animDelay = 0;
  timed.Shot();
  Wait(4);
  EXPECT_NEAR(angles.size(), 30, 1);

  angles.clear();
  auto& waves = Use<WaveRangdomProjectile>("Blunderbuss");
  waves.waveNumb = 4;
  waves.minBulletNumb = 2;
  waves.maxBulletNumb = 3;
  waves.Shot();
  Wait(8);
  // The upper bound is left out of the draw, so 2 to 3 means two bullets in a wave, and four waves
  // make 8.
  EXPECT_EQ(angles.size(), 8u);
}

TEST_F(Patterns, AClusterWithoutChanceSpreadsEvenly) {
  auto& gun = Fresh<SpreadRandomWeapon>();
  gun.cluster.ChildBulletRandomRotation = false;
  gun.cluster.SplitToNum = 4;
  gun.Shot();
  // Four bullets in steps of 15 start at 30 degrees to one side. The range's other end, at 30,
  // stays empty, as a fifth step would be needed to reach it.
  EXPECT_EQ(angles, (std::vector<float>{330, 345, 0, 15}));
}

TEST_F(Patterns, APinwheelTurns) {
  auto& wheel = Fresh<PinwheelWeapon>();
  wheel.Shot();
  wheel.Shot();
  // Three arms stand 120 apart. The wheel turns by 9 before a shot, so the second shot starts at
  // 18 and not at 9 again.
  EXPECT_EQ(angles, (std::vector<float>{9, 129, 249, 18, 138, 258}));
}

TEST_F(Patterns, SideGunsWatchTheirOwnSideHoweverTheOwnerTurns) {
  Use<InRangeGun>("SideGuns").Shot();
  for (const float heading : {0.0f, 90.0f, 180.0f, 250.0f}) {
    SCOPED_TRACE(heading);
    owner.transform.SetAngle(heading);
    // As heading + 270 is behind the owner, heading + 90 is straight ahead, and heading + 130
    // below is 40 degrees to one side.
    vehicle.transform.SetPosition(engine::Direction(heading + 270) * 3);
    // Shots at the vehicle's previous place would otherwise count as shots behind the owner.
    angles.clear();
    Wait(2);
    EXPECT_TRUE(angles.empty()) << "behind it";
    vehicle.transform.SetPosition(engine::Direction(heading + 130) * 3);
    Wait(0.1f);
    ASSERT_FALSE(angles.empty());
    // The accepted shots lie from -6 to 60 degrees off the owner's heading, which takes in the
    // vehicle at 40.
    for (const float angle : angles) EXPECT_NEAR(engine::AngleBetween(heading, angle), 27, 33);
  }
}

TEST_F(Patterns, ASnakeHidesUntilItsTargetComesBack) {
  auto& snake = Use<SnakeBite>("Snake");
  snake.Shot();
  Wait(3);
  EXPECT_FALSE(owner.CanBeAttacked);
  vehicle.transform.SetPosition({2, 0});
  Wait(snake.startDelay / 2);
  // Half the delay has passed since the target came near, and the snake must still be hidden.
  EXPECT_FALSE(owner.CanBeAttacked);
  EXPECT_TRUE(RunUntil(world, 4, [this] { return Lost() == 10; }));
  EXPECT_TRUE(owner.CanBeAttacked);
  // Heading 0 points up the screen and 90 to the left, so a target at {2, 0} lies at 270.
  EXPECT_EQ(angles, std::vector<float>{270});
  // While the snake is up, something on this layer stands in the player's way at its place. It
  // must be gone a second after the target has left.
  EXPECT_TRUE(engine::AtPoint({}, {"BLOCK_PLAYER"}));
  vehicle.transform.SetPosition({9, 0});
  Wait(1);
  EXPECT_FALSE(engine::AtPoint({}, {"BLOCK_PLAYER"}));
}

TEST_F(Patterns, AFlameBurnsItsTargetInsideItsCone) {
  struct Case {
    Vec2 place;
    float rate, lost;
  };
  auto& flame = Fresh<FlameGun>();
  // The first place is about 11 degrees off the middle and burns, the second about 22 degrees and
  // is outside. The third is straight ahead but too far, and the last is well inside but has a
  // rate of zero.
  for (const Case& c : {Case{{0.3f, 1.5f}, 1, 20}, {{0.6f, 1.5f}, 1, 0}, {{0, 2.1f}, 1, 0}, {{0, 1}, 0, 0}}) {
    vehicle.SetCurrentHp(FULL);
    vehicle.transform.SetPosition(c.place);
    flame.DamageRate = c.rate;
    flame.Shot();
    Wait(0.45f);
    // The burning doesn't begin at once: nothing is lost by 0.45 seconds, and 20 by 1.65.
    EXPECT_EQ(Lost(), 0);
    Wait(1.2f);
    // The same gun serves all the cases, so it must be stopped before the vehicle is healed and
    // moved.
    flame.Stop();
    EXPECT_EQ(Lost(), c.lost);
  }
}

TEST_F(Patterns, WhoIsStunnedHoldsHisFire) {
  vehicle.transform.SetPosition({0, 1});
  auto& flame = Fresh<FlameGun>();
  flame.FX = flame.object.Add<engine::ParticleSystem>();
  flame.FX->loop = true;
  flame.Shot();
  // The stunned turn has to come first, because the vehicle is not healed in between and the
  // second turn wounds it.
  for (const bool isStunned : {true, false}) {
    owner.IsPausing = isStunned;
    Wait(1.2f);
    // Stunned, the gun does no harm and its flame is out; afterwards both come back without
    // another Shot.
    EXPECT_EQ(std::pair(Lost() == 0, flame.FX->IsPlaying()), std::pair(isStunned, !isStunned));
  }
}

TEST_F(Patterns, BladesEndInABlockAroundTheTarget) {
  auto& thrower = Fresh<NBoomerangWeapon>("Bullets/Enemy/Blade");
  thrower.row = thrower.column = 2;
  thrower.distance_column = 4;
  thrower.timeDelayRow = 0.1f;
  thrower.bulletSpeed = 20;
  thrower.Shot();
  thrower.Shot();
  Wait(1.1f);
  // Two rows of two make 4 blades; a second volley would make it 8.
  ASSERT_EQ(Flying(), 4u) << "it throws one volley at a time";
  for (const Bullet* blade : world.FindAll<Bullet>()) {
    // Columns 4 apart stand 2 to either side of the target, and the two rows lie half a unit above
    // and below its height of 9.
    EXPECT_NEAR(std::abs(blade->transform.Position().x), 2, 0.01f);
    EXPECT_NEAR(std::abs(blade->transform.Position().y - 9), 0.5f, 0.01f);
  }
}

TEST_F(Patterns, AMineThatFliesOutOfReachLiesThereAndCounts) {
  auto& gun = Fresh<NWaySimple>("Bullets/Enemy/Grenade");
  gun.MaxDistance = 2;
  gun.bulletSpeed = 8;
  gun.Shot();
  // The mine has to work on without the gun that fired it.
  gun.object.Destroy();
  // At speed 8 the distance of 2 is covered in a quarter of a second, so by now the mine has long
  // been lying there.
  Wait(0.9f);
  ASSERT_EQ(Flying(), 1u);
  EXPECT_NEAR(world.Find<Bullet>()->transform.Position().y, 2, 0.2f);
  // One unit beside the mine, so the 10 lost below come from its blast.
  vehicle.transform.SetPosition({1, 2});
  Wait(3);
  EXPECT_EQ(Lost(), 10);
  EXPECT_EQ(Flying(), 0u);
}

TEST_F(Patterns, ARocketThatHasLostItsPartnerFliesOn) {
  for (const bool alone : {false, true}) {
    auto &first = Put<DualBullet>("TwinRocket"), &second = Put<DualBullet>("TwinRocket");
    first.partner = second;
    second.partner = first;
    first.bulletSpeed = 5;
    // In the second round the partner goes back before the first rocket reaches the end of its
    // path.
    if (alone) second.thisBullet->Despawn();
    first.PathEnd();
    Wait(0.4f);
    // Alone, it flies on at speed 5 for 0.4 seconds, which is 2 units. With its partner it stays
    // where it is.
    EXPECT_NEAR(first.transform.Position().y, alone ? 2 : 0, 0.1f);
    // Both rockets must be gone before the next round puts two more in the same place.
    if (!alone) EXPECT_TRUE(RunUntil(world, 5, [this] { return Flying() == 0; }));
  }
}

TEST_F(Patterns, AFenceSparksBetweenItsNodesAndGoesWithThem) {
  Use<NParabolShotWeapon>("PylonThrower").Shot();
  ASSERT_TRUE(RunUntil(world, 3, [this] { return world.FindObject("Fence"); }));
  const auto nodes = world.FindAll<LightningConnectBullet>();
  // Half-way between the nodes, where the fence itself has to do the harm.
  vehicle.transform.SetPosition((nodes.at(0)->transform.Position() + nodes.at(1)->transform.Position()) / 2);
  Wait(0.4f);
  EXPECT_EQ(Lost(), 0);
  Wait(0.8f);
  EXPECT_EQ(Lost(), 20);
  Wait(6);
  // The nodes and the fence have run out by now, and no object of theirs may remain.
  EXPECT_EQ(LeftBehind(world), "");
}

TEST_F(Patterns, FireworksSparkOnlyWhenTheyArriveAndTheirLauncherIsStillThere) {
  auto& launcher = Use<FireworkLauncher>("FireworkTube");
  int ends = 0;
  launcher.OnEndAttack.Add(&owner, [&ends](Weapon&) { ++ends; });
  launcher.Shot();
  Wait(3);
  // One for the rocket, and one for each spark of its rows.
  EXPECT_EQ(angles.size(), 1u + launcher.rowWay * launcher.numWay);
  EXPECT_EQ(ends, 3);

  angles.clear();
  launcher.Shot();
  // Switched off and on in mid-flight, the launcher is active again when the rocket arrives, yet
  // the sparks must not come.
  launcher.object.SetActive(false);
  launcher.object.SetActive(true);
  Wait(3);
  // The wall stops the next rocket before it arrives, which is the other way to lose the sparks.
  Wall({0, 1});
  launcher.Shot();
  Wait(3);
  // Just the two rockets, one from each shot, and no spark.
  EXPECT_EQ(angles.size(), 2u);
}

TEST_F(Patterns, FiresSpreadInTheirShape) {
  struct Case {
    const char* shell;
    Vec2 place;
    float lost;
  };
  // {2.5, 0} lies on an axis and {1.8, 1.8} on a diagonal, both about 2.5 from the middle. So the
  // plus and the cross are told apart by direction and not by reach.
  for (const Case& c : {Case{"PlusShell", {2.5f, 0}, 10},
                        {"PlusShell", {1.8f, 1.8f}, 0},
                        {"CrossShell", {2.5f, 0}, 0},
                        {"CrossShell", {1.8f, 1.8f}, 10},
                        {"RingShell", {2.3f, 0}, 10}}) {
    SCOPED_TRACE(c.shell);
    vehicle.SetCurrentHp(FULL);
    vehicle.transform.SetPosition(c.place);
    auto& shell = Put<FirePatternBullet>(c.shell);
    shell.damage = 10;
    shell.OnFar();
    // The loss is read once the pattern is through, which also keeps its fires out of the next
    // case.
    EXPECT_TRUE(RunUntil(world, 3, [this] { return Flying() == 0; }));
    EXPECT_EQ(Lost(), c.lost) << "by the outermost row";
  }
}

TEST_F(Patterns, ABarrelThrowersLastHandfulFallsAroundHim) {
  auto& sling = Use<BarrelThrowerWeapon>("BarrelSling");
  sling.landingMark = world.Template("Marks/Cross");
  owner.OnDie.Add(&sling, &BarrelThrowerWeapon::DeadThrow);
  // Raising the event runs DeadThrow at once, so the marks can be counted without a Wait.
  owner.OnDie.Raise();
  // Marks are found by a part of their name among the root objects, within 3 units of the thrower.
  const auto marks = std::ranges::count_if(world.Roots(), [&](const engine::Object* root) {
    return root->Name().find("Cross") != std::string::npos && root->transform.Position().Length() <= 3;
  });
  EXPECT_TRUE(marks >= 3 && marks <= 5) << marks;
}

TEST_F(Patterns, ABurningBarrelsFireGrowsWithTheLevelOnce) {
  GameMultiplier::GetInstance().Damage = 4;
  auto& sling = Use<BarrelThrowerWeapon>("BarrelSling");
  sling.EffectDamage = 5;
  sling.Attack();
  const AOEEffect* fire = nullptr;
  ASSERT_TRUE(RunUntil(world, 5, [&] { return (fire = world.Find<AOEEffect>()) != nullptr; }));
  // 5 times the multiplier of 4. Applied a second time, it would give 80.
  EXPECT_EQ(fire->Damage, 20);
  // The multiplier is shared by the whole program, so it is put away before other tests run.
  GameMultiplier::Dispose();
}

TEST_F(Patterns, CrackersHurtTheirOwnSideMost) {
  GameUnit& soldier = world.Create("Soldier", nullptr, {1, 9}).Add<GameUnit>();
  soldier.object.SetLayer(engine::LayerNumber("ENEMY"));
  soldier.object.Add<engine::CircleCollider>();
  soldier.SetHP(100);
  soldier.SetCurrentHp(100);
  auto& cracker = Put<ExplodeBulletV2New>("Cracker", {0, 9});
  cracker.damage = 2;
  cracker.Arrive();
  Wait(2);
  EXPECT_EQ(Lost(), 2);
  // The soldier loses 20 where the vehicle loses 2, ten times as much from the same cracker.
  EXPECT_EQ(soldier.CurrentHp(), 80);
}

TEST_F(Patterns, ASplashReachesBehindCover) {
  Wall({0, 3});
  // Beside the wall that takes the shot, so it is the splash that has to reach the vehicle.
  vehicle.transform.SetPosition({1, 3});
  Use<Weapon>("SplashCannon").Shot();
  Wait(2);
  EXPECT_EQ(Lost(), 10);
}

TEST_F(Patterns, ASmokeBombLeavesItsCloudAndNoWound) {
  Use<Weapon>("SmokePot").Shot();
  EXPECT_TRUE(RunUntil(world, 3, [this] { return world.FindObject("Smoke"); }));
  EXPECT_EQ(Lost(), 0);
}

TEST_F(Patterns, TheGreatBombBurstsOnceOnItsTarget) {
  for (const float aside : {0.0f, 5.0f}) {
    vehicle.SetCurrentHp(FULL);
    auto& bomb = Put<BombX>("GreatBomb", {aside, 12});
    bomb.Target = vehicle.object;
    bomb.Go({aside, 9});
    // The bomb is still on its way or waiting here, and must not have hurt anyone.
    Wait(0.5f);
    EXPECT_EQ(Lost(), 0);
    Wait(2);
    // A second burst would show as twice the damage. Five units aside, the vehicle is out of
    // reach.
    EXPECT_EQ(Lost(), aside == 0 ? bomb.Damage : 0);
    EXPECT_FALSE(bomb.object.IsActive());
  }
  // The bomb below starts at height 0 and is sent up to 1, which it complains about. The
  // expectation has to be set before that call, and the bomb must still clear itself away.
  engine::ExpectComplaint("Goto Position must be smaller");
  Put<BombX>("GreatBomb").Go({0, 1});
  EXPECT_TRUE(RunUntil(world, 30, [this] { return LeftBehind(world).empty(); }));
}

TEST_F(Patterns, BombletsAreHarmlessInTheAir) {
  auto& bomblet = Put<ExplodeBullet>("Bomblet", {0, 9});
  // Equal radii take the chance out of the throw, so the bomblet lands exactly 3 from its start.
  bomblet.ThrowBullet({.radiusMin = 3, .radiusMax = 3, .time2MaxScale = 1, .countDown = 1}, {0, 9});
  Wait(1.4f);
  EXPECT_NEAR((bomblet.transform.Position() - engine::Vec3(0, 9)).Length(), 3, 0.01f);
  // It has landed and can be touched, but its countdown has not yet run out.
  EXPECT_TRUE(bomblet.collider->IsEnabled());
  Wait(1.1f);
  EXPECT_EQ(Flying(), 0u);
  EXPECT_EQ(Lost(), 0);
}

TEST_F(Patterns, ABallHopsUpTheScreenAndBlastsEachLanding) {
  // Once to the right and once to the left, as the hops must mirror while their bow still points
  // up.
  for (const float side : {1.0f, -1.0f}) {
    vehicle.SetCurrentHp(FULL);
    // Just below the first landing, 4 units out. The second is 8 further on and too far to hurt.
    vehicle.transform.SetPosition({4 * side, -1.2f});
    auto& ball = Put<BouncingBulletNew>("HoppingBall");
    ball.dirToFire = {side, 0};
    ball.bounceNumb = 2;
    ball.bounceDistances = {4, 8};
    ball.bouceHeights = {0.5f, 0.1f};
    ball.Setup(&owner, 0, {}, 1, 8);
    // The top of the first hop: half-way along its 4 units, and as high as 0.5 times that length.
    EXPECT_EQ(ball.GetPath(0)[0], engine::Vec3(2 * side, 2));
    ball.ShotBullet();
    Wait(2);
    // One blast's worth, though the ball lands twice.
    EXPECT_EQ(Lost(), ball.bouncingExploseDamage);
    EXPECT_EQ(Flying(), 0u);
  }
}

TEST_F(Patterns, WallsStopBouncingBombsWithoutEndingThem) {
  Wall({});
  auto& bomb = Put<BulletBounceEnemy>("BounceBomb");
  auto& charge = Put<ShockGunDelayE>("ShockCharge");
  int stops = 0;
  for (engine::Event<>* stop : {&bomb.OnWall, &charge.OnWall}) stop->Add(&owner, [&stops] { ++stops; });
  Wait(0.1f);
  // One stop from each of the two, while both go on existing.
  EXPECT_EQ(stops, 2);
  EXPECT_EQ(Flying(), 2u);
  // The vehicle takes the wall's place, and now both bombs go off on it.
  vehicle.transform.SetPosition({});
  Wait(0.1f);
  EXPECT_EQ(Lost(), bomb.damage + charge.damage);
  EXPECT_EQ(Flying(), 0u);
}

}  // namespace
}  // namespace ZD
