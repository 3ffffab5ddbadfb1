// Guns that go on firing until they are stopped.
#pragma once

#include "game/enemy/weapons/gun_weapon.h"

namespace ZD {

// A steady drip. It fires at the angle between its up axis and +x, which has no sign, and its own `angle` more: with
// -90 that is where it looks, as long as it looks upward.
class ContinuosWeapon : public Weapon {
 public:
  float bulletInterval = 0;
  engine::Ref<engine::Object> gunPos;

  using Weapon::Attack;
  void Attack() override { attacking = true; }
  void Stop() override { attacking = false; }

  void Fields(engine::FieldList& f) override;
  void OnTaken(const engine::Component& /*original*/) override { attacking = false; }
  void OnFrame() override;

 private:
  bool attacking = false;
  float t = 0;  // since the last bullet
};

// Its attack is a routine without an end.
class EndlessGun : public GunWeapon {
 public:
  using Weapon::Shot;
  void Shot() override { Attack(); }
  void Stop() override;
  void OnDisabled() override;
};

// Sprays to all sides by chance, rests, and begins again, each time with its sound.
class TowerCircleWeaponNew : public EndlessGun {
 public:
  float attackTime = 0, attackDelay = 0;
  float minBulletSpeed = 0, maxBulletSpeed = 0;
  float minInterval = 0, maxInterval = 0;

  using Weapon::Attack;
  void Attack() override;

  void Fields(engine::FieldList& f) override;

 private:
  engine::Routine Cycle();

  engine::RoutineHandle cycle;
};

}  // namespace ZD
