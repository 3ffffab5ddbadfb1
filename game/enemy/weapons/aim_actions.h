// What turns a gun to its owner's target. The owner is the nearest enemy above, and what turns their own object, unless
// said. Without an offset of their own it is the gun's bottom (-y) that points there.
#pragma once

#include "engine/core/component.h"
#include "engine/time/routine.h"

namespace ZD {

class Enemy;
class WindowEnemyAttackSkill;

// From Play to Kill, while the enemy is alert; else it goes back to rest.
class WeaponAimAction : public engine::Component {
 public:
  engine::Ref<Enemy> Agent;
  engine::Ref<engine::Object> weaponTransform;
  float AimSpeed = 5;
  float delay = 0;  // after which it also alerts the enemy
  bool CanPlay = true;

  void Play();
  void Kill() { canAim = false; }
  void Neutral();

  void Fields(engine::FieldList& f) override;
  void OnCreated() override;
  void OnEnabled() override { canAim = false; }
  void OnFrame() override;

 private:
  engine::Routine PlayLater();
  bool canAim = false;
};

// Swings round, slower as it gets there.
class TowerRocketAimingController : public engine::Component {
 public:
  engine::Ref<Enemy> owner;
  engine::Ref<engine::Object> gunContainer;
  bool isStopRotationWhenAttacking = false;
  float offsetAngle = 90, speedRotation = 3;

  void Rotation();

  void Fields(engine::FieldList& f) override;
  void OnCreated() override;
  void OnFrame() override;
};

// At once, and no further than the gunner sees from his window.
class WindowGunAimingController : public engine::Component {
 public:
  engine::Ref<Enemy> Owner;
  engine::Ref<engine::Object> GunContainer;
  engine::Ref<WindowEnemyAttackSkill> windowEnemy;

  void Fields(engine::FieldList& f) override;
  void OnCreated() override;
  void OnFrame() override;
};

}  // namespace ZD
