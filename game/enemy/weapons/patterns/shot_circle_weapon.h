// A ring of bullets that it pushes out, whirls round and pulls in again. The bullets don't fly: it carries them.
#pragma once

#include <vector>

#include "engine/time/curve.h"
#include "engine/time/routine.h"
#include "game/enemy/weapons/gun_weapon.h"

namespace ZD {

// Turns from the beginning to the end.
class ShotCircleWeapon : public GunWeapon {
 public:
  engine::Ref<engine::Object> rotateBase;  // carries the bullets
  int bulletNumb = 2;
  float timeMoveOut = 1, timeMoveAround = 5, timeMoveIn = 1;
  float moveOutMaxDistance = 3;
  float maxRotateAngle = 360;  // in one attack
  engine::Curve rotateCurve;

  using Weapon::Attack;
  void Attack() override;  // in place of a ring that is still out
  void AttackDone();       // takes the ring back

  void Fields(engine::FieldList& f) override;
  void OnDisabled() override;

 protected:
  virtual engine::Routine Whirl();
  // Outwards by the distance; the curve, read at the seconds gone by, scales the speed.
  engine::Routine Widen(float distance, float seconds, const engine::Curve* speedCurve = nullptr);
  void Turn(float seconds);

 private:
  engine::Routine Perform();

  struct Spoke {
    engine::LifeRef<engine::Object> bullet;  // none once it has hit
    engine::Vec2 direction;
  };
  std::vector<Spoke> ring;
};

// Rests at its full width, and turns only then.
class ShotCircleWeapon2 : public ShotCircleWeapon {
 public:
  engine::Curve speedOutCurve, speedInCurve;
  void Fields(engine::FieldList& f) override;

 protected:
  engine::Routine Whirl() override;
};

}  // namespace ZD
