#include "game/enemy/ai/skills/performance_skill.h"

#include "game/data/tables/game_multiplier.h"
#include "game/data/tables/unit_stat_tables.h"

namespace ZD {

void PerformanceSkill::Init(const SkillStats& stats, const GameMultiplier& multiplier) {
  Damage = multiplier.Damage * stats.BulletDamage;
  BulletSpeed = multiplier.SkillBulletSpeed * stats.BulletSpeed;
}

void PerformanceSkill::Complete() {
  if (auto told = OnCompleted) told();  // who hears it may begin the next one
}

}  // namespace ZD
