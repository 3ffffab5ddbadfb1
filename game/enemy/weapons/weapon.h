// The base of every gun, launcher and shot pattern of enemies, their towers and allies. A skill gives it its numbers
// and its owner, and calls Shot at each attack. A kind of its own overrides Attack, and what else it needs.
#pragma once

#include "engine/bullets/shot.h"
#include "engine/core/event.h"

namespace ZD {

class Bullet;
class GameUnit;

class Weapon : public engine::ShotBase {
 public:
  using WeaponEvent = engine::Event<Weapon&>;
  using BulletEvent = engine::Event<Bullet&>;

  float angle = 0;                             // of the pattern, in degrees
  engine::Ref<engine::Object> parentTranform;  // the skill's place
  bool bulletImpactObstacle = true;            // else its bullets fly through what stands in the way
  float damage = 25;                           // of each bullet
  float MaxDistance = 0;                       // of its bullets; none at 0 and below
  engine::Ref<GameUnit> Owner;                 // who fires, also when he has fallen meanwhile

  // Each kind raises them: around an attack, with each bullet on its way, and with one that flew as far as it may.
  WeaponEvent OnStartAttack, OnEndAttack;
  BulletEvent OnShot, OnBulletMaxDistance;

  virtual void Shot();
  void Shot(engine::Object& target);
  virtual void Attack() {}
  virtual void Attack(engine::Object& /*target*/) {}
  virtual void Stop() {}
  // One that stands there, ready to be launched.
  virtual Bullet& SpawnBullet(const engine::Vec3& position, float rotation = 0, engine::Object* parent = nullptr);
  virtual void ResetWeapon() {}
  virtual void PlayFx() {}                      // at the muzzle
  virtual void AttackWarning(bool /*show*/) {}  // before an attack

  // The same for a bullet of a known kind.
  template <class Kind>
  Kind& Spawn(const engine::Vec3& position, float rotation = 0) {
    return dynamic_cast<Kind&>(SpawnBullet(position, rotation));
  }

  engine::Object* OwnerTarget() const;  // none when the owner is gone, or its target gone or fallen
  bool IsHeld() const;                  // its owner is stunned: what fires by itself waits
  void SetDamage(float value) { damage = value; }
  virtual void SetBulletSpeed(float speed) { bulletSpeed = speed; }  // by its skill, unless it has a speed of its own
  void SetAngle(float degrees) { angle = degrees; }

  Weapon& Coppy() const;  // beside it, in its first state

  void Fields(engine::FieldList& f) override;
};

}  // namespace ZD
