// An armed house: soldiers march out of its door, a gun fires from its loft, and the last soldier from the roof. Its
// groups fall in that order.
#pragma once

#include "game/bosses/timed_boss.h"

namespace ZD {

class UnitSpawnSkill;

class MinibossSoldierHouse : public TimedBoss {
 public:
  static constexpr int SOLDIERS = 0, ROOF = 1, LOFT = 2;  // attacks and their groups

  engine::Ref<engine::Animator> BossAnim, DoorAnim;
  engine::Ref<engine::Object> soldierTransform, gunOfSolider;  // who rises from the roof, and what he then holds
  engine::Ref<engine::Object> FxDie;
  int Attack1MaxEnemiesAtOnce = 10;            // soldiers alive
  engine::Ref<UnitSpawnSkill> attack_1_skill;  // of the first group's part

  bool CanAttack1() const;

  void Fields(engine::FieldList& f) override;
  void OnStarted() override;

 protected:
  engine::Routine Perform(int attack) override;
  engine::Routine Dying() override;

 private:
  engine::Routine SendSoldiers();
  engine::Routine FireFromRoof();
  engine::Routine FireFromLoft();
  void Raise(bool up);
  float lowY = 0;  // of the soldier while he hides
};

}  // namespace ZD
