/*
 * Fires enemy weapons in a small world and checks whom they hurt, how much, and when their bullets
 * are gone. A test puts units in place, arms a weapon, shoots and lets frames run, 60 to the
 * second, before it reads health and counts bullets. Units start with 100 health and a weapon
 * deals 30 unless a test sets otherwise, so 70 stands for a single full hit. The distances and
 * frame counts belong together: a change of speed or place can move a hit past the moment of its
 * check.
 */
#include <gtest/gtest.h>

#include <algorithm>

#include "engine/core/layers.h"
#include "engine/core/world.h"
#include "engine/physics/collider.h"
#include "game/core/pool/object_pooler.h"
#include "game/data/tables/game_multiplier.h"
#include "game/data/tables/unit_stat_tables.h"
#include "game/enemy/ai/skills/common_weapon_skill.h"
#include "game/enemy/bullets/rockets/rocket.h"
#include "game/enemy/weapons/launchers/rocket_launcher.h"
#include "game/enemy/weapons/launchers/rocket_rain.h"
#include "game/enemy/weapons/patterns/flame_gun_2.h"
#include "game/enemy/weapons/patterns/linear_shot_weapon.h"
#include "game/enemy/weapons/patterns/n_way_simple.h"
#include "game/enemy/weapons/patterns/single_shot_weapon.h"
#include "game/enemy/weapons/patterns/spread_random_weapon.h"
#include "game/enemy/weapons/throws/bomb_dropper.h"
#include "game/enemy/weapons/throws/boomerang_weapon.h"
#include "game/enemy/weapons/throws/parabol_shot_weapon.h"
#include "game/enemy/zones/aoe_effect.h"
#include "game/units/enemy.h"

namespace ZD {
namespace {

// Starts afresh for each test, with a pool and two plain templates: a bullet on the ground layer
// and a rocket on the sky layer. Tests that need other bullets define their own templates before
// they arm a weapon.
class EnemyWeapons : public testing::Test {
 protected:
  EnemyWeapons() {
    world.Create("Pool").Add<ObjectPooler>();
    world.DefineTemplate("Bullets/Test", R"({ "layer": "ENEMY_BULLET", "components": {
        "CircleCollider": { "isTrigger": true, "radius": 0.1 }, "EnemyBullet": {} } })");
    world.DefineTemplate("Bullets/TestRocket", R"({ "layer": "ENEMY_BULLET_SKY", "components": {
        "CircleCollider": { "isTrigger": true, "radius": 0.2 }, "Rocket": {} } })");
  }
  // The unit may be hurt by enemy bullets from the start. A test that wants it spared has to
  // switch that off before it fires.
  GameUnit& Put(const char* layer, engine::Vec2 place) {
    engine::Object& object = world.Create("Unit", nullptr, place);
    object.SetLayer(engine::LayerNumber(layer));
    object.Add<engine::CircleCollider>();
    GameUnit& unit = object.Add<GameUnit>();
    unit.SetHP(100);
    unit.SetCurrentHp(100);
    unit.TakeDamageByEnemyBullet = true;
    return unit;
  }
  // The weapon gets its own object at the given place and looks up, since angle 0 points along y.
  // At speed 5 a bullet covers 5 units in 60 frames. The template must be defined before this
  // call.
  template <class T>
  T& Arm(const char* bullet, engine::Vec2 place = {}) {
    T& weapon = world.Create("Weapon", nullptr, place).Add<T>();
    weapon.bulletTemplate = world.Template(bullet);
    weapon.damage = 30;
    weapon.bulletSpeed = 5;
    return weapon;
  }
  // Counts the bullets in the world, whether they move or rest, so 0 means that they have ended
  // and not just stopped.
  int Flying() const { return static_cast<int>(world.FindAll<Bullet>().size()); }

  engine::World world;
};

