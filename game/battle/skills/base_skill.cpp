/*
 * Runs one take of a skill: effect and sound first, then the Apply of the derived class, then back
 * to the pool unless Lasts says otherwise. The numbers come from the table row of `skillType`, so
 * SetSkill has to come before Excute.
 */
#include "game/battle/skills/base_skill.h"

#include "game/core/pool/spawn.h"
#include "game/core/sound/sound_manager.h"
#include "game/data/tables/skills.h"
#include "game/effects/base_effect.h"
#include "game/vehicle/base_tank.h"
#include "game/vehicle/substats/substats_helper.h"

namespace ZD {

void BaseSkill::Fields(engine::FieldList& f) { f("effectBuff", effectBuff)("sound", sound); }

void BaseSkill::Excute(GameUnit* unit) {
  auto* tank = dynamic_cast<BaseTank*>(unit);
  // Another kind of unit or a dead vehicle gets neither effect nor sound, but the copy is still
  // given back.
  if (!tank || !tank->IsAlive()) return Despawn();
  PlayFx(tank->transform.Position());
  Apply(*tank);
  if (!Lasts()) Despawn();
}

void BaseSkill::PlayFx(const engine::Vec3& position) {
  if (effectBuff) Utils::Spawn(*effectBuff, position).Play(position);
  SoundManager::PlaySoundFx(sound);
}

void BaseSkill::Despawn() { Utils::Despawn(object); }

float BaseSkill::Number(const char* key) const {
  return SubstatsHelper::Number(Tables::dataSkills->GetSkillInfo(skillType).GetDictionaryStats(), key);
}

void BaseSkill::AddAttack(BaseTank& tank, float percent) {
  tank.UpdatePercentDamage(percent);
  tank.UpdateAttackPercentBonusStats(percent);
}

}  // namespace ZD
