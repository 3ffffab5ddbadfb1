// A ground enemy whose body and tool each play a state for standing and one for patrolling.
#pragma once

#include "game/units/ground_enemy.h"

namespace ZD {

class IconControllerByQuorr;

class GroundEnemyByQuorr : public GroundEnemy {
 public:
  engine::Ref<IconControllerByQuorr> iconController, iconGunController;

  void Idle() override { Show(0); }
  void Patrol(bool /*random*/) override { Show(1); }
  void Fields(engine::FieldList& f) override;

 private:
  void Show(int status);
};

}  // namespace ZD