// The unit stands 3 units ahead and a bullet could go 5 in the time given, so one that is left has
// passed it. The vehicle drops from 100 to 70 and uses the bullet up. A spared unit uses it up
// too, but keeps its 100. Another enemy lets it through.
TEST_F(EnemyWeapons, BulletsHurtWhomTheyTouchAndEndAtWalls) {
  struct Case {
    const char* name;
    const char* layer;
    bool takesDamage, flies;  // through what is no unit
    float hp;
    int left;
  };
  const Case cases[] = {
      {"the vehicle", "PLAYER", true, false, 70, 0},
      {"a unit that enemies spare", "PLAYER", false, false, 100, 0},
      {"another enemy", "ENEMY", true, false, 100, 1},
  };
  for (const Case& c : cases) {
    SCOPED_TRACE(c.name);
    GameUnit& unit = Put(c.layer, {0, 3});
    unit.TakeDamageByEnemyBullet = c.takesDamage;
    Arm<SingleShotWeapon>("Bullets/Test").Shot();
    world.Frames(60);
    EXPECT_EQ(unit.CurrentHp(), c.hp);
    EXPECT_EQ(Flying(), c.left);
    unit.object.Destroy();
    // The bullet that flew past the enemy would otherwise be counted in the wall's part below.
    for (Bullet* bullet : world.FindAll<Bullet>()) bullet->Despawn();
  }

  engine::Object& wall = world.Create("Wall", nullptr, {0, 2});
  wall.SetLayer(engine::LayerNumber("OBSTACLE"));
  wall.Add<engine::BoxCollider>();
  auto& weapon = Arm<SingleShotWeapon>("Bullets/Test");
  weapon.Shot();
  // The first bullet took the flag along when it was made, so this change reaches only the second.
  weapon.bulletImpactObstacle = false;
  weapon.Shot();
  world.Frames(60);
  EXPECT_EQ(Flying(), 1) << "only one was told to fly through walls";
}

// A reach of 2 at speed 5 takes 0.4 seconds, or 24 frames. The counts at 20 and 30 frames lie on
// either side of that.
TEST_F(EnemyWeapons, BulletsEndWhereTheirReachDoes) {
  auto& weapon = Arm<SingleShotWeapon>("Bullets/Test");
  weapon.MaxDistance = 2;
  // A quarter turn sends the bullet along negative x, hence the -2 below.
  weapon.transform.SetAngle(90);
  struct Hearer : engine::Referable {
    void OnFar(Bullet& bullet) { place = bullet.transform.Position(); }
    engine::Vec2 place;
  } hearer;
  weapon.OnBulletMaxDistance.Add(&hearer, &Hearer::OnFar);
  weapon.Shot();
  world.Frames(20);
  EXPECT_EQ(Flying(), 1);
  world.Frames(10);
  EXPECT_EQ(Flying(), 0);
  EXPECT_NEAR(hearer.place.x, -2, 0.1f);
}

// The bullet must still be there after 3 seconds and gone after 5, and must tell of its end
// exactly once.
TEST_F(EnemyWeapons, ShotsMovedByAnEaseEndWithTheirWay) {
  auto& weapon = Arm<LinearShotWeapon>("Bullets/Test");
  weapon.Offset = {0, 1};
  weapon.Shot();
  struct Hearer : engine::Referable {
    void OnEnd() { ++ends; }
    int ends = 0;
  } hearer;
  // The listener goes on the bullet and not on the weapon, so it can be added only after the shot
  // has made one.
  world.FindAll<Bullet>().at(0)->OnMaxDistance.Add(&hearer, &Hearer::OnEnd);
  world.Frames(60 * 3);
  EXPECT_EQ(Flying(), 1);
  world.Frames(60 * 2);
  EXPECT_EQ(Flying(), 0);
  EXPECT_EQ(hearer.ends, 1) << "what bursts where it comes to rest waits for this";
}

