// What holds for every weapon of EnemyWeapons/. Each has its weapon on its root, and fires up.
#include <gtest/gtest.h>

#include "engine/core/test_content.h"
#include "game/core/pool/spawn.h"
#include "game/data/tables/game_multiplier.h"
#include "game/data/tables/unit_stat_tables.h"
#include "game/enemy/ai/skills/weapon_skill.h"
#include "game/enemy/bullets/bullet.h"
#include "game/enemy/test_leftovers.h"
#include "game/enemy/weapons/weapon.h"
#include "game/units/enemy.h"
#include "game/units/test_field.h"

namespace ZD {
namespace {

struct WeaponTemplates : engine::ContentTest, TestField {
  static constexpr float FULL = 100'000;
  engine::Ref<Enemy> owner;
  engine::Ref<Weapon> weapon;

  // On an enemy that faces the vehicle from a little way off.
  WeaponTemplates() : TestField(FULL) {
    world.DefineTemplate("Owner", R"({ "components": { "Enemy": {} } })");
    owner = Utils::Spawn(*world.Template("Owner"), {0, -2.5f}).Need<Enemy>();
    owner->Target = vehicle.object;
    owner->SetHP(1);
    owner->SetCurrentHp(1);
    weapon = world.Copy(*world.Template(Path()), &owner->object).Need<Weapon>();
    weapon->Owner = owner;
    weapon->parentTranform = owner->object;
    world.Frames(2);
  }

  void Warn() {
    weapon->AttackWarning(true);
    world.Frames(30);
  }
  // By its skill, if it brings one.
  void Fire() {
    auto* skill = weapon->Get<WeaponSkill>();
    if (!skill) return weapon->Shot();
    skill->SetStats({"", weapon->damage, weapon->bulletSpeed}, GameMultiplier());
    skill->Play();
  }
  void ExpectCleanEnd() {
    owner->Die();
    RunUntil(world, 60, [this] { return LeftBehind(world).empty(); });
    EXPECT_EQ(LeftBehind(world), "");
  }
};

// One whose comment says "hurts nobody" need not.
TEST_P(WeaponTemplates, HurtAndLeaveNothingBehind) {
  for (int attack = 0; attack < 12 && (attack < 2 || vehicle.CurrentHp() == FULL); ++attack) {
    Warn();
    Fire();
    world.Frames(60 * (attack < 6 ? 3 : 8));  // some take their time
    weapon->AttackWarning(false);
    weapon->Stop();
    if (attack >= 2) vehicle.transform.SetPosition(engine::RandomInCircle(2));  // some leave the middle free
  }
  ExpectCleanEnd();
  EXPECT_TRUE(vehicle.CurrentHp() < FULL || Says("hurts nobody"));
}

TEST_P(WeaponTemplates, TakeTheirMarksAlongWhenTheOwnerFalls) {
  Warn();
  ExpectCleanEnd();
}

TEST_P(WeaponTemplates, OutliveTheOwnerInTheMiddleOfAnAttack) {
  Warn();
  Fire();
  world.Frames(10);
  ExpectCleanEnd();
}

TEST_P(WeaponTemplates, DoWithoutTheirTarget) {
  Warn();
  Fire();
  world.Frames(5);
  vehicle.object.Destroy();
  world.Frames(60);
  Warn();
  Fire();
  world.Frames(60);
  ExpectCleanEnd();
}

// The battle puts it far away, until it is revived.
TEST_P(WeaponTemplates, DontFireAfterAWreck) {
  Warn();
  Fire();
  vehicle.SetCurrentHp(0);
  vehicle.transform.SetPosition({-10000, -10000});
  for (int attack = 0; attack < 2; ++attack) {
    world.Frames(60);
    for (const Bullet* bullet : world.FindAll<Bullet>())
      EXPECT_LT(bullet->transform.Position().Length(), 50) << bullet->object.Path();
    Warn();
    Fire();
  }
}

// Their bullets may stand in the air then, but nothing hangs, and no place is divided by 0.
TEST_P(WeaponTemplates, BearASpeedOfNothing) {
  weapon->bulletSpeed = 0;
  Warn();
  Fire();
  world.Frames(60 * 3);
}

PLAY_CONTENT(WeaponTemplates, "templates/EnemyWeapons/", ".json");

}  // namespace
}  // namespace ZD
