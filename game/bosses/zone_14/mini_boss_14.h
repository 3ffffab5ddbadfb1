// The coal cannon on its engine. The first group that falls ends it.
#pragma once

#include "game/bosses/two_part_boss.h"

namespace ZD {

class MiniBoss14 : public TwoPartBoss {
 public:
  MiniBoss14() { DeathCount = 1; }

  bool selectSkill = true;  // else its first choice holds
  float phaseHpConfig = 0;  // the share of its hit points below which the second phase begins

  void Fields(engine::FieldList& f) override;

 private:
  int Choose() override { return selectSkill || AttackIndex < 0 ? TwoPartBoss::Choose() : AttackIndex; }
  void OnBossPartHpChanged(float hp, GameUnit& unit) override;
};

}  // namespace ZD