// Neighbours are 20 degrees apart and the fan is even about 0. Three bullets give 0 and 20 to each
// side, where 340 is the same as -20. Four have none in the middle: 10 and 30 to each side.
TEST_F(EnemyWeapons, FansSpreadToBothSides) {
  auto& weapon = Arm<NWaySimple>("Bullets/Test");
  struct Case {
    int count;
    std::vector<float> angles;
  };
  for (const Case& c : {Case{3, {0, 20, 340}}, Case{4, {10, 30, 330, 350}}}) {
    weapon.numBullet = c.count;
    weapon.Shot();
    std::vector<float> angles;
    for (Bullet* bullet : world.FindAll<Bullet>()) {
      angles.push_back(std::round(bullet->transform.Angle()));
      bullet->Despawn();
    }
    // The order in which the world hands out its bullets does not matter to the test.
    std::ranges::sort(angles);
    EXPECT_EQ(angles, c.angles);
  }
}

// Half a second is 30 frames, so the bullet is whole at 29 and in pieces at 32. The pieces deal 30
// times 0.5, which is 15, and the five of them lie 12 degrees apart, from 24 on one side to 24 on
// the other.
TEST_F(EnemyWeapons, BulletsBreakUpOnTheirWay) {
  auto& weapon = Arm<SplittingBulletWeapon>("Bullets/Test");
  weapon.pieces.ChildBulletPrefab = world.Template("Bullets/Test");
  weapon.TimeToSplit = 0.5f;
  weapon.pieces.ChildBulletDamageMultiplier = 0.5f;
  // With chance left in, the angles below could not be compared exactly.
  weapon.pieces.cluster.ChildBulletRandomRotation = weapon.pieces.cluster.ChildBulletRandomSpeed = false;
  weapon.pieces.cluster.ChildBulletUnifyRotation = true;
  weapon.Shot();
  world.Frames(29);
  EXPECT_EQ(Flying(), 1);
  world.Frames(3);
  std::vector<float> angles;
  for (Bullet* bullet : world.FindAll<Bullet>()) {
    EXPECT_EQ(bullet->damage, 15);
    angles.push_back(std::round(bullet->transform.Angle()));
  }
  std::ranges::sort(angles);
  EXPECT_EQ(angles, (std::vector<float>{0, 12, 24, 336, 348}));
}

// The blade does its damage in small cuts at its resting place: five of 5 take the vehicle from
// 100 to 75. Its cutting is switched on by the OnImpact call in the template, so without that
// entry the vehicle would not be cut.
TEST_F(EnemyWeapons, BladesSwingOutAndCutWhereTheyComeToRest) {
  world.DefineTemplate("Bullets/TestBlade", R"({ "layer": "ENEMY_BULLET", "components": {
      "CircleCollider": { "isTrigger": true, "radius": 0.1 },
      "BoomerangBullet": { "LayersDPS": ["PLAYER"], "OnImpact": [{ "call": "@:BoomerangBullet.ActiveDPS" }] } } })");
  GameUnit& vehicle = Put("PLAYER", {0, 4});
  Enemy& owner = world.Create("Owner").Add<Enemy>();
  owner.Target = vehicle.object;
  auto& weapon = Arm<BoomerangWeapon>("Bullets/TestBlade");
  weapon.Owner = owner;
  weapon.damage = 5;
  weapon.offsetMidX = 2;
  weapon.offsetMidY = 0.5f;
  weapon.offsetEndX = 0.8f;
  weapon.Shot();
  float farthest = 0;
  // The widest point lies somewhere along the way, so x is read after every frame and not just at
  // the end.
  for (int i = 0; i < 60; ++i) {
    world.Frame(1.0 / 60);
    farthest = std::max(farthest, world.Find<Bullet>()->transform.Position().x);
  }
  EXPECT_NEAR(farthest, 2.4f, 0.3f);
  world.Frames(60 * 4);
  EXPECT_EQ(vehicle.CurrentHp(), 75) << "five cuts";
  EXPECT_EQ(Flying(), 0);
}

// Two burns of 30 bring the near unit from 100 to 40. Health is read two seconds after Stop, so a
// flame that went on burning would show as a lower number.
TEST_F(EnemyWeapons, FlamesBurnWhoTheyReach) {
  GameUnit& near = Put("PLAYER", {0, 1.5f});
  GameUnit& far = Put("PLAYER", {0, 5});
  auto& flame = Arm<FlameGun2>("Bullets/Test");
  flame.Radius = 0.4f;
  flame.layerDamage = {"PLAYER"};
  flame.Shot();
  world.Frames(60 * 2);
  flame.Stop();
  world.Frames(60 * 2);
  EXPECT_EQ(near.CurrentHp(), 40);
  EXPECT_EQ(far.CurrentHp(), 100);
}

