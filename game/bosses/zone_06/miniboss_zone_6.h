// A troop wagon: soldiers pour out of its door, and its roof opens two wings over a bazooka.
#pragma once

#include "game/bosses/timed_boss.h"

namespace ZD {

class UnitSpawnSkill;

class MinibossZone6 : public TimedBoss {
 public:
  static constexpr int TROOPS = 0, BAZOOKA = 1;  // attacks and their groups

  engine::Ref<engine::Animator> DoorAnim, WingAnim, TopAnim, BazokaAnim;
  int Attack1MaxEnemiesAtOnce = 15;            // soldiers alive
  engine::Ref<UnitSpawnSkill> attack_1_skill;  // of the first group's part

  bool CanAttack1() const;
  void Attack2Die();  // for the fall of the bazooka

  void Fields(engine::FieldList& f) override;

 protected:
  engine::Routine Perform(int attack) override { return attack == TROOPS ? SendTroops() : FireBazooka(); }
  engine::Routine Dying() override { return DieAsWreck(); }

 private:
  engine::Routine SendTroops();
  engine::Routine FireBazooka();
};

}  // namespace ZD
