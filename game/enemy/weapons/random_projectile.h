// A spray: bullets one after another, each somewhere in a range of angles and at a speed of its own.
#pragma once

#include "engine/time/routine.h"
#include "game/enemy/weapons/gun_weapon.h"

namespace ZD {

class RandomProjectile : public GunWeapon {
 public:
  int bulletNum = 10;
  bool IsUseAngleDynamic = false;  // around where the weapon looks, `angleDynamic` clockwise from there
  float angleDynamic = 90;
  float RandomCenterAngle = 180, RandomRangeSize = 360;
  float RandomSpeedMin = 1, RandomSpeedMax = 3;
  float RandomDelayMin = 0.01f, RandomDelayMax = 0.1f;
  bool EvenlyDistribute = true;  // as many in each quarter of the range

  engine::Event<> OnShowAttackWarning, OnHideAttackWarning;

  using Weapon::Attack;
  void Attack() override;
  void AttackWarning(bool show) override;

  void Fields(engine::FieldList& f) override;

 private:
  engine::Routine Spray();
  float DrawAngle(int quarter) const;
};

}  // namespace ZD
