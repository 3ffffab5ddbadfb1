/*
 * Fires copies of weapon templates in a small test world and checks what comes of them. A typical
 * test arms the owner through Arm, shoots, lets world.Frames carry the flight, and then compares
 * hit points, places or the number of bullets. Bullets come back from a pool, so several tests
 * shoot twice to see that nothing of the first life reaches the second.
 */
#include <gtest/gtest.h>

#include "engine/render/line.h"
#include "game/data/tables/game_multiplier.h"
#include "game/data/tables/unit_stat_tables.h"
#include "game/enemy/ai/base_skill_action.h"
#include "game/enemy/bullets/rockets/rocket.h"
#include "game/enemy/test_leftovers.h"
#include "game/enemy/weapons/enemy_weapon_manager.h"
#include "game/enemy/weapons/launchers/single_projectile.h"
#include "game/enemy/weapons/launchers/weapon_range.h"
#include "game/enemy/weapons/payload_weapon.h"
#include "game/units/enemy.h"
#include "game/units/test_field.h"

namespace ZD {
namespace {

// The vehicle starts with 1000 hit points, so the 975 expected below stands for 25 lost.
struct EnemyBullets : testing::Test, TestField {
  EnemyBullets() : TestField(1000) { owner.Target = vehicle.object; }
  Enemy& owner = world.Create("Owner", nullptr, {3, 0}).Add<Enemy>();

