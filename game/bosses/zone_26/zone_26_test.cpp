// The rules of the Works' own bosses, of its eggs and of its soot.
#include "engine/render/sprite.h"
#include "game/battle/hazards/soot.h"
#include "game/bosses/test_boss.h"
#include "game/bosses/zone_26/boss_26_skills.h"
#include "game/bosses/zone_26/miniboss_26_skills.h"
#include "game/bosses/zone_26/smoke_pos_mini.h"
#include "game/bosses/zone_26/trung_zombie.h"
#include "game/bosses/zone_26/works_bosses.h"
#include "game/core/pool/spawn.h"
#include "game/enemy/ai/skills/zombie_egg_skill.h"
#include "game/enemy/bullets/poison_bullets.h"
#include "game/enemy/weapons/patterns/single_shot_weapon_curve.h"

namespace ZD {
namespace {

// The constants are the numbers by which Perform picks an attack; SHELLS and CALL belong to the
// Kettle, EGGS and BURSTS to the Clerk.
struct Works : testing::Test, TestBoss {
  static constexpr int SHELLS = 5, CALL = 6, EGGS = 5, BURSTS = 7;

  // Takes the first one found. If there is none, at() throws, and the test fails instead of
  // reading past the end.
  template <class Kind>
  Kind& The() {
    return *world.FindAll<Kind>().at(0);
  }
  template <class Kind>
  Kind& Put(const char* path, engine::Vec2 place) {
    return Utils::Spawn(*world.Template(path), place).Need<Kind>();
  }
  // Looks at active root objects and compares the end of the name, so a longer name in front still
  // matches.
  int Count(const std::string& name) const {
    return static_cast<int>(std::ranges::count_if(
        world.Roots(), [&](const engine::Object* root) { return root->IsActive() && root->Name().ends_with(name); }));
  }
};

TEST_F(Works, TheKettleOpensAfterFourValvesAndThrowsMore) {
  auto& kettle = Make<Miniboss26>("Bosses/Miniboss26");
  auto& skill = The<Skill1_ShotPosition>();
  Perform(SHELLS);
  EXPECT_EQ(world.FindAll<BulletPositionMB26>().size(), skill.numbBullet);
  // Lets the first shells land, so that they are not counted with the second attack.
  Wait(4);
  // The valves fall out of order, because their number matters and not which one it is. The check
  // stands before each fall, so the part is still seen closed with three down.
  for (const int valve : {2, 0, 3, 1}) {
    EXPECT_FALSE(CanBeHit(4) || kettle.skill4Phase2.at(0)->IsActive());
    Fell(valve);
  }
  EXPECT_TRUE(CanBeHit(4) && kettle.skill4Phase2.at(0)->IsActive());
  Perform(SHELLS);
  const auto inTheAir = [&] {
    return std::ranges::count_if(world.FindAll<BulletPositionMB26>(), &BulletPositionMB26::IsRunning);
  };
  EXPECT_EQ(inTheAir(), skill.numbBulletPhase2);
  Fell(4);
  // A mark appears delayWarning after its shell was thrown. Waiting a little longer than that
  // shows that the shells' routines ended too, and not just the shells that were in sight.
  Wait(skill.delayWarning + 0.1f);
  EXPECT_EQ(inTheAir() + Count("Timed"), 0) << "the last burst sweeps all shots away, with their marks";
}

TEST_F(Works, TheKettleCallsNoMoreThanSix) {
  auto& kettle = Make<Miniboss26>("Bosses/Miniboss26");
  Perform(CALL);
  Perform(CALL);
  EXPECT_EQ(kettle.Enlisted(), 6);
  // With six alive the loop makes no round, so the attack ends without its first wait of half a
  // second.
  EXPECT_LT(Perform(CALL), 0.1f);
  The<GroundEnemy>().TakeDamage(FULL);
  // Nobody was enlisted since the death, so the count itself must leave out the dead.
  EXPECT_EQ(kettle.Enlisted(), 5);
}

TEST_F(Works, AValveBlowsForOneCycleAndNotOnceItHasFallen) {
  Make("Bosses/Miniboss26");
  auto& vent = The<SmokePosMini>();
  const engine::Vec3 near = vent.transform.ToWorld(engine::Vec2{0, 1.2f});
  vehicle.transform.SetPosition(near);
  Wait(1);
  vehicle.transform.SetPosition({0, -3});
  // Together with the second before, this ends 0.2 seconds short of the cycle: with a timeAttack
  // of 3, at 2.8. The jet is still there though the vehicle has left. The next wait leads to 3.2,
  // past the end.
  Wait(vent.timeAttack - 1.2f);
  EXPECT_EQ(Count("KettleJet"), 1);
  Wait(0.4f);
  EXPECT_EQ(Count("KettleJet"), 0);
  vehicle.transform.SetPosition(near);
  Wait(0.2f);
  // The new jet is about 0.2 seconds old here, so its disappearance comes from the fall of the
  // part and not from the timer.
  vent.Owner->TakeDamage(FULL);
  Wait(0.2f);
  EXPECT_EQ(Count("KettleJet"), 0);
}

TEST_F(Works, TheClerksArmsFireUntilEachFallsAndThenItsBellIsOpen) {
  auto& clerk = Make<Boss26>("Bosses/Boss26");
  // A copy, because the skill's own entry becomes empty when an arm falls, and the test still has
  // to listen to that gun.
  const auto guns = The<Skill2_ShootRotate>().weapon;
  EXPECT_LT(Perform(BURSTS), 8) << "three shots";
  Fell(0);
  EXPECT_FALSE(CanBeHit(2));
  EXPECT_FALSE(The<Skill2_ShootRotate>().weapon[0]);
  int shots[2] = {};
  for (const int arm : {0, 1}) guns[arm]->OnStartAttack.Add(&vehicle, [&shots, arm](Weapon&) { ++shots[arm]; });
  // Long enough for the remaining arm to fire, so that the zero of the fallen one means something.
  Wait(12);
  EXPECT_EQ(shots[0], 0);
  EXPECT_GT(shots[1], 0);
  Fell(1);
  EXPECT_EQ(clerk.currentPhase, 2);
  EXPECT_TRUE(CanBeHit(2));
  EXPECT_GT(Perform(BURSTS), 12) << "seven";
}

TEST_F(Works, AnEggHatchesOnceAndOnlyTenAreOut) {
  auto& clerk = Make<Boss26>("Bosses/Boss26");
  // Broken before its timeSpawn, so it dies without hatching.
  Put<TrungZombie>("Bosses/Base/ClerkEgg", {2, 1}).TakeDamage(FULL);
  auto& egg = Put<TrungZombie>("Bosses/Base/ClerkEgg", {-2, 1});
  // The egg has cracked by now but is still waiting to let them out. The hit and the call of Die
  // that follow fall into that gap and must not hatch it twice.
  Wait(egg.timeSpawn + 0.2f);
  egg.TakeDamage(FULL);
  egg.Die();
  Wait(1);
  EXPECT_EQ(clerk.Enlisted(), egg.numbZombie) << "none from the one that was broken in time";
  for (int i = 0; i < 3; ++i) Perform(EGGS);
  Wait(6);
  EXPECT_EQ(clerk.Enlisted(), 10);
}

TEST_F(Works, AHiddenEggWaitsUntilItIsBroken) {
  auto& egg = Put<TrungZombie>("Enemies/WaxEgg", {0, 3});
  // Well past the default timeSpawn of 4, which a hidden egg does not use.
  Wait(10);
  EXPECT_TRUE(world.FindAll<GroundEnemy>().empty());
  egg.TakeDamage(FULL);
  // Just over the default timeDelaySpawn of 0.5. There is no Clerk in this world, so the whole
  // numbZombie comes out.
  Wait(0.6f);
  EXPECT_EQ(world.FindAll<GroundEnemy>().size(), egg.numbZombie);
}

TEST_F(Works, ABrooderLetsOutOneClutchForHardHitsAndItsShotEndsWithIt) {
  vehicle.transform.SetPosition({0, -30});
  auto& brooder = Put<GroundEnemy>("Enemies/WaxBrooder", {0, 4});
  auto& skill = The<ZombieEggSkill>();
  Wait(0.2f);
  // A weak hit of 2 lets out nothing. Of the three hits of 5 below, one clutch is expected in
  // total and not one for each.
  brooder.TakeDamage(2);
  Wait(2);
  EXPECT_EQ(Count("WaxBug"), 0);
  for (int hit = 0; hit < 3; ++hit) {
    brooder.TakeDamage(5);
    Wait(1);
  }
  EXPECT_EQ(Count("WaxBug"), skill.numbEgg);
  skill.Play();
  Wait(1);
  EXPECT_TRUE(world.FindAll<Bullet>().empty()) << "it waits for the end of the clutch";
  ASSERT_TRUE(RunUntil(world, 3, [this] { return !world.FindAll<Bullet>().empty(); }));
  brooder.TakeDamage(FULL);
  // The shot must vanish with its brooder within two frames, sooner than it could be expected to
  // fly away.
  world.Frames(2);
  EXPECT_TRUE(world.FindAll<Bullet>().empty());
}

TEST_F(Works, AGaugeFiresOnlyAtWhoStandsInItsBox) {
  vehicle.transform.SetPosition({0, -30});
  Enemy& gauge = Put<Enemy>("Enemies/TowerGauge", {0, 3});
  const auto fires = [this] { return !world.FindAll<Bullet>().empty(); };
  EXPECT_FALSE(RunUntil(world, 5, fires));
  vehicle.transform.SetPosition({0, 0});
  // The vehicle already stands in the box, so the stun alone can keep the gauge from firing. After
  // Resume it has to fire within 2 seconds.
  gauge.Pause();
  EXPECT_FALSE(RunUntil(world, 3, fires)) << "it is stunned";
  gauge.Resume();
  EXPECT_TRUE(RunUntil(world, 2, fires));
}

TEST_F(Works, SootDarkensOnceAtATimeAndThinsOut) {
  // A reference, so each check below reads the colour as it is then.
  const engine::Color& dark = Put<BlackMaskZ26>("Hazards/SootMask", {}).spriteBlackMark->color;
  Put<CloundBullet>("Hazards/Soot", {});
  // Each pair is a wait and the alpha expected after it. The waits add up, so the checks come at
  // 1.7, 2.9, 4.15, 5.65 and 8.65 seconds: dark, still dark, clear, dark again, and clear for
  // good.
  const std::pair<float, float> moments[] = {{1.7f, 1}, {1.2f, 1}, {1.25f, 0}, {1.5f, 1}, {3, 0}};
  for (const auto& [seconds, alpha] : moments) {
    Wait(seconds);
    EXPECT_NEAR(dark.a, alpha, 0.02f) << seconds;
  }
  // The mask may stay, as the name SootMask does not end in Soot.
  EXPECT_EQ(Count("Soot"), 0);
}

}  // namespace
}  // namespace ZD
