/*
 * Reports the bunker's losses to its listeners and passes animation triggers on. It keeps no count
 * of its own but asks the spawn skills.
 */
#include "game/bosses/zone_07/boss_7.h"

#include <algorithm>

#include "engine/anim/animator.h"
#include "engine/core/object.h"
#include "engine/time/tween.h"
#include "game/enemy/ai/skills/spawn_enemy_skill.h"

namespace ZD {

static const engine::Registered<Boss7> registered;

void Boss7::Fields(engine::FieldList& f) {
  f("spawns", spawns).Required("OwnerAnim", OwnerAnim)("NumEnemyWillSpawn", NumEnemyWillSpawn);
  f("OnAEnemyDie", OnAEnemyDie)("OnAllEnemyDie", OnAllEnemyDie);
  f("CaculateEnemyLife", &Boss7::CaculateEnemyLife)("AnimTrigger", &Boss7::AnimTrigger);
  f("Rotate2Erect", &Boss7::Rotate2Erect);
}

// The single death is told before the end of all, so the last man is counted first. With no spawns
// all_of is true, and the end is raised at once.
void Boss7::CaculateEnemyLife() {
  OnAEnemyDie.Raise();
  if (std::ranges::all_of(spawns, [](const auto& door) { return door->CurrentNumUnits == 0; })) OnAllEnemyDie.Raise();
}

void Boss7::AnimTrigger(const std::string& trigger) { OwnerAnim->Trigger(trigger); }

void Boss7::Rotate2Erect() { engine::TurnTo(transform, 180, 0.5f, engine::ETurn::Shortest); }

}  // namespace ZD
