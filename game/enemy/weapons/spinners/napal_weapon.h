// Takes aim, and then flings burning globs all around, one after another: each with a speed and a reach of its own.
#pragma once

#include "game/enemy/weapons/spinners/pacing_weapon.h"

namespace ZD {

class NapalWeapon : public PacingWeapon {
 public:
  int bulletNum = 10;
  bool IsUseAngleDynamic = false;  // the middle of the spread is its own angle, less angleDynamic
  float angleDynamic = 90;
  float RandomCenterAngle = 180, RandomRangeSize = 360;
  bool EvenlyDistribute = true;  // as many into each quarter of the spread; the rest along its last edge
  float RandomSpeedMin = 1, RandomSpeedMax = 3;
  float RandomDelayMin = 0.01f, RandomDelayMax = 0.1f;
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
  float Heading(int shell) const;
  void Fling(int shell);
};

}  // namespace ZD
