// Sprays: bullets one after another, each somewhere in a range of angles and at a speed of its own.
#pragma once

#include <vector>

#include "engine/time/routine.h"
#include "game/enemy/weapons/gun_weapon.h"

namespace ZD {

// Where each bullet of a spray goes, how fast, and when.
struct Spread {
  bool IsUseAngleDynamic = false;  // around where the gun looks, `angleDynamic` clockwise from there
  float angleDynamic = 90;
  float RandomCenterAngle = 180, RandomRangeSize = 360;
  float RandomSpeedMin = 1, RandomSpeedMax = 3;
  float RandomDelayMin = 0.01f, RandomDelayMax = 0.1f;
  bool EvenlyDistribute = true;  // as many in each quarter of the range; those left over fly along its end

  float DrawAngle(int shot, int count, float gunAngle) const;  // of few, each flies anywhere in the range
  float DrawSpeed() const;
  bool HasPauses() const { return RandomDelayMin >= 0 && RandomDelayMax > 0; }
  float DrawDelay() const;
  void Fields(engine::FieldList& f);
};

class SprayWeapon : public GunWeapon {
 public:
  Spread spread;

  void Fields(engine::FieldList& f) override;

 protected:
  static std::vector<int> InAnyOrder(int count);  // the numbers of an attack's shots
  void FireShot(int shot, int count, const engine::Vec3& muzzle, float gunAngle);
};

// So many bullets.
class RandomProjectile : public SprayWeapon {
 public:
  int bulletNum = 10;
  engine::Event<> OnShowAttackWarning, OnHideAttackWarning;

  using Weapon::Attack;
  void Attack() override { Run(Spray()); }
  void AttackWarning(bool show) override;

  void Fields(engine::FieldList& f) override;

 private:
  engine::Routine Spray();
};

}  // namespace ZD
