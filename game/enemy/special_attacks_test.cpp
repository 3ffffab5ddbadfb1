// The rules of rings, boss guns, steered rockets, blasts and contact zones.
#include <gtest/gtest.h>

#include "game/core/pool/spawn.h"
#include "game/core/utils/bounding_rectange.h"
#include "game/data/tables/game_multiplier.h"
#include "game/data/tables/unit_stat_tables.h"
#include "game/enemy/bullets/explosives/fire_pattern_bullet.h"
#include "game/enemy/bullets/explosives/hidden_explosion_bullet.h"
#include "game/enemy/bullets/rockets/rocket_collab_soldier.h"
#include "game/enemy/test_armoury.h"
#include "game/enemy/weapons/boss_gun_controller.h"
#include "game/enemy/weapons/firework_action.h"
#include "game/enemy/weapons/launchers/rocket_launcher.h"
#include "game/enemy/weapons/patterns/bazooka_v2_static.h"
#include "game/enemy/weapons/patterns/shot_circle_weapon.h"
#include "game/enemy/zones/contact_zones.h"
#include "game/vehicle/bullets/base_bullet.h"

namespace ZD {
namespace {

using engine::Vec2;

// Each test gets a fresh fixture with its own world, vehicle and owner. Place spawns a template
// directly, without a weapon or launcher.
struct SpecialAttacks : testing::Test, TestArmoury {
  engine::Object& Place(const char* path, Vec2 place = {}) { return Utils::Spawn(*world.Template(path), place); }
};

TEST_F(SpecialAttacks, ARingLetsGoOfABulletThatHasHit) {
  auto& ride = Use<ShotCircleWeapon>("SwingRide");
  // Without the swing the balls keep their distance, so the check for 2.5 from the middle holds at
  // any moment.
  ride.maxRotateAngle = 0;
  vehicle.transform.SetPosition({1.5f, 0});
  ride.Shot();
  Wait(1.1f);
  EXPECT_EQ(Lost(), 10);
  ASSERT_EQ(Flying(), 5u);
  for (Bullet* ball : world.FindAll<Bullet>()) EXPECT_NEAR(ball->transform.Position().Length(), 2.5f, 0.05f);
  // This ball may be the pooled object of the one that has just hit. If the ring still held on to
  // it, the ring would move it or take it away at its end; it must stay at (0, 5) and be the only
  // one left.
  const engine::LifeRef<Bullet> reused = Put<Bullet>("Ball", {0, 5});
  Wait(4.2f);
  ASSERT_TRUE(reused);
  EXPECT_EQ(Vec2(reused->transform.Position()), Vec2(0, 5));
  EXPECT_EQ(Flying(), 1u);
}

TEST_F(SpecialAttacks, TheSecondRingRestsBeforeItTurns) {
  auto& top = Use<ShotCircleWeapon2>("SpinningTop");
  top.Shot();
  // The rest is checked as exactly 0 at 2.4 seconds. By 3.75 seconds the base has made about half
  // a turn, with 15 degrees of room for the frames.
  Wait(2.4f);
  EXPECT_EQ(top.rotateBase->transform.Angle(), 0);
  Wait(1.35f);
  EXPECT_NEAR(top.rotateBase->transform.Angle(), 180, 15);
}

TEST_F(SpecialAttacks, ABossGunFiresFromItsHeadWithoutAFlash) {
  auto& gun = Fresh<Boss13GunController>();
  gun.effectGun = world.Template("Blasts/Muzzle");
  gun.HeadWeapon = world.Create("Head", nullptr, {3, 0});
  gun.CheckHeadWeapon = true;
  gun.useParentRotation = false;
  gun.angle = 30;
  // The gun's own 90 degrees must not count, as useParentRotation is off. The angle of 30 alone
  // gives 330, which is -30 brought into the full circle. The head at x = 3 shows where the bullet
  // starts.
  gun.transform.SetAngle(90);
  gun.Shot();
  EXPECT_EQ(angles, std::vector<float>{330});
  EXPECT_NEAR(world.FindAll<Bullet>().at(0)->transform.Position().x, 3, 0.1f);
  // A muzzle effect is set, yet no child appears on the gun: firing from the head leaves the flash
  // out.
  EXPECT_TRUE(gun.object.Children().empty());
}

TEST_F(SpecialAttacks, ABazookaShellWithoutRangeEndsWithItsWay) {
  auto& tube = Use<BazookaV2Static>("FixedTube");
  // A range of 0 means no limit, so the shell ends only with its way, between 3 and 3.5 seconds.
  tube.MaxDistance = 0;
  tube.transform.SetAngle(90);
  tube.Shot();
  Wait(3);
  EXPECT_EQ(Flying(), 1u);
  Wait(0.5f);
  EXPECT_EQ(Flying(), 0u);
}

TEST_F(SpecialAttacks, ABazookaShellEndsAtItsRange) {
  auto& tube = Use<BazookaV2Static>("FixedTube");
  tube.MaxDistance = 8;
  tube.transform.SetAngle(90);
  tube.Shot();
  const Bullet& shell = *world.FindAll<Bullet>().at(0);
  ASSERT_TRUE(RunUntil(world, 4, [&] { return shell.IsOver(); }));
  // The distance is measured from the shell's own start. The 0.3 leaves room for the last frame's
  // step past the range.
  EXPECT_NEAR((shell.transform.Position() - shell.StartPos()).Length(), 8, 0.3f);
}

TEST_F(SpecialAttacks, EveryKindOfRocketComesRoundInEachLife) {
  for (const std::string name : {"SteeringRocket", "PodRocket", "BoostedRocket", "CruiseRocket", "MiniTorpedo"}) {
    auto& launcher = Fresh<RocketLauncher>(("Bullets/Enemy/" + name).c_str());
    launcher.Target = vehicle.object;
    launcher.bulletSpeed = 4;
    // The second shot can reuse the first rocket from the pool. With the vehicle now on the other
    // side, a heading or target kept from the first life would miss.
    for (const float x : {3.0f, -3.0f}) {
      vehicle.transform.SetPosition({x, 5});
      const float before = Lost();
      launcher.Shot();
      EXPECT_TRUE(RunUntil(world, 4, [&] { return Flying() == 0; })) << name;
      // Lost counts on through the test, so each shot is measured against the value before it.
      EXPECT_EQ(Lost() - before, 10) << name;
    }
  }
}

TEST_F(SpecialAttacks, AHoundRocketFindsItsTargetAnewInEachLife) {
  auto& tube = Use<Weapon>("HoundTube");
  for (const float x : {3.0f, -3.0f}) {
    vehicle.transform.SetPosition({x, 3});
    tube.Shot();
    EXPECT_TRUE(RunUntil(world, 4, [&] { return Flying() == 0; }));
  }
  // Two shots with 10 each: both lives have hit.
  EXPECT_EQ(Lost(), 20);
}

TEST_F(SpecialAttacks, APointRocketWaitsAndThenGoesForItsPoint) {
  auto& rocket = Put<RocketToTargetPos>("PointRocket");
  rocket.targetPos = {4, 2};
  rocket.bulletSpeed = 2;
  // The vehicle is handed over as well, but the rocket must end at targetPos. Just before the
  // first second is over it has not yet moved.
  rocket.WaitFirst(&vehicle.object, 1, 1, 2, 4);
  Wait(0.95f);
  EXPECT_NEAR(rocket.transform.Position().x, 0, 1e-4f);
  ASSERT_TRUE(RunUntil(world, 5, [&] { return rocket.IsOver(); }));
  EXPECT_LT((rocket.transform.Position() - Vec2(4, 2)).Length(), 0.15f);
}

TEST_F(SpecialAttacks, ASquibSharesItsDamageAmongItsPieces) {
  auto& squib = Fresh<RocketLauncher>("Bullets/Enemy/Squib").Spawn<RocketCollabSoldier>({0, -4});
  // Until it is set up the squib stays where it was spawned, which the check after one second
  // shows.
  Wait(1);
  EXPECT_EQ(Vec2(squib.transform.Position()), Vec2(0, -4));
  squib.SetUpRotate(0.3f, 3, {.NumOfBreak = 4});
  squib.PhaseChase2();
  // With a NumOfBreak of 4, five bullets are in the air at one moment, and each must still name
  // the owner as its shooter.
  ASSERT_TRUE(RunUntil(world, 4, [&] { return Flying() == 5; }));
  for (Bullet* piece : world.FindAll<Bullet>()) EXPECT_EQ(piece->Shooter(), &owner);
  EXPECT_TRUE(RunUntil(world, 30, [&] { return LeftBehind(world).empty(); }));
  // All pieces together cost 10, so breaking up does not multiply the damage.
  EXPECT_EQ(Lost(), 10);
}

TEST_F(SpecialAttacks, ASquibsBlastReachesOnlyItsRadius) {
  // The far case comes first because Lost is a running total: it must still be 0 before the near
  // blast brings it to 10.
  for (const auto& [away, lost] : {std::pair{2.0f, 0.0f}, {1.2f, 10.0f}}) {
    auto& squib = Fresh<RocketLauncher>("Bullets/Enemy/Squib").Spawn<RocketCollabSoldier>({away, 9});
    squib.SetUpRotate(0.3f, 3, {.Layers = engine::LayerMask{"PLAYER"}});
    squib.TakeDameBullet();
    EXPECT_EQ(Lost(), lost);
  }
}

TEST_F(SpecialAttacks, FireShapesBurnWhereTheirLauncherChose) {
  struct Case {
    int choice;
    Vec2 place;
    bool burns;
  };
  // Each row is a choice, a place for the vehicle and whether it burns there. Choices 1 and 2 are
  // told apart by places that only one of them reaches: the diagonal (1.8, -1.8) burns with 1,
  // while (2.2, 0) burns with 2 and not with 1.
  for (const auto& [choice, place, burns] : {Case{1, {1.8f, -1.8f}, true},
                                             {1, {2.2f, 0}, false},
                                             {2, {2.2f, 0}, true},
                                             {2, {1.8f, 1.8f}, false},
                                             {4, {0, -2.2f}, true},
                                             {3, {1.9f, 1.1f}, true}}) {
    vehicle.transform.SetPosition(place);
    const float before = Lost();
    auto& pot = Put<ExplosionFireShapeQuorrCustom>("FirePot");
    pot.Setup(choice, 0, 0.1f);
    pot.EndWay();
    Wait(0.5f);
    // Only whether it burns is compared, not how much. The shell must be gone each time, so that
    // the next row starts with an empty field.
    EXPECT_EQ(Lost() > before, burns) << choice;
    EXPECT_EQ(Flying(), 0u);
  }
  vehicle.transform.SetPosition({-3.2f, 0});
  const float before = Lost();
  Put<ExplosionFireShape>("LongPlusShell").EndWay();
  Wait(1.2f);
  EXPECT_EQ(Lost() - before, 1) << "the last row strikes, too";
}

TEST_F(SpecialAttacks, ABuriedChargeSparesTheVehicleByItsRatio) {
  auto& soldier = Place("Enemies/TowerEcho", {1, 9}).Need<Enemy>();
  auto& charge = Put<HiddenExplosionBullet>("BuriedCharge", {0, 9});
  charge.layerMask = engine::LayerMask{"PLAYER", "ENEMY"};
  charge.playerDamageRatio = 0.5f;
  charge.Shot();
  // Nothing happens up to 1.1 seconds, and by 1.3 the charge has gone off. The soldier takes the
  // full 15 and the vehicle 15 * 0.5 = 7.5.
  Wait(1.1f);
  EXPECT_EQ(Lost(), 0);
  Wait(0.2f);
  EXPECT_EQ(Lost(), 7.5f);
  EXPECT_EQ(soldier.HP() - soldier.CurrentHp(), 15);
  EXPECT_FALSE(charge.IsRunning());
}

TEST_F(SpecialAttacks, AnEchoTowerAnswersEachBulletOnceAndBurstsInRings) {
  vehicle.transform.SetPosition({0, -4});
  Utils::Despawn(Place("Bullet/Player/TurretBullet", {9, 9}));  // the first is older than the tower, the second not
  auto& tower = Place("Enemies/TowerEcho").Need<Enemy>();
  Wait(0.5f);
  for (const float y : {-2.0f, -3.0f}) Place("Bullet/Player/TurretBullet", {0, y}).Need<BaseBullet>().Init(50, 8);
  Wait(2);
  // The wait leaves time for more answers than one to a bullet; the total of 10 shows that none
  // came.
  EXPECT_EQ(Lost(), 10);
  vehicle.transform.SetPosition({2, 0});
  // Damage of its full health fells the tower. Its burst costs the vehicle, now 2 away, another 5.
  tower.TakeDamage(tower.HP());
  EXPECT_FLOAT_EQ(Lost(), 15);
}

TEST_F(SpecialAttacks, ZonesHurtByTheirOwnRules) {
  owner.stats = engine::Asset<EnemyStats>("enemies/digger_gravel");
  owner.Damage = 4;
  // The expected losses follow each zone's own rule: 10 for the wire, five times the owner's
  // Damage of 4 for the embers and 45 for the drill.
  for (const auto& [path, lost] :
       {std::pair{"Zones/LiveWire", 10.0f}, {"Zones/Embers", 5 * 4}, {"Zones/Drill", 3 * 15}}) {
    engine::Object& zone = Place(path);
    zone.Need<BossKillZone>().Owner = owner;
    for (int life = 0; life < 2; ++life) {
      // The zone is moved while it is off, so that each life begins with an activation at its new
      // place.
      zone.SetActive(false);
      zone.transform.SetPosition({0, 9});
      zone.SetActive(true);
      const float before = Lost();
      Wait(2.8f);
      // The first life must match exactly. The second may differ by a third, for the embers by
      // about 6.7 of 20.
      EXPECT_NEAR(Lost() - before, lost, life ? lost / 3 : 0) << path;  // their clocks run on
    }
    // Switched off, this zone adds nothing to what the next one is measured by.
    zone.SetActive(false);
  }
}

TEST_F(SpecialAttacks, AScytheCutsOnlyOutsideItsHood) {
  GameMultiplier::Setup({.Damage = 2});
  auto& blade = *Place("Hazards/Scythe", {0, 10.5f}).GetInChildren<BladeTakeDamage>();
  Wait(0.1f);
  // At the start the blade is inside its hood and both of its colliders are off, so it can neither
  // cut nor block.
  EXPECT_FALSE(blade.thisCollider->IsEnabled() || blade.thisColliderBlock->IsEnabled());
  ASSERT_TRUE(RunUntil(world, 2, [&] { return Lost() > 0; }));
  // The battle's multiplier of 2 is part of this loss. It is disposed of below because it is not
  // held by the fixture.
  EXPECT_EQ(Lost(), 20);
  GameMultiplier::Dispose();
}

TEST_F(SpecialAttacks, AScytheKeepsToTheGroundThatItClaims) {
  engine::Object& scythe = Place("Hazards/Scythe");
  const auto& ground = scythe.Need<BoundingRectange>();
  // The ground is read once, before the scythe moves. In each of the 300 frames the blade's whole
  // box must lie within it, not just its middle.
  const engine::Vec2 low = ground.BottomLeftCorner(), high = ground.TopRightCorner();
  for (int frame = 0; frame < 300; ++frame) {
    world.Frames(1);
    const engine::Box blade = scythe.GetInChildren<BladeTakeDamage>()->thisCollider->Bounds();
    ASSERT_TRUE(blade.min.x >= low.x && blade.min.y >= low.y && blade.max.x <= high.x && blade.max.y <= high.y);
  }
}

engine::Routine Count(int* shots) {
  // The count rises after each wait, so it reaches 3 after about 0.3 seconds. The pointer must
  // stay valid that long; the test's wait of one second sees to it.
  for (; *shots < 3; ++*shots) co_await engine::Seconds(0.1f);
}

TEST_F(SpecialAttacks, AHostedSalvoRunsToItsEndAndLeavesNoObject) {
  int shots = 0;
  const size_t before = world.Roots().size();
  FireworkAction::Host(Count(&shots));
  Wait(1);
  EXPECT_EQ(shots, 3);
  // Whatever object hosts the routine must be gone once it has ended, so the number of roots is
  // the same as before.
  EXPECT_EQ(world.Roots().size(), before);
}

}  // namespace
}  // namespace ZD