  // The copy hangs under the owner and names it as Owner, so its bullets are the owner's shots.
  Weapon& Arm(const std::string& name) {
    auto& weapon = world.Copy(*world.Template("EnemyWeapons/" + name), &owner.object).Need<Weapon>();
    weapon.Owner = owner;
    return weapon;
  }
};

// Halt in the arrival handler keeps the bullet in play at 1 unit from its start, and the second
// Despawn must not raise OnDestroyUE again. The pool then hands out the same object: its shooter
// is the owner again, not the vehicle set in the first life, and a MaxDistance of 0 on the gun
// falls back to the bullet's own range.
TEST_F(EnemyBullets, OneThatLandsStaysAndItsNextLifeKnowsNothingOfThat) {
  Weapon& gun = Arm("BulletLine");
  gun.bulletCount = 1;
  gun.MaxDistance = 1;
  gun.Shot();
  Bullet& bullet = *world.Find<Bullet>();
  int arrivals = 0, ends = 0;
  bullet.OwnerBase = vehicle;
  bullet.OnMaxDistanceReached = [&](Bullet& landed) { ++arrivals, landed.Halt(); };
  bullet.OnDestroyUE.Add(&owner, [&] { ++ends; });
  world.Frames(120);
  EXPECT_EQ(arrivals, 1);
  EXPECT_NEAR((bullet.transform.Position() - bullet.StartPos()).Length(), 1, 0.1f);
  bullet.Despawn();
  bullet.Despawn();
  EXPECT_EQ(ends, 1);

  gun.MaxDistance = 0;
  ASSERT_EQ(&gun.SpawnBullet({}), &bullet);
  EXPECT_EQ(bullet.Shooter(), &owner);
  EXPECT_EQ(bullet.MaxDistance(), bullet.range);
}

// At speed 0 the bullets stay where they were spawned. Places are in rounded tenths, so 5, 15 and
// 25 are 0.5, 1.5 and 2.5 along y, one distanceBetweenBullet apart.
TEST_F(EnemyBullets, ALineOfThemLiesAlongTheHeading) {
  auto& gun = static_cast<SingleProjectile&>(Arm("BulletLine"));
  gun.distanceBetweenBullet = 1;
  gun.bulletSpeed = 0;
  gun.Shot();
  std::vector<float> places;
  for (const Bullet* bullet : world.FindAll<Bullet>())
    places.push_back(std::round(bullet->transform.Position().y * 10));
  EXPECT_EQ(places, (std::vector<float>{5, 15, 25}));
}

// The vehicle moves only after the shot, so a bullet that kept its first heading would not do.
TEST_F(EnemyBullets, SeekersFindWhomTheyAreFiredAt) {
  Arm("SeekerGun").Shot(vehicle.object);
  vehicle.transform.SetPosition({0, 3});
  world.Frames(120);
  EXPECT_EQ(vehicle.CurrentHp(), 975);
}

TEST_F(EnemyBullets, BeamsGrowFromWhereTheyBegan) {
  Arm("BeamGun").Shot();
  world.Frames(61);
  const std::vector<engine::Vec2>& points = world.Find<engine::LineRenderer>()->points;
  EXPECT_NEAR(points.at(0).y, 0, 0.3f);
  EXPECT_NEAR(points.at(1).y, 8, 0.4f);
}

// The rail hides its own rocket while the fired one flies and shows it again later. The second
// part shoots at a dead target, then at a destroyed one: both times the rocket must end near (3,
// 4), which is 4 units ahead of the owner at (3, 0), and not make for the far wreck or the earlier
// hit.
TEST_F(EnemyBullets, ARocketWithoutATargetForgetsItsLastDestination) {
  Weapon& rail = Arm("RocketRail");
  rail.Shot();
  Rocket& rocket = *world.Find<Rocket>();
  EXPECT_FALSE(rail.object.Child("Rocket")->IsActive());
  world.Frames(180);
  EXPECT_EQ(vehicle.CurrentHp(), 975);
  EXPECT_TRUE(rail.object.Child("Rocket")->IsActive());

  vehicle.SetCurrentHp(0);
  vehicle.transform.SetPosition({-10000, -10000});  // the battle puts a wreck far away
  for (const bool isGone : {false, true}) {
    if (isGone) vehicle.object.Destroy();
    rail.Shot();
    world.Frames(60);
    EXPECT_NEAR((rocket.transform.Position() - engine::Vec3(3, 4)).Length(), 0, 0.2f);
    rocket.Despawn();
  }
}

// With the way free the rocket starts at x = -4.5, ahead of the turned vehicle. A wall on that
// very spot sends the start back to x = 3, where the owner is.
TEST_F(EnemyBullets, RocketsComeFromAheadUnlessAWallStandsThere) {
  Weapon& launcher = Arm("RocketFromAhead");
  vehicle.transform.SetAngle(90);
  launcher.Shot();
  EXPECT_NEAR(world.Find<Rocket>()->transform.Position().x, -4.5f, 0.01f);
  world.Find<Rocket>()->Despawn();

  engine::Object& wall = world.Create("Wall", nullptr, {-4.5f, 0});
  wall.SetLayer(engine::LayerNumber("OBSTACLE"));
  wall.Add<engine::BoxCollider>();
  launcher.Shot();
  EXPECT_EQ(world.Find<Rocket>()->transform.Position().x, 3);
}

// The warning fixes the places while the vehicle is still at the origin, so moving it to x = 30
// must change nothing. The exchange empties the list, which keeps the two salvos apart for the
// comparison.
TEST_F(EnemyBullets, EverySalvoOfARainFallsWhereItsWarningWas) {
  Weapon& rain = Arm("RocketRain");
  rain.AttackWarning(true);
  vehicle.transform.SetPosition({30, 0});
  std::vector<engine::Vec2> places;
  rain.OnShot.Add(&owner, [&](Bullet& rocket) { places.push_back(static_cast<Rocket&>(rocket).Destination()); });
  rain.Shot();
  world.Frames(180);
  const std::vector<engine::Vec2> first = std::exchange(places, {});
  rain.Shot();
  world.Frames(180);
  EXPECT_EQ(first.at(0), engine::Vec2());
  EXPECT_EQ(places, first);
}

// The vehicle is at the origin when the skill begins and steps aside afterwards. At 1.9 units it
// loses 52.5, at 2.1 nothing, so the edge of the burst lies between them. Damage may come only
// after frame 180 and by frame 240.
TEST_F(EnemyBullets, ATowersRocketBurstsAsHardAsItsSkillSaysAndAsWideAsItsAlert) {
  Weapon& silo = Arm("SurvivalSilo");
  auto& skill = silo.object.Need<BaseSkillAction>();
  skill.SetStats({"", 10, 12}, {.Damage = 1.5f});
  for (const auto& [aside, hurt] : {std::pair(1.9f, 52.5f), std::pair(2.1f, 0.0f)}) {
    vehicle.transform.SetPosition({});
    vehicle.SetCurrentHp(1000);
    skill.Play();
    vehicle.transform.SetPosition({aside, 0});
    world.Frames(60 * 3);
    EXPECT_EQ(vehicle.CurrentHp(), 1000) << "its fuse still burns";
    world.Frames(60);
    EXPECT_NEAR(vehicle.CurrentHp(), 1000 - hurt, 0.01f);
  }
}

// Two calls of Play and a Stop must leave exactly one bullet. Kill then makes the skill
// unavailable until Init starts the owner's next life.
TEST_F(EnemyBullets, ASkillThatBeginsAnewFiresOnceAndOneThatWasKilledInTheNextLife) {
  auto& skill = Arm("WindUpCannon").object.Need<BaseSkillAction>();
  owner.Skills = {skill};
  skill.SetStats({"", 10, 1}, {});
  skill.Play();
  world.Frames(10);
  skill.Play();
  skill.Stop();
  world.Frames(40);
  EXPECT_EQ(world.FindAll<Bullet>().size(), 1u);
  skill.Kill();
  EXPECT_FALSE(owner.IsSkillAvailable(0));
  owner.Init();
  EXPECT_TRUE(owner.IsSkillAvailable(0));
}

// The first bomb lies right on the vehicle, yet does nothing for 30 frames and has struck by frame
// 50.
TEST_F(EnemyBullets, BombsAppearOnCellsAndAreArmedAMomentLater) {
  Arm("BombField").Shot();
  world.Frames(30);
  EXPECT_EQ(vehicle.CurrentHp(), 1000);
  EXPECT_EQ(world.Find<Bullet>()->transform.Position(), vehicle.transform.Position());
  for (const Bullet* bomb : world.FindAll<Bullet>()) {
    const engine::Vec2 place = bomb->transform.Position();
    EXPECT_TRUE(place.x == std::round(place.x) && std::abs(place.x) <= 2 && std::abs(place.y) <= 2);
  }
  world.Frames(20);
  EXPECT_EQ(vehicle.CurrentHp(), 975);
}

// The second gun under number 3 doesn't replace the first, and after RemoveWeapon an attack with
// that number fires nothing, hence one bullet in all.
TEST_F(EnemyBullets, GunsByNumberKeepTheirFirstSpeed) {
  auto& guns = world.Create("Guns").Add<EnemyWeaponManager>();
  guns.bulletPrefab = world.Template("Bullets/Enemy/Big");
  guns.CreateNewWeapon(3, 2);
  guns.CreateNewWeapon(3, 5);
  guns.Attack(owner, 3);
  guns.RemoveWeapon(3);
  guns.Attack(owner, 3);
  ASSERT_EQ(world.FindAll<Bullet>().size(), 1u);
  EXPECT_EQ(world.Find<Bullet>()->bulletSpeed, 4);
}

// The fixture's owner is a bare unit; it gets its layer, collider and hit points here so that the
// gun 3 units below can hit it.
TEST_F(EnemyBullets, TheTrucksGunHitsEnemies) {
  owner.object.SetLayer(engine::LayerNumber("ENEMY"));
  owner.object.Add<engine::CircleCollider>();
  owner.SetHP(100);
  owner.SetCurrentHp(100);
  auto& gun = world.Copy(*world.Template("Weapons/Payload"), {3, -3}).Need<PayloadWeapon>();
  gun.Init(10);
  gun.SetDamage(30);
  gun.Shot();
  world.Frames(60);
  EXPECT_EQ(owner.CurrentHp(), 70);
}

// The owner at 6.5 is outside after the first increase and inside after the second. The expected
// 6.6 equals 5 × 1.1 × 1.2, whereas two plain steps of a tenth would give 6.05. A dead unit must
// stop counting although it hasn't moved.
TEST_F(EnemyBullets, ARangeKnowsWhoLivesInside) {
  auto& range = world.Copy(*world.Template("Zones/Range")).Need<WeaponRange>();
  owner.object.SetLayer(engine::LayerNumber("ENEMY"));
  owner.object.Add<engine::CircleCollider>();
  owner.transform.SetPosition({6.5f, 0});
  range.SetRange(5);
  range.IncreaseRange(0.1f);
  world.Frames(4);
  EXPECT_FALSE(range.hasTarget);
  range.IncreaseRange(0.1f);
  EXPECT_FLOAT_EQ(range.radius, 6.6f);
  world.Frames(4);
  EXPECT_TRUE(range.hasTarget && range.CanAttack(owner));
  owner.SetCurrentHp(0);
  world.Frames(2);
  EXPECT_FALSE(range.hasTarget);
}

}  // namespace
}  // namespace ZD
