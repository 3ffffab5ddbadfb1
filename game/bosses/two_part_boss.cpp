/*
 * Adds a second burst to the boss's death, and lets a stop end in Idle instead of SkillBoss's
 * pause.
 */
#include "game/bosses/two_part_boss.h"

#include "game/effects/combo_fx.h"

namespace ZD {

void TwoPartBoss::Fields(engine::FieldList& f) {
  SkillBoss::Fields(f);
  f("backPartComboFx", backPartComboFx);
  // SkillBoss::Fields has already listed both under their own names; these are second names for
  // the same lists.
  f("phase1AttackIndex", phase1AttackSkillIndex)("phase2AttackIndex", phase2AttackSkillIndex);
}

void TwoPartBoss::Stop() {
  StopSkills();
  Idle();
}

engine::Routine TwoPartBoss::Dying() {
  // This is no coroutine itself, so the bursts play at the call, before the base's routine is
  // handed back.
  PlayBursts(backPartComboFx.Get());
  return SkillBoss::Dying();
}

}  // namespace ZD
