// Launchers whose shell bursts into fans of bullets where it arrives.
#pragma once

#include <vector>

#include "engine/time/routine.h"
#include "game/enemy/weapons/throws/throw_weapon.h"
#include "game/enemy/zones/mark.h"

namespace ZD {

class CannonBall;

class BurstWeapon : public ThrowWeapon {
 public:
  int rowWay = 1, numWay = 1;  // fans, and the bullets of each
  float timeBetweenWay = 0.1f, angleBetweenBullet = 20;
  engine::Ref<engine::Object> subAttackExplosion;  // where one of those ends

  void SubAttack(engine::Vec2 place) { Run(FireFans(place)); }

  void Fields(engine::FieldList& f) override;

 protected:
  float subBulletDistance = 4;

 private:
  engine::Routine FireFans(engine::Vec2 place);
  void FireFragment(engine::Vec2 place, float direction);
};

// Lobs its ball onto the target.
class ParabolCannon : public BurstWeapon {
 public:
  engine::Ref<engine::Object> CannonBallPrefab;  // a ParabolCannonBall
  float CannonDamageMultiplier = 2;
  float CannonSpeed = 1;  // flights a second, however far
  engine::Asset<engine::Sound> cannonExplosionClip;
  bool UseAttackWarning = false;
  engine::Ref<engine::Object> AttackWarningPrefab;  // at the target

  using Weapon::Attack;
  void Attack() override;
  void AttackWarning(bool show) override;
  void UpdateTarget();  // it keeps the first that it finds

  void Fields(engine::FieldList& f) override;
  void OnDisabled() override;

 private:
  void Land(Bullet& ball);
  engine::LifeRef<engine::Object> target;
  Mark attackWarning;
};

// Sends its firework straight ahead. One that hits something on its way gives no sparks.
class FireworkLauncher : public BurstWeapon {
 public:
  engine::Ref<engine::Object> FireworkBulletPrefab;  // a CannonBall
  float FireworkDamageMultiplier = 1, FireworkSpeed = 2;
  float ExplosionDistance = 5;
  engine::Ref<engine::Object> breakAttackExplosion;
  bool HaveSubAttack = true;

  using Weapon::Attack;
  void Attack() override;

  void Fields(engine::FieldList& f) override;
  void OnDisabled() override;

 private:
  void Burst(engine::Vec2 place);
  std::vector<engine::LifeRef<CannonBall>> cannonBalls;  // on their way
};

}  // namespace ZD
