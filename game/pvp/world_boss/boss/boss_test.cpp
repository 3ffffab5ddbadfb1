// The world boss by itself, on an open field.
#include <gtest/gtest.h>

#include <set>

#include "engine/render/sprite.h"
#include "game/enemy/bullets/bullet.h"
#include "game/enemy/test_leftovers.h"
#include "game/pvp/world_boss/boss/sky_rocket_part_wb1.h"
#include "game/pvp/world_boss/boss/world_boss.h"
#include "game/pvp/world_boss/boss/world_boss_hp_part.h"
#include "game/pvp/world_boss/boss/world_boss_spawn_skill.h"
#include "game/pvp/world_boss/boss/world_boss_weapon_skills.h"
#include "game/pvp/world_boss/boss/world_boss_weapons.h"
#include "game/units/test_field.h"

namespace ZD {
namespace {

struct Backlog : testing::Test, TestField {
  static constexpr float FULL = 1'000'000;
  WorldBoss1& boss = world.Copy(*world.Template("WorldBoss/Backlog"), {0, 9}).Need<WorldBoss1>();
  WorldBossHpPart& foot = *boss.HpPart.at(0);

  Backlog() : TestField(FULL) { world.Frames(3); }
  void Wait(float seconds) { world.Frames(static_cast<int>(seconds * 60)); }
  float Hurt() const { return FULL - vehicle.CurrentHp(); }
  template <class T>
  T& At(const char* path) {
    return boss.object.Child(path)->Need<T>();
  }
  float SecondsUntilDone() {
    int frames = 0;
    for (boss.SetAttackDone(false); !boss.AttackDone() && frames < 60 * 60; ++frames) world.Frames(1);
    return static_cast<float>(frames) / 60;
  }
  void Shoot(float seconds) {
    for (float passed = 0; passed < seconds && foot.CanHit(); passed += 0.25f) {
      foot.TakeDamage(500);
      Wait(0.25f);
    }
  }
};

TEST_F(Backlog, EachTurnEndsAndIsNeverTheSameTwice) {
  std::set<int> seen;
  for (int turn = 0, last = -1; turn < 14; ++turn) {
    int answers = 0;
    boss.Attack([&answers] { ++answers; });
    EXPECT_NE(boss.AttackIndex, last);
    seen.insert(last = boss.AttackIndex);
    ASSERT_TRUE(RunUntil(world, 30, [&] { return answers == 1; })) << "group " << last;
  }
  EXPECT_EQ(seen.size(), boss.RandomAttackPart.size());
  EXPECT_GT(Hurt(), 0);
  EXPECT_LT(At<WBRandomSkill>("Key").Interval(), At<WBRandomSkill>("Key").startInterval);
  EXPECT_EQ(At<WorldBossSpawnSkill>("LeftNest").EnemyCount(), At<WorldBossSpawnSkill>("LeftNest").maxEnemyInMap);

  boss.RandomAttackPart = {boss.AttackIndex};
  boss.SelectSkill();
  EXPECT_EQ(boss.AttackIndex, boss.RandomAttackPart[0]);
}

TEST_F(Backlog, AFootClosesUnderSteadyFireAndRecoversWithout) {
  float scored = 0;
  boss.OnTakeDamage.Add(&vehicle, [&](float damage, GameUnit&) { scored += damage; });
  const float hp = boss.BossCurrentHp();
  Shoot(4);
  EXPECT_EQ(scored, 16 * 500);
  EXPECT_TRUE(foot.IsAlive() && boss.BossCurrentHp() == hp);
  EXPECT_NEAR(foot.cooldownBar->redBar->Size().x, 0.6, 0.02);
  Wait(10);  // three more of draining, and as long to fill
  EXPECT_TRUE(foot.cooldownBar->greenBar->object.IsActive() && foot.cooldownBar->greenBar->Size().x == 1);

  vehicle.transform.SetPosition(boss.HpPart[1]->transform.Position() + engine::Vec3(2, 0));
  Shoot(9.5f);
  EXPECT_TRUE(foot.CanHit());
  EXPECT_FALSE(boss.HpPart[2]->DirectionIcon().IsActive()) << "the vehicle is at a foot";
  vehicle.transform.SetPosition({0, 0});
  Shoot(1);
  EXPECT_FALSE(foot.CanHit() || foot.Collider->IsEnabled() || foot.DirectionIcon().IsActive());
  EXPECT_TRUE(boss.HpPart[2]->DirectionIcon().IsActive());
  Wait(10.1f);
  EXPECT_TRUE(foot.CanHit() && foot.Collider->IsEnabled());
}

TEST(WorldBossCoins, ComeSinglyAndTheRestInOnePile) {
  const std::vector<int> many = WorldBossHpPart::CoinPiles(100, 20), few = WorldBossHpPart::CoinPiles(10, 20);
  EXPECT_EQ(std::pair(many.size(), many.back()), std::pair(size_t{22}, 79));
  EXPECT_EQ(std::pair(few.size(), few.back()), std::pair(size_t{11}, 0));
  EXPECT_TRUE(WorldBossHpPart::CoinPiles(0, 20).empty());
}

TEST_F(Backlog, AVolleyIsAllGunsInOrderOrHalfOfThemByChance) {
  WBGunSkill& guns = At<WBGunSkill>("Cannons");
  std::vector<Weapon*> fired;
  for (const auto& gun : guns.Weapons) gun->OnStartAttack.Add(&vehicle, [&](Weapon& one) { fired.push_back(&one); });
  guns.waveAttack = guns.attackInWave = 1;
  guns.Play();
  SecondsUntilDone();
  EXPECT_TRUE(std::ranges::equal(fired, guns.Weapons, {}, {}, &engine::Ref<Weapon>::Get));

  fired.clear();
  guns.randomWeapon = true;
  guns.Play();
  SecondsUntilDone();
  EXPECT_EQ(fired.size(), 4);
  EXPECT_EQ(std::set(fired.begin(), fired.end()).size(), 4);

  guns.Play();
  guns.Stop();
  EXPECT_EQ(SecondsUntilDone(), 60) << "a stopped one tells nothing";
}

TEST_F(Backlog, AStreamWithoutPausesEnds) {
  auto& stream = At<WorldBossContinuosAttackSkill>("Bazooka");
  stream.minAttackInterval = stream.maxAttackInterval = 0;
  stream.attackTime = 0.2f;
  stream.Play();
  EXPECT_LT(SecondsUntilDone(), 2);
}

TEST_F(Backlog, ARocketBurstsTwoUnitsBeyondItsTarget) {
  auto& bazooka = At<WB1BazokaWeapon>("Bazooka/Turn/Left");
  Wait(2);
  const engine::Vec2 muzzle = bazooka.transform.Position();
  const float far = muzzle.Length();
  bazooka.Shot();
  vehicle.transform.SetPosition(muzzle - bazooka.transform.Up() * (far + 2) + engine::Vec2(1.1f, 0));
  Wait(3);
  EXPECT_EQ(Hurt(), bazooka.damage);
  EXPECT_TRUE(world.FindAll<Bullet>().empty());
}

TEST_F(Backlog, SkyRocketsStrikeTheGapsOfTheLastWaveAndGoWhenStopped) {
  auto& battery = At<SkyRocketPartWB1>("Rockets");
  battery.colNumb = 3, battery.rowNumb = 2, battery.bulletDistance = 4, battery.waveNumb = 1;
  const std::vector<engine::Vec3> grid = battery.GetPosSkill1();
  ASSERT_EQ(grid.size(), 6);
  EXPECT_EQ(grid[0], engine::Vec3(-4, 7));
  EXPECT_EQ(grid[1], engine::Vec3(-4, 11));
  vehicle.transform.SetPosition({6, 9});
  for (const int strikes : {0, 1, 1}) {
    battery.Play();
    SecondsUntilDone();
    EXPECT_EQ(Hurt(), strikes * boss.worldBossStats->AttackSkills.at(6).BulletDamage);
  }
  const float before = Hurt();
  battery.Play();
  Wait(1.5f);
  battery.Stop();
  Wait(3);
  EXPECT_EQ(Hurt(), before);
  EXPECT_TRUE(world.FindAll<WB1SkyRocket>().empty());
}

}  // namespace
}  // namespace ZD
