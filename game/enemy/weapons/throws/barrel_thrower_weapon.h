// Throws burning barrels. They swell as they rise, and burst where they land.
#pragma once

#include <string>

#include "engine/time/routine.h"
#include "game/enemy/weapons/throws/throw_weapon.h"

namespace engine {
class Animator;
}  // namespace engine

namespace ZD {

class BarrelThrowerWeapon : public ThrowWeapon {
 public:
  engine::Ref<engine::Object> attackPos;                          // where they leave
  engine::Ref<engine::Object> Barrel_Prefab, Dead_Barrel_Prefab;  // each an AOEBomb
  engine::Ref<engine::Animator> anim;
  std::string AnimTriggerString;
  float animDelay = 0;  // from that to the throw
  float minAttackRange = 1, maxAttackRange = 6;
  float minBulletSpeed = 1;  // part of the bullet speed on the shortest way; all of it at the owner's attack range
  engine::Curve speedCurve;
  float BarrelScale = 1.5f;                     // at the top
  float BarrelFlameTime = 0, EffectDamage = 0;  // of the fire that one leaves
  int minDeadBombThrow = 3, maxDeadBombThrow = 5;
  float deadThrowDistance = 3;

  using Weapon::Attack;
  void Attack() override;
  virtual void ThrowBarrel(engine::Vec2 place, const engine::Object& original);
  virtual void DeadThrow();  // all around: for the owner's death

  void Fields(engine::FieldList& f) override;

 private:
  bool FiresBullets() const override { return false; }
  engine::Routine ThrowLater(engine::Vec2 place);
  engine::Vec2 OwnerPosition() const;
};

}  // namespace ZD