TEST_F(EnemyWeapons, SkillsBringTheBattlesNumbersToTheirWeapons) {
  engine::Object& object = world.Create("Enemy");
  Enemy& enemy = object.Add<Enemy>();
  auto& skill = object.Add<CommonWeaponSkill>();
  auto& weapon = Arm<SingleShotWeapon>("Bullets/Test");
  skill.Weapons = {weapon};
  enemy.Skills = {skill};
  enemy.Attack();
  EXPECT_EQ(Flying(), 0) << "not before it has its numbers";

  GameMultiplier multiplier{.Damage = 1.5f, .SkillBulletSpeed = 2};
  skill.Init({"Gun", 10, 4}, multiplier);
  EXPECT_EQ(weapon.damage, 15);
  EXPECT_EQ(weapon.bulletSpeed, 8);
  EXPECT_EQ(weapon.Owner, &enemy);
  enemy.Attack();
  EXPECT_EQ(Flying(), 1);
  skill.Kill();
  enemy.Attack();
  EXPECT_EQ(Flying(), 1);
}

TEST_F(EnemyWeapons, RocketsComeDownWhereTheTargetWasOrFollowIt) {
  for (bool follows : {false, true}) {
    SCOPED_TRACE(follows);
    GameUnit& vehicle = Put("PLAYER", {1, 6});
    auto& launcher = Arm<RocketLauncher>("Bullets/TestRocket");
    launcher.Target = vehicle.object;
    launcher.FollowTarget = follows;
    launcher.Shot();
    world.Frames(10);
    // The vehicle jumps 3 units aside while the rocket is under way. One that keeps to its first
    // aim comes down on empty ground and leaves 100; one that follows still takes its 30.
    vehicle.transform.SetPosition({4, 6});
    world.Frames(180);
    EXPECT_EQ(vehicle.CurrentHp(), follows ? 70 : 100);
    EXPECT_EQ(Flying(), 0) << "it bursts in any case";
    // The next round puts its own vehicle at the old place and must find no other there.
    vehicle.object.Destroy();
  }
}

// The bomb falls from 4 straight down to 0 and passes the unit at 2, which must keep its health.
// Only the one at the landing place takes the 30.
TEST_F(EnemyWeapons, BombsHurtOnlyWhoStandsWhereTheyComeDown) {
  world.DefineTemplate("Bullets/TestBomb", R"({ "layer": "ENEMY_BULLET_SKY", "components": {
      "CircleCollider": { "isTrigger": true, "radius": 0.2 }, "Bomb": {} } })");
  GameUnit& below = Put("PLAYER", {0, 0});
  GameUnit& onTheWay = Put("PLAYER", {0, 2});
  auto& dropper = Arm<BombDropper>("Bullets/TestBomb", {0, 4});
  dropper.Height = 4;
  dropper.Positions = {{0, 0}};
  dropper.Shot();
  world.Frames(60);
  EXPECT_EQ(onTheWay.CurrentHp(), 100);
  EXPECT_EQ(below.CurrentHp(), 70);
  EXPECT_EQ(Flying(), 0);
}

