// Fights otherwise once it is badly hurt.
#pragma once

#include "game/units/ground_enemy.h"

namespace ZD {

class TwoPhaseEnemy : public GroundEnemy {
 public:
  float phaseChangeHp = 0.5f;  // below this part of its hit points
  bool phase2 = false;         // for the rest of its life

  void OnEnabled() override {
    phase2 = false;
    GroundEnemy::OnEnabled();
  }
  void CheckHp() { phase2 = phase2 || CurrentHp() < HP() * phaseChangeHp; }

  void Fields(engine::FieldList& f) override;
};

}  // namespace ZD
