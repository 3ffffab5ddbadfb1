// The coal cannon on its engine. It draws any group of its phase, also the same again, and waits out its rest. The
// first group that falls ends it.
#pragma once

#include "game/bosses/skill_boss.h"

namespace ZD {

class MiniBoss14 : public SkillBoss {
 public:
  MiniBoss14() { DeathCount = 1; }

  engine::Ref<ComboFx> backPartComboFx;  // with comboFx
  bool selectSkill = true;               // else its first choice holds
  float phaseHpConfig = 0;               // the share of its hit points below which the second phase begins
  std::vector<int> phase1AttackIndex, phase2AttackIndex;

  std::vector<int> PossibleAttacks() const override;
  void Stop() override;

  void Fields(engine::FieldList& f) override;

 private:
  int Choose() override;
  engine::Routine PlaySkill() override;
  engine::Routine Dying() override;
  void OnBossPartHpChanged(float hp, GameUnit& unit) override;
};

}  // namespace ZD
