/*
 * Plays the bosses, enemies and bullets of the bathtub zone in a simulated world and checks what a
 * player would notice: damage taken, colliders on or off, bullets present, ink on the screen. Most
 * tests spawn a template, let time run and compare, so they depend on the templates' settings as
 * well as on the code. RunUntil gives an event a time limit, while Wait lets a fixed time pass
 * where something must hold or stay away.
 */
#include "engine/render/sprite.h"
#include "game/bosses/test_boss.h"
#include "game/bosses/zone_21/boss_21.h"
#include "game/core/pool/spawn.h"
#include "game/enemy/bullets/explosives/time_bullet.h"
#include "game/enemy/bullets/splash_bullets.h"
#include "game/enemy/bullets/tower_z21_bullets.h"

namespace ZD {
namespace {

struct BathtubSea : testing::Test, TestBoss {
  Enemy& Put(const std::string& name, engine::Vec2 place) {
    return Utils::Spawn(*world.Template("Enemies/" + name), place).Need<Enemy>();
  }
  engine::SpriteRenderer& Blot() {
    return *world.Copy(*world.Template("Decor/InkBlots"), {0, 0}, 0).GetInChildren<engine::SpriteRenderer>();
  }
};

TEST_F(BathtubSea, TheBalletChangesItsActWithEachWhoFalls) {
  std::vector<engine::Ref<Boss21>> team;
  for (const float x : {-2.0f, 0.0f, 2.0f})
    team.emplace_back(world.Copy(*world.Template("Bosses/Boss21"), {x, 4}, 0).Need<Boss21>());
  auto& director = world.Create("Director").Add<Boss21Controller>();
  director.bosses = team;
  Wait(1);
  EXPECT_EQ(team[2]->AttackIndex, 3);
  director.ActiveBoss();
  Wait(1);

  // The middle boss falls first, and both survivors must switch their next attack at once, without
  // any time passing in between.
  team[1]->Attackers[0].Parts[0]->TakeDamage(FULL);
  EXPECT_EQ(team[0]->AttackIndex, 4);
  EXPECT_EQ(team[2]->AttackIndex, 5);
  EXPECT_TRUE(team[0]->IsAttacking) << "what it has begun goes on";
  ASSERT_TRUE(RunUntil(world, 20, [this] { return world.FindAll<TimeBullet>().size() >= 6; }));
  EXPECT_FALSE(team[2]->HitCollider2D->IsEnabled());

  // With one boss left, its phase must jump to 3 and its collider return immediately; the bombs of
  // the shared act get 6 seconds to disappear.
  team[0]->Attackers[0].Parts[0]->TakeDamage(FULL);
  EXPECT_EQ(team[2]->CurrentPhase(), 3);
  EXPECT_TRUE(team[2]->HitCollider2D->IsEnabled());
  Wait(6);
  EXPECT_TRUE(world.FindAll<TimeBullet>().empty());
  EXPECT_NE(team[2]->AttackIndex, 5);
}

TEST_F(BathtubSea, AStoppedSwimmerLiesStillWhateverItDid) {
  Make("Bosses/Boss21");
  // Six attacks, each cut off at three moments, make 18 interruptions, so that windup, movement
  // and late stages are all met.
  for (int attack = 0; attack <= 5; ++attack)
    for (const float after : {0.3f, 1.5f, 3.0f}) {
      const auto answers = Ask(attack);
      Wait(after);
      boss->Stop();
      // Taken after Stop, since stopping in mid-jump may itself move the boss back before a wall.
      // The 3 seconds that follow would expose a tween or routine left running.
      const engine::Vec2 place = boss->transform.Position();
      Wait(3);
      EXPECT_EQ(*answers, 1);
      EXPECT_EQ(engine::Vec2(boss->transform.Position()), place) << attack << " after " << after;
      EXPECT_FALSE(boss->attackDone);
      EXPECT_TRUE(CanBeHit(0));
    }
}

TEST_F(BathtubSea, ASwimmerStopsShortOfWallsAndSlamsThreeTimes) {
  const Boss21& swimmer = Make<Boss21>("Bosses/Boss21");
  Perform(4);
  EXPECT_FLOAT_EQ(Hurt(), 3 * swimmer.Attackers[4].Parts[0]->Stats.BulletDamage);
  // The wall's near face is at 10, half a unit before its centre, so a gap of 1.5 ends the way at
  // 8.5 instead of 15.
  engine::Object& wall = world.Create("Wall", nullptr, {10.5f, 0});
  wall.SetLayer(engine::LayerNumber("OBSTACLE"));
  wall.Add<engine::BoxCollider>();
  EXPECT_NEAR(swimmer.ShortOfWalls({5, 0}, {15, 0}, 1.5f).x, 8.5f, 0.05f);
}

TEST_F(BathtubSea, TheStarHasASettingForEachThird) {
  const SkillBoss& star = Make<SkillBoss>("Bosses/MiniBoss21");
  for (const int phase : {2, 3}) {
    BossPart& core = *star.Attackers[0].Parts[0];
    // Each blow takes 0.35 of HP(), slightly over a third, and must move the fight on by exactly
    // one phase.
    core.TakeDamage(core.HP() * 0.35f);
    EXPECT_EQ(star.currentPhase, phase);
  }
}

TEST_F(BathtubSea, InkStaysThickAndThenClears) {
  const engine::SpriteRenderer& blot = Blot();
  Enemy& squid = Put("BeastSquid", {0, 4});
  ASSERT_TRUE(RunUntil(world, 10, [&] { return blot.IsEnabled(); }));
  EXPECT_GT(Hurt(), 0);
  // The squid is removed so that it can't ink the screen again; what remains is the fading of a
  // single blot.
  squid.Despawn();
  Wait(2);
  EXPECT_EQ(blot.color.a, 1);
  EXPECT_TRUE(RunUntil(world, 5, [&] { return !blot.IsEnabled(); }));
}

TEST_F(BathtubSea, AFlowerThrowsPetalsAtWhomItHurts) {
  const engine::SpriteRenderer& blot = Blot();
  // One flower bursts out of reach and one within it; the blot and the damage must agree in both
  // cases. EndWay is called directly, so no flight is involved.
  for (const float away : {4.0f, 1.0f}) {
    Utils::Spawn(*world.Template("Bullets/Enemy/Flower"), {away, 0}).Need<BulletFlower>().EndWay();
    Wait(0.3f);
    EXPECT_EQ(blot.IsEnabled(), away < 2);
    EXPECT_EQ(Hurt() > 0, away < 2);
    EXPECT_TRUE(world.FindAll<Bullet>().empty());
  }
}

TEST_F(BathtubSea, AnOctopusSlapsWhoIsNearAndSinksWhenLeft) {
  // This reference turns false once the octopus is gone, which makes it usable for the final
  // check.
  const engine::LifeRef<Enemy> octopus = Put("BeastOctopus", {0, 1.2f});
  EXPECT_TRUE(RunUntil(world, 3, [this] { return Hurt() > 0; }));
  vehicle.transform.SetPosition({0, -17});
  Wait(3);
  EXPECT_FALSE(octopus);
}

TEST_F(BathtubSea, ASharkBitesOnceALeapAndIsOutOfReachBetween) {
  const Enemy& shark = Put("BeastShark", {0, 4});
  Wait(1);
  const auto leaps = [&] { return shark.HitCollider2D->IsEnabled(); };
  EXPECT_FALSE(leaps());
  ASSERT_TRUE(RunUntil(world, 10, leaps));
  // Waits for the leap to end before counting, so a second bite within the same leap would show up
  // as double damage.
  ASSERT_TRUE(RunUntil(world, 2, [&] { return !leaps(); }));
  EXPECT_FLOAT_EQ(Hurt(), shark.Damage);
}

TEST_F(BathtubSea, ATapFiresFourThatSplitInThree) {
  Put("TowerTap", {0, 5});
  // Four bullets splitting in three make 12 children, which must all exist at the same moment.
  EXPECT_TRUE(RunUntil(world, 5, [this] { return world.FindAll<TowerZ21_BulletChild>().size() == 12; }));
}

TEST_F(BathtubSea, AWhaleScaldsWhoStaysBesideIt) {
  Put("BeastWhale", {0, 1.2f});
  EXPECT_TRUE(RunUntil(world, 60, [this] { return Hurt() > 0; }));
}

}  // namespace
}  // namespace ZD
