// Throws with the left hand, then with the right: straight at the target, or bent outwards.
#pragma once

#include "engine/time/curve.h"
#include "game/enemy/weapons/weapon.h"

namespace ZD {

class DualWeapon : public Weapon {
 public:
  engine::Ref<engine::Object> leftHand, rightHand;
  float delay = 0;  // between the two
  engine::Curve speedCurve;
  bool moveCurve = false;
  float hPointMultiple = 0, hLengthMultiple = 0;  // where the bend lies, along and aside, in shares of the throw

  using Weapon::Attack;
  using Weapon::Shot;
  void Shot() override { Attack(); }
  void Attack() override { Run(ThrowBoth()); }
  void LeftAttack() { Throw(*leftHand, -1); }
  void RightAttack() { Throw(*rightHand, 1); }
  void Stop() override { StopRoutines(); }

  void Fields(engine::FieldList& f) override;
  void OnDisabled() override;

 private:
  engine::Routine ThrowBoth();
  void Throw(const engine::Object& hand, float side);
};

}  // namespace ZD
