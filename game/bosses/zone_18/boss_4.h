// The Inner Gate: two tower guns in turn, three wall guns in turn, and two pairs of posterns that let soldiers out.
// It has no phases, and stands as long as any of them does.
#pragma once

#include "game/bosses/timed_boss.h"

namespace ZD {

class SpawnEnemySkill;

class Boss4 : public TimedBoss {
 public:
  enum EGroup { ATTACK_1_A, ATTACK_1_B, ATTACK_2_A, ATTACK_2_B, ATTACK_2_C, ATTACK_3_A, ATTACK_3_B };
  enum EAttack { TOWERS, WALL, POSTERNS };

  float Attack3AMaxEnemiesAtOnce = 6, Attack3BMaxEnemiesAtOnce = 6;  // of the outer posterns, and of the inner
  engine::Ref<SpawnEnemySkill> spawner1, spawner2, spawner3, spawner4;

  bool CanAttack3ASpawn() const;
  bool CanAttack3BSpawn() const;

  void Fields(engine::FieldList& f) override;
  void OnStarted() override;

 private:
  std::vector<Choice> Choices() const override;
  engine::Routine Perform(int attack) override;
  engine::Routine PostInit();
  engine::Routine Sally(int group);
};

}  // namespace ZD
