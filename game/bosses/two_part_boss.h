// A boss of two parts that burst together. It draws any group of its phase, and waits for that group's Rest, not for
// its skills.
#pragma once

#include "game/bosses/skill_boss.h"

namespace ZD {

class TwoPartBoss : public SkillBoss {
 public:
  engine::Ref<ComboFx> backPartComboFx;  // with comboFx

  void Stop() override;

  void Fields(engine::FieldList& f) override;

 protected:
  int Choose() override { return DrawAny(PossibleAttacks()); }
  engine::Routine PlaySkill() override { return AttackAndRest(AttackIndex); }
  engine::Routine Dying() override;
};

}  // namespace ZD
