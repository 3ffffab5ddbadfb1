// Bullets that a skill sends off without a weapon.
#pragma once

#include "game/core/pool/spawn.h"
#include "game/enemy/ai/skills/performance_skill.h"
#include "game/enemy/bullets/enemy_bullet.h"
#include "game/units/enemy.h"

namespace ZD {

// One that stands there, with the skill's owner and damage.
template <class Kind>
Kind& SpawnSkillBullet(const PerformanceSkill& skill, const Kind& original, const engine::Vec3& place,
                       float angle = 0) {
  Kind& bullet = Utils::Spawn(original, place, angle);
  bullet.OwnerBase = skill.Owner;
  bullet.damage = skill.Damage;
  return bullet;
}

}  // namespace ZD
