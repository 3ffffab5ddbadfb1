// A signal house on a turntable. Its doors can be hit only while they let soldiers out; when they and both guns have
// fallen, two more guns come up through the roof.
#pragma once

#include "game/bosses/timed_boss.h"

namespace ZD {

class SpawnEnemySkill;

class Boss2 : public TimedBoss {
 public:
  // Attacks and their groups: plain fire, the same of the second phase, pulses, the spiral, the doors.
  static constexpr int ATTACK_1 = 0, ATTACK_2 = 1, ATTACK_3 = 2, ATTACK_4 = 3, ATTACK_5 = 4;

  engine::Ref<engine::Object> attack4Transform;  // what the spiral turns
  int Attack5MaxEnemiesAtOnce = 12;
  engine::Ref<SpawnEnemySkill> attack_5_L, attack_5_R;

  bool CanAttack5Spawn() const;

  void Fields(engine::FieldList& f) override;
  void OnStarted() override;

 protected:
  std::vector<Choice> Choices() const override;
  engine::Routine Perform(int attack) override;
  void OnGroupFell(int count) override;
  engine::Routine Dying() override { return DieAsWreck(); }

 private:
  engine::Routine Attack4();
  engine::Routine Attack5();
  void ReverseCurve();
  void RaiseRoofGuns(bool up);
};

}  // namespace ZD
