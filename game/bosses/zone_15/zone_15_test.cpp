/*
 * Plays the zone's ship and fort, and some enemies and hazards, in a simulated world and checks
 * what happens there over time. Most tests build on Quay: they make a boss from its template, fell
 * its part groups by number, let time run, and look at which parts can be hit and what has been
 * fired. Delays are tested from both sides, once shortly before the event and once after it.
 */
#include "engine/input/pointer.h"
#include "engine/render/mesh.h"
#include "engine/render/sprite.h"
#include "game/battle/decor/view_cone.h"
#include "game/battle/test_drive.h"
#include "game/bosses/all_at_once_boss.h"
#include "game/bosses/test_boss.h"
#include "game/bosses/zone_15/boss_15_detect_zone.h"
#include "game/bosses/zone_15/boss_15_guns.h"
#include "game/bosses/zone_15/boss_15_troops.h"
#include "game/bosses/zone_15/boss_15_weapons.h"
#include "game/bosses/zone_15/mini_boss_15_crew.h"
#include "game/bosses/zone_15/mini_boss_15_guns.h"
#include "game/bosses/zone_15/miniboss_15.h"
#include "game/bosses/zone_15/nuke_bomb_boss_15.h"
#include "game/core/pool/spawn.h"
#include "game/data/tables/game_multiplier.h"
#include "game/data/tables/unit_stat_tables.h"
#include "game/enemy/ai/skills/tower_square_attack_skill.h"
#include "game/enemy/bullets/bouncing_bullet_new.h"
#include "game/enemy/zones/smoke_blind.h"
#include "game/profile/test_player.h"

namespace ZD {
namespace {

struct Quay : testing::Test, TestBoss {
  // The numbers are the indices of the part groups in each boss, so the order must match the
  // templates.
  enum EShipGroup { SAILORS, HULL, GRAPESHOT, SMOKE };
  enum EFortGroup { BAZOOKA, MACHINE_GUN, FLAME, ROCKETS, BOMB };

