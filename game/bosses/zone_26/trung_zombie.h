// An egg of wax. It hatches after a while unless it is broken first; a hidden one waits, and hatches when it is broken.
#pragma once

#include "game/units/ground_enemy.h"

namespace ZD {

class TrungZombie : public StaticEnemy {
 public:
  bool thisIsHidden = false;
  float timeSpawn = 4, timeDelaySpawn = 0.5f;  // until it cracks, and from there until they are out
  int numbZombie = 0;
  std::vector<engine::Ref<GroundEnemy>> listEnemyPhase1, listEnemyPhase2;
  bool phase2 = false;  // which of these it holds
  float radius = 1;
  engine::Ref<engine::Object> animationEffect, Xac;  // the cracking, and the empty shell
  float fxscale = 1, fxscaleXac = 1;

  void HiddenActive() { realyDie = true; }
  void Die() override;

  void Fields(engine::FieldList& f) override;
  void OnEnabled() override;

 private:
  engine::Routine IESpawn();
  engine::Routine IEDie();
  void Hatch();

  bool realyDie = false;  // it hatches when it dies
};

}  // namespace ZD
