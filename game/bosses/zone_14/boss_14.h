// The walking spider. It follows the vehicle, plays another group each time and waits out its rest. Two fallen groups
// lay the last one open, and three end it.
#pragma once

#include "game/bosses/skill_boss.h"

namespace ZD {

class SpiderSimpleMove;

class Boss14 : public SkillBoss {
 public:
  Boss14() { DeathCount = 3; }

  engine::Ref<SpiderSimpleMove> spiderMover;
  std::vector<int> staticSkillIndex;  // groups for whose attack it stands still
  int lastPart = 0;

  std::vector<int> PossibleAttacks() const override;
  void Stop() override { StopSkills(); }

  void Fields(engine::FieldList& f) override;
  void OnStarted() override;

 private:
  int Choose() override { return DrawAnother(PossibleAttacks()); }
  engine::Routine PlaySkill() override;
  engine::Routine Dying() override;
};

}  // namespace ZD