  template <class T>
  T& Find() {
    // The result is dereferenced at once, so a boss that carries such a component must have been
    // made first.
    return *boss->object.GetInChildren<T>(true);
  }
};

TEST_F(Quay, TheShipOpensAndHaulsInItsLaddersWhenItsSailorsAreOverboard) {
  auto& ship = Make<Miniboss15>("Bosses/Miniboss15");
  const engine::Box patrol = ship.PatrolBox;
  EXPECT_FALSE(CanBeHit(HULL));
  Fell(SAILORS);
  EXPECT_TRUE(CanBeHit(HULL));
  EXPECT_FLOAT_EQ(ship.PatrolBox.max.y, patrol.max.y - ship.OffsetBossPhase2MoveDown);
  // The two waits lie around timeWaitOpenDoor: nobody is out after 0.9 seconds, and the captain is
  // there by 1.2.
  Wait(0.9f);
  EXPECT_FALSE(ship.LastEnemy->IsActive());
  Wait(0.3f);
  EXPECT_TRUE(ship.LastEnemy->IsActive());
  // Passes when the piece is gone as well as when it is merely switched off.
  EXPECT_FALSE(world.FindObject("Piece1") && world.FindObject("Piece1")->IsActive());
  // The second phase is left with nothing but the felled sailors' group, so no attack remains to
  // choose from.
  ship.phase2AttackSkillIndex = {SAILORS};
  EXPECT_EQ(Perform(), 0) << "with nobody to draw it answers at once";
  Fell(HULL);
  ExpectCleanEnd();
}

TEST_F(Quay, ASailorClimbsWarnsAndFiresAndHisGrapeshotBurstsWhereTheVehicleStood) {
  Make("Bosses/Miniboss15");
  auto& gun = Find<MiniBoss15MainEnemySkill1>();
  int shots = 0;
  gun.OnShot.Add(&gun, [&](Bullet&) { ++shots; });
  gun.Shot();
  // Climbing, a breath of half a second and the warning must all pass without a shot. With one
  // second each for the climb and the effect that makes 3.2 seconds, the margin of 0.1 included.
  Wait(gun.climbing.timeMove + 0.5f + 1.6f * gun.TimeWaitShotFx + 0.1f);
  EXPECT_EQ(shots, 0);
  Wait(gun.TimeShot + 0.5f);
  EXPECT_EQ(shots, gun.QuantityBullet);

  auto& grape = *gun.object.Parent()->GetInChildren<MiniBoss15MainEnemySkill2>(true);
  std::vector<engine::Vec2> splinters;
  grape.Get<MiniBoss15MiniBullet>()->OnShot.Add(&gun, [&](Bullet& one) { splinters.push_back(one.StartPos()); });
  // A single shot, so that all the splinters counted below come from one burst.
  grape.QuantityBullet = 1;
  // The vehicle jumps 5 units away from the origin the moment the shot leaves. Splinters that
  // still start within 1.1 of the origin prove that the shot ended where its target had stood, and
  // did not follow it.
  grape.OnShot.Add(&gun, [&](Bullet&) { vehicle.transform.SetPosition({4, -3}); });
  grape.Shot();
  Wait(5);
  // An assertion that ends the test, because the next line reads the first splinter.
  ASSERT_EQ(splinters.size(), 5);
  EXPECT_LT(splinters[0].Length(), 1.1f);
}

TEST_F(Quay, SmokeBlindsUntilItLiftsAlsoWhenTheVehicleStays) {
  engine::Object& veil = world.Create("Veil");
  auto& blind = veil.Add<BlindController>();
  blind.spriteBlackMark = veil.Add<engine::SpriteRenderer>();
  blind.SmokeChase = world.Template("Effects/ClingingSmoke");
  // The reference is bound to the veil's own alpha while this line sets it to 0, so later reads
  // see its current value.
  const float& alpha = blind.spriteBlackMark->color.a = 0;
  // The second smoke lasts 0.2 seconds, less than the 0.7 the veil is given to close. It must
  // darken fully all the same and lift afterwards.
  for (const float seconds : {2.0f, 0.2f}) {
    SmokeBlindController::Spawn(*world.Template("Hazards/Smoke"), {0.5f, 0}, seconds);
    EXPECT_TRUE(RunUntil(world, 0.7f, [&] { return alpha == 1; })) << "the veil always closes first";
    Wait(seconds + 0.5f);
    EXPECT_EQ(alpha, 0);
    EXPECT_EQ(LeftBehind(world), "");
  }
}

TEST_F(Quay, TheFortsGunsTakeTurnsInTheLightAndTheOthersWakeAsTheFirstFalls) {
  Make("Bosses/Boss15");
  auto& bazooka = Find<Boss15BazokaAttacSkill>();
  auto& machineGun = Find<BossZone15MachineGunAttackSkill>();
  // Far from the porch used below: two orders to attack and three seconds must bring neither an
  // attack nor a bullet.
  vehicle.transform.SetPosition({12, 0});
  Wait(0.1f);
  for (int i = 0; i < 2; ++i) Perform();
  EXPECT_FALSE(RunUntil(world, 3, [&] { return bazooka.attacking || machineGun.attacking; }));
  EXPECT_EQ(world.FindAll<Bullet>().size(), 0);

  const engine::Vec3 porch = Find<FlameGunBoss15>().detectZone->transform.Position();
  // Puts the vehicle back and yields false through the comma, so as a condition for RunUntil it
  // never ends the run early.
  const auto stay = [&] { return vehicle.transform.SetPosition(porch), false; };  // soldiers jostle it
  int shelling = 0, spraying = 0;
  // The condition counts the frames in which each gun attacks and would end the run as soon as
  // both do. Expecting false therefore means that they never overlapped in 12 seconds.
  EXPECT_FALSE(RunUntil(world, 12, [&] {
    stay();
    shelling += bazooka.attacking;
    spraying += machineGun.attacking;
    return bazooka.attacking && machineGun.attacking;
  }));
  // Without this the check above would also pass if one gun had stayed silent. The smaller count
  // must exceed 60 frames.
  EXPECT_GT(std::min(shelling, spraying), 60);
  EXPECT_FALSE(CanBeHit(FLAME));
  Fell(BAZOOKA);
  EXPECT_TRUE(CanBeHit(FLAME));
  // The full 12 seconds run with the vehicle held on the porch, time for rockets to appear and for
  // the flame gun to reach its top turning speed.
  RunUntil(world, 12, stay);
  EXPECT_FALSE(world.FindAll<RocketBoss15>().empty());
  EXPECT_GE(Find<FlameGunBoss15>().currentRotateSpeed, Find<FlameGunBoss15>().maxRotateSpeed);
}

TEST_F(Quay, TheFerryFetchesANewCrewAndTheThirdGunSetsTheBombOff) {
  Make("Bosses/Boss15");
  auto& troops = Find<SpawnSkillBoss15>();
  Perform();
  // Two rounds, to show that the ferry returns for another crew after the first has fallen and
  // does not stop at one.
  for (int crew = 0; crew < 2; ++crew) {
    ASSERT_TRUE(RunUntil(world, 10, [&] { return troops.carrier->carrierState == CarrierState::Out; }));
    EXPECT_EQ(troops.currentEnemyCarrier, 3);
    FellBroughtForth();
    EXPECT_EQ(troops.carrier->carrierState, CarrierState::MovingIn);
  }
  auto& bomb = Find<NukeBombBoss15>();
  for (const int group : {BAZOOKA, MACHINE_GUN, FLAME}) Fell(group);
  EXPECT_TRUE(CanBeHit(BOMB));
  // The bomb must still be unarmed a tenth of a second before its warning ends. After that it has
  // 12 seconds to come within 1 unit of the origin.
  Wait(bomb.warningTime - 0.1f);
  EXPECT_FALSE(bomb.active);
  EXPECT_TRUE(RunUntil(world, 12, [&] { return bomb.transform.Position().Length() < 1; }));
}

TEST(FortBomb, StrikesTheVehicleOnceAndLeavesTheBar) {
  TestPlayer profile;
  engine::World& world = profile.world;
  auto& drive = world.Create("Drive").Add<TestDrive>();
  auto& fort = world.Copy(*world.Template("Bosses/Boss15"), {0, 30}).Need<Boss15>();
  world.Frames(2);
  auto& bomb = *fort.object.GetInChildren<NukeBombBoss15>(true);
  bomb.Init({.BulletDamage = 1}, {});
  bomb.part->SetCanHit(true);
  // Both values are taken before the strike. The bar is expected to lose exactly what the bomb's
  // own part still held.
  const float whole = drive.Tank().CurrentHp(), barWithout = fort.BossCurrentHp() - bomb.part->CurrentHp();
  // The bomb is set right onto the tank and Play is never called, so the touch alone is tested,
  // without warning or chase.
  bomb.transform.SetPosition(drive.Tank().transform.Position());
  // Ten frames of overlap with a damage of 1 must cost the tank 1 in total, which shows that the
  // strike is not repeated.
  world.Frames(10);
  EXPECT_FLOAT_EQ(drive.Tank().CurrentHp(), whole - 1);
  EXPECT_FALSE(bomb.part->IsAlive());
  EXPECT_FLOAT_EQ(fort.BossCurrentHp(), barWithout);
}

TEST_F(Quay, TheHopperFansOutOnTheSideOfTheVehicle) {
  auto& skill = *Utils::Spawn(*world.Template("Enemies/TowerHopper"), {3, 1}).GetInChildren<TowerSquareAttackSkill>();
  ASSERT_TRUE(RunUntil(world, 3, [&] { return world.FindAll<BouncingBulletNew>().size() == 3; }));
  std::vector<float> angles;
  for (const auto* ball : world.FindAll<BouncingBulletNew>()) {
    angles.push_back(std::round(engine::Angle360(engine::AngleOf(ball->dirToFire))));
    // The last entry is the sum of three hops, each 1.5 times as long as the one before: 4.75
    // times the first, or 9.5 for a first hop of 2.
    EXPECT_FLOAT_EQ(ball->bounceDistances.back(), skill.hops.bouncingDistance * (1 + 1.5f + 2.25f));
  }
  // Sorted so that the order in which the balls are found does not matter. The fan is centred on
  // 180 degrees, straight left, with 45 to either side.
  std::ranges::sort(angles);
  EXPECT_EQ(angles, (std::vector<float>{135, 180, 225}));
}

TEST_F(Quay, AViewConeFollowsThePointerAndEndsAtWalls) {
  auto& view = world.Copy(*world.Template("Testers/ViewCone"), {-3, 0}, 90).Need<CheckAimForward>();
  const auto seesVehicle = [&] {
    return std::ranges::count(view.visiblePlayer, &vehicle.object, &engine::Ref<engine::Object>::Get) > 0;
  };
  view.FindVisiblePlayer();
  EXPECT_FALSE(seesVehicle());
  // Seen from the cone at -3 the origin lies straight to the right. Pressing there must turn the
  // view onto the vehicle, which it did not see before.
  engine::Pointers::Current().Press(0, engine::Camera::Main()->WorldToScreen({0, 0}));
  world.Frames(3);
  EXPECT_TRUE(seesVehicle());
  // Halfway between the cone and the origin, so it cuts the middle of the view and leaves the
  // edges open.
  engine::Object& wall = world.Create("Wall", nullptr, {-1.5f, 0});
  wall.SetLayer(engine::LayerNumber("OBSTACLE"));
  wall.Add<engine::CircleCollider>();
  world.Frames(1);
  EXPECT_FALSE(seesVehicle());
  const auto& points = view.Get<engine::MeshRenderer>()->points;
  // The count is asserted before points are read by index. Of points 1 to 121 the first lies on
  // the edge, at the full range of 5, and 61 is the middle one, which must stop short of the
  // wall's centre at 1.5.
  ASSERT_EQ(points.size(), 122);
  EXPECT_NEAR(points[1].at.Length(), 5, 0.01f);
  EXPECT_LT(points[61].at.Length(), 1.5f);
}

}  // namespace
}  // namespace ZD
