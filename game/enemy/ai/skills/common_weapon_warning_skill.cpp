/*
 * Adds an effect and a pair of events to the warning of the weapon skill. Stop and OnDisabled hide
 * the effect without raising OnEndWarning, so listeners can't count on an end for each start.
 */
#include "game/enemy/ai/skills/common_weapon_warning_skill.h"

#include "engine/core/object.h"

namespace ZD {

static const engine::Registered<CommonWeaponWarningSkill> registered;

void CommonWeaponWarningSkill::Fields(engine::FieldList& f) {
  CommonWeaponSkill::Fields(f);
  f("EffectWarning", EffectWarning)("OnStartWarning", OnStartWarning)("OnEndWarning", OnEndWarning);
}

void CommonWeaponWarningSkill::Warning(bool show) {
  // The effect and the events work even before Init; only the base call below waits for it.
  if (EffectWarning) EffectWarning->SetActive(show);
  (show ? OnStartWarning : OnEndWarning).Raise();
  CommonWeaponSkill::Warning(show);
}

// Who falls while he warns doesn't come back warning.
void CommonWeaponWarningSkill::OnDisabled() {
  if (EffectWarning) EffectWarning->SetActive(false);
}

void CommonWeaponWarningSkill::Stop() {
  if (EffectWarning) EffectWarning->SetActive(false);
  CommonWeaponSkill::Stop();
}

}  // namespace ZD
