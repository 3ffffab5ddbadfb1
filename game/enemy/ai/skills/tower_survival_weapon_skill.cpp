/*
 * After the common setup this sets the blast damage of those weapons that are rocket rains for
 * survival; other weapons keep what the base gave them.
 */
#include "game/enemy/ai/skills/tower_survival_weapon_skill.h"

#include "game/data/tables/game_multiplier.h"
#include "game/enemy/weapons/launchers/rocket_rain_survival.h"

namespace ZD {

static const engine::Registered<TowerSurvivalWeaponSkill> registered;

void TowerSurvivalWeaponSkill::Init(const SkillStats& stats, const GameMultiplier& multiplier) {
  CommonWeaponSkill::Init(stats, multiplier);
  for (const auto& weapon : Weapons) {
    // Only the exact type passes, which makes the cast below valid.
    if (&weapon->Type() != &engine::TypeOf<RocketRainSurvival>()) continue;
    auto& rain = static_cast<RocketRainSurvival&>(*weapon);
    // The sum starts from ExploseDamage, which is left as it is, so a repeated Init does not pile
    // up.
    rain.totalExploseDamage = rain.ExploseDamage + multiplier.Damage;
  }
}

}  // namespace ZD