// The grenade lands on the near unit. Within radius 1 it deals the full 30, within 3 half of that,
// 15. The unit 2 units aside therefore ends at 85, and the one 4 units behind stays at 100.
TEST_F(EnemyWeapons, GrenadesCountDownAndBurstInRings) {
  world.DefineTemplate("Bullets/TestGrenade", R"({ "layer": "ENEMY_BULLET_SKY", "components": {
      "CircleCollider": { "isTrigger": true, "radius": 0.1, "enabled": false },
      "ExplodeDelayBullet": { "Layers": ["PLAYER"], "countDownTime": 1, "alertTime": 0.5,
                              "DamageRadius": [{ "Radius": 1 }, { "Radius": 3, "DamageRatio": 0.5 }] } } })");
  GameUnit& near = Put("PLAYER", {0, 3});
  // A second collider on the same layer, hung on the near unit, lies in the blast as well. The
  // unit must lose 30 all the same, not 60.
  engine::Object& trailer = world.Create("Trailer", &near.object);
  trailer.SetLayer(near.object.Layer());
  trailer.Add<engine::CircleCollider>().SetTrigger(true);
  GameUnit& aside = Put("PLAYER", {2, 3});
  GameUnit& far = Put("PLAYER", {0, 7});
  Enemy& owner = world.Create("Owner").Add<Enemy>();
  owner.Target = near.object;
  auto& weapon = Arm<ParabolShotWeapon>("Bullets/TestGrenade");
  weapon.Owner = owner;
  weapon.OffSetX = weapon.OffSetY = weapon.OffSetDistanceTarget = 0;
  weapon.Shot();
  world.Frames(60 * 2);
  EXPECT_EQ(near.CurrentHp(), 100) << "it still counts";
  world.Frames(30);
  EXPECT_EQ(near.CurrentHp(), 70) << "once, whatever hangs on it";
  EXPECT_EQ(aside.CurrentHp(), 85);
  EXPECT_EQ(far.CurrentHp(), 100);
}

// Both units are within the radius of 1.5, but the wall at -0.6 stands between the fire and the
// one at -1.2. The other takes three burns of 10 and ends at 70.
TEST_F(EnemyWeapons, BurningGroundHurtsForAWhileButNotBehindWalls) {
  world.DefineTemplate("Flame", "{}");
  GameUnit& inside = Put("PLAYER", {0.5f, 0});
  GameUnit& hidden = Put("PLAYER", {-1.2f, 0});
  engine::Object& wall = world.Create("Wall", nullptr, {-0.6f, 0});
  wall.SetLayer(engine::LayerNumber("OBSTACLE"));
  wall.Add<engine::BoxCollider>().SetSize({0.1f, 3});
  engine::Object& fire = world.Create("Fire");
  // Kept inactive until its fields are filled, so that the zone does not start with its default
  // values.
  fire.SetActive(false);
  auto& zone = fire.Add<AOEEffect>();
  zone.Radius = 1.5f;
  zone.Damage = 10;
  zone.DamageableLayers = {"PLAYER"};
  zone.ObstacleLayers = {"OBSTACLE"};
  zone.EffectPrefabs = {world.Template("Flame")};
  fire.SetActive(true);
  // Becomes empty once the fire's object is gone, which the last check relies on.
  engine::Ref<engine::Object> reference = fire;
  world.Frames(60 * 4);
  EXPECT_EQ(inside.CurrentHp(), 70);
  EXPECT_EQ(hidden.CurrentHp(), 100);
  EXPECT_FALSE(reference) << "it goes out";
}

// The warning puts the mark down before the shot, and after the rockets have burst no mark may be
// left. Three rockets of 30 are fired; the vehicle is sure of one hit, and those that fall around
// it may add more, so the check asks for 70 or less.
TEST_F(EnemyWeapons, RocketsRainOnTheirMarks) {
  world.DefineTemplate("Mark", "{}");
  GameUnit& vehicle = Put("PLAYER", {1, 0});
  Enemy& owner = world.Create("Owner").Add<Enemy>();
  owner.Target = vehicle.object;
  auto& rain = Arm<RocketRain>("Bullets/TestRocket", {0, 3});
  rain.Owner = owner;
  rain.bulletSpeed = 12;
  rain.NumRockets = 3;
  rain.AttackWarningPrefab = world.Template("Mark");
  rain.AttackWarning(true);
  EXPECT_TRUE(world.FindObject("Mark"));
  rain.Shot();
  world.Frames(60 * 2);
  EXPECT_LE(vehicle.CurrentHp(), 70) << "one falls on it, the others around";
  EXPECT_EQ(Flying(), 0);
  EXPECT_FALSE(world.FindObject("Mark"));
}

}  // namespace
}  // namespace ZD
