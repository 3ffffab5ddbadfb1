// Takes aim, and then flings burning globs all around, one after another: each with a speed and a reach of its own.
#pragma once

#include "game/enemy/weapons/patterns/random_projectile.h"
#include "game/enemy/weapons/spinners/pacing_weapon.h"

namespace ZD {

class NapalWeapon : public PacingWeapon {
 public:
  int bulletNum = 10;
  Spread spread;
  float MaxScaleBullet = 3, TimeScaleBullet = 2;
  float minRandomDistance = 3, maxRandomDistance = 5;
  float aimDelay = 0.7f;
  engine::Event<> OnShowAttackWarning, OnHideAttackWarning;

  void AttackWarning(bool show) override;
  void PlayFx() override {}  // it comes with each glob

  void Fields(engine::FieldList& f) override;

 protected:
  engine::Routine Perform() override;

 private:
  void Fling(int shell);
};

}  // namespace ZD
