// The rules of Drumbeat Jungle's own bosses, and of the rockets that steer themselves.
#include "game/battle/spawners/base_activator.h"
#include "game/bosses/test_boss.h"
#include "game/bosses/zone_17/boss_17.h"
#include "game/bosses/zone_17/boss_17_skills.h"
#include "game/bosses/zone_17/boss_17_weapons.h"
#include "game/bosses/zone_17/miniboss_17_guns.h"
#include "game/core/pool/spawn.h"
#include "game/units/aiming/aiming_controller.h"

namespace ZD {
namespace {

// Notes the values of a shot at the moment it is fired, so the tests can still compare them when
// the bullet has moved on or gone.
struct Jungle : testing::Test, TestBoss {
  struct Shot {
    engine::Vec2 from;
    float angle, damage, reach;
  };
  std::vector<Shot> shots;

  // Adds one more listener with each call, so watching the same gun twice would note its shots
  // double.
  void Watch(Weapon& gun) {
    gun.OnShot.Add(&vehicle, [this](Bullet& shot) {
      shots.push_back({shot.transform.Position(), shot.transform.Angle(), shot.damage, shot.MaxDistance()});
    });
  }
  // Takes the first of its kind; at() throws if the world has none, which fails the test instead
  // of reading past the end.
  template <class Kind>
  Kind& The() {
    return *world.FindAll<Kind>().at(0);
  }
};

// Follows seven attacks: two outside, four in the den, and one outside again. Being inside must
// agree with standing within 0.1 of the start position.
TEST_F(Jungle, TheTigerProwlsBacksIntoItsDenAndBeginsAnewWithTheMinigun) {
  auto& tiger = Make<Boss17>("Bosses/Boss17");
  vehicle.transform.SetPosition({0, -3});
  tiger.GoActive();
  std::vector<int> seen;
  for (int i = 0; i < 7; ++i) {
    ASSERT_TRUE(RunUntil(world, 20, [&] { return tiger.IsAttacking; }));
    seen.push_back(tiger.AttackIndex);
    const bool isInside = i >= 2 && i < 6;
    EXPECT_EQ(tiger.IsInBase(), isInside) << i;
    EXPECT_EQ((engine::Vec2(tiger.transform.Position()) - tiger.startPos).Length() <= 0.1f, isInside) << i;
    ASSERT_TRUE(RunUntil(world, 30, [&] { return !tiger.IsAttacking; }));
  }
  // Either of the attacks 2 and 4 may open the stay in the den, but from then on they must
  // alternate, so the third entry decides which order is expected.
  EXPECT_EQ(seen, seen[2] == 2 ? (std::vector{0, 1, 2, 4, 2, 4, 0}) : (std::vector{0, 1, 4, 2, 4, 2, 0}));
}

// From 4.8 units away the tiger holds its ground. From 1.8 it backs off, but halts at 1.5, short
// of the wall's centre at 2.
TEST_F(Jungle, TheTigerBacksAwayOnlyFromWhoIsNearAndOnlyToAWall) {
  auto& tiger = Make<Boss17>("Bosses/Boss17");
  tiger.transform.SetPosition({0, 0.8f});
  engine::Object& wall = world.Create("Wall", nullptr, {0, 2});
  wall.SetLayer(engine::LayerNumber("OBSTACLE"));
  wall.Add<engine::CircleCollider>();
  vehicle.transform.SetPosition({0, -4});
  Perform(1);
  EXPECT_FLOAT_EQ(tiger.transform.Position().y, 0.8f);
  EXPECT_GT(Hurt(), 0) << "the mark lies as far off as the vehicle";
  vehicle.transform.SetPosition({0, -1});
  Perform(1);
  EXPECT_NEAR(tiger.transform.Position().y, 1.5f, 0.02f);
}

// The reach grows by 0.2 * 3 = 0.6 from shot to shot, so 3.6 becomes 3.6 + 14 * 0.6 = 12 at the
// fifteenth. The last shot has the same reach, which shows the cap.
TEST_F(Jungle, TheGatlingReachesEverFurther) {
  Make("Bosses/Boss17");
  auto& gatling = The<Boss17GlatingGun>();
  gatling.bulletNumb = 30, gatling.bulletInterval = 0.2f, gatling.maxDistanceIncreaseSpeed = 3;
  Watch(*gatling.glatingGun);
  Perform(4);
  ASSERT_EQ(shots.size(), 30u);
  EXPECT_FLOAT_EQ(shots.front().reach, 3.6f);
  EXPECT_NEAR(shots[14].reach, 12, 0.01f);
  EXPECT_EQ(shots.back().reach, shots[14].reach);
}

TEST_F(Jungle, TheMinigunJittersAndSweepsAndBearsOddSettings) {
  Make("Bosses/Boss17");
  auto& minigun = The<Boss17MiniGunSkill>();
  Watch(*minigun.miniGun);
  minigun.attackIndex = {3};
  // The sweep spans 135 to 225 degrees; the tolerance of 12 leaves room for the jitter. Afterwards
  // the aim's offset must be back at 0.
  Perform(0);
  EXPECT_NEAR(std::ranges::min(shots, {}, &Shot::angle).angle, 135, 12);
  EXPECT_NEAR(std::ranges::max(shots, {}, &Shot::angle).angle, 225, 12);
  EXPECT_EQ(minigun.gunAiming->OffsetRotation, 0);
  shots.clear();
  // The 7 must add no shots, and the large minimum angle must not cost any: the count stays that
  // of attack 1 alone.
  minigun.attackIndex = {1, 7};
  minigun.attack1MinRandomAngle = 100;
  Perform(0);
  EXPECT_EQ(std::ssize(shots), minigun.attack1BulletNumb);
}

TEST_F(Jungle, ASalvoChangesTubesIfItCanAndNoStrayCirclesForEver) {
  Make("Bosses/Boss17");
  auto& strays = The<Boss17HomingWeapon>();
  Watch(strays);
  Perform(3);
  // Finds two neighbours fired from the same place, so reaching the end means that no tube fired
  // twice running.
  EXPECT_EQ(std::ranges::adjacent_find(shots, {}, &Shot::from), shots.end());
  // One tube leaves nothing to change to, so the salvo has to repeat it and still finish. With the
  // vehicle destroyed as well, its rockets must be gone after the wait.
  strays.firePos.resize(1);
  vehicle.object.Destroy();
  Perform(3);
  Wait(10);
  EXPECT_TRUE(world.FindAll<Bullet>().empty());
}

TEST_F(Jungle, TheBullfrogsCheeksTakeTurns) {
  Make("Bosses/Miniboss17");
  Watch(The<Miniboss17Skill1>());
  // The sign picks the cheek: the second list fires first and lies at positive x, then the sides
  // swap.
  for (const float side : {1, -1, 1}) {
    shots.clear();
    Perform(0);
    ASSERT_EQ(shots.size(), 3u);
    for (const Shot& shot : shots) EXPECT_GT(shot.from.x * side, 0);
  }
}

TEST_F(Jungle, AClusterCracksIntoARingOrAZigzag) {
  Make("Bosses/Miniboss17");
  vehicle.transform.SetPosition({0, -6});
  auto& pod = The<Miniboss17Skill3>();
  pod.damage = 10;
  float heading = 0;
  pod.OnShot.Add(&vehicle, [&](Bullet& rocket) { heading = rocket.transform.Angle(); });
  for (const bool zigzag : {false, true}) {
    // The other settings keep their defaults: five small rockets, a ring of 360 degrees, and 30 to
    // each side for the zigzag.
    pod.cluster = {.CheckSkillNew = zigzag};
    pod.Shot();
    if (!zigzag) Watch(The<Miniboss17Skill3MiniRocket>());  // the pool hands the same one out again
    shots.clear();
    Wait(6);
    ASSERT_EQ(shots.size(), 5u);
    for (int i = 0; i < 5; ++i) {
      EXPECT_NEAR(shots[i].angle, zigzag ? heading + (i % 2 ? -30 : 30) : 72.0 * i, 0.01f);
      // The damage of 10 is tripled and split among five, so each bears 6.
      EXPECT_FLOAT_EQ(shots[i].damage, 6);
    }
  }
}

// The first path ends 0.5 from the cover and the second 2 away, and the cover loses 1 in all. The
// vehicle loses 2 over both rockets, and nothing may be left behind after either.
TEST_F(Jungle, ARocketOnAPathHurtsVehicleAndCoverAndTakesItsMarkAlong) {
  auto& cover = world.Copy(*world.Template("Props/Jungle/Drum"), {2, 1}).Need<GameUnit>();
  Wait(0.1f);
  for (const float x : {1.5f, 0.f}) {  // beside the vehicle, and through it
    auto& rocket = Utils::Spawn(*world.Template("Bullets/Enemy/WheelRocket"), {x, -4}).Need<Boss24Rocket>();
    rocket.bulletSpeed = 4;
    rocket.ShotRocket({{x, -2}, {x, 1}}, {}, nullptr, 2, 1, Mark(world.Template("Marks/Circle"), {x, 1}));
    Wait(3);
    EXPECT_EQ(LeftBehind(world), "");
  }
  EXPECT_EQ(Hurt(), 2);
  EXPECT_EQ(cover.HP() - cover.CurrentHp(), 1);
}

TEST_F(Jungle, TheMonkeyFetchesItsGunFiresAndIsGone) {
  auto& monkey = *world.Copy(*world.Template("SetPieces/GunMonkey"), {-3.5f, 1.5f}).GetInChildren<Enemy>();
  Wait(1);
  // Raises the parent's start event by hand, in place of whatever would set the monkey off in
  // play.
  monkey.object.Parent()->Need<BaseActivator>().OnStart.Raise();
  EXPECT_TRUE(RunUntil(world, 7, [&] { return Hurt() > 0; }));
  EXPECT_FALSE(monkey.CanBeAttacked);
  EXPECT_TRUE(RunUntil(world, 8, [&] { return !monkey.object.IsActive(); }));
  // It must end at the x where it was placed, so it has gone back to where it came from.
  EXPECT_NEAR(monkey.transform.Position().x, -3.5f, 0.01f);
}

}  // namespace
}  // namespace ZD
