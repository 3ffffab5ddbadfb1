/*
 * Gives enemy weapons their shared parts: the fields and calls that are open by name, the shot
 * itself and the making of a bullet. Shot runs the kind's own Attack, then PlayFx. SpawnBullet
 * copies damage and the obstacle flag to the bullet, so a later change of the weapon leaves
 * bullets in flight as they are.
 */
#include "game/enemy/weapons/weapon.h"

#include "engine/core/world.h"
#include "game/core/pool/spawn.h"
#include "game/enemy/bullets/bullet.h"
#include "game/units/game_unit.h"

namespace ZD {

void Weapon::Fields(engine::FieldList& f) {
  engine::ShotBase::Fields(f);
  f("angle", angle)("bulletImpactObstacle", bulletImpactObstacle)("damage", damage)("MaxDistance", MaxDistance);
  f("Owner", Owner)("OnStartAttack", OnStartAttack)("OnEndAttack", OnEndAttack);
  f("OnShot", OnShot)("OnBulletMaxDistance", OnBulletMaxDistance);
  // Shot is overloaded, so the cast picks the one without a target.
  f("Shot", static_cast<void (Weapon::*)()>(&Weapon::Shot))("Stop", &Weapon::Stop);
  f("AttackWarning", &Weapon::AttackWarning)("SetDamage", &Weapon::SetDamage)("SetAngle", &Weapon::SetAngle);
}

void Weapon::Shot() {
  Attack();
  PlayFx();
}

void Weapon::Shot(engine::Object& target) {
  Attack(target);
  PlayFx();
}

Bullet& Weapon::SpawnBullet(const engine::Vec3& position, float rotation, engine::Object* parent) {
  Bullet& bullet = Utils::Spawn(*bulletTemplate, position, rotation, parent).Need<Bullet>();
  bullet.damage = damage;
  bullet.canImpactObstacle = bulletImpactObstacle;
  bullet.Setup(*this, MaxDistance, position);
  return bullet;
}

engine::Object* Weapon::OwnerTarget() const { return Owner ? Owner->LivingTarget() : nullptr; }

bool Weapon::IsHeld() const { return Owner && Owner->IsPausing; }

Weapon& Weapon::Coppy() const {
  Weapon& copy = object.world.Copy(object, object.Parent()).Need<Weapon>();
  // The base resets nothing here; a kind that carries state must override ResetWeapon, or its copy
  // starts in the middle of things.
  copy.ResetWeapon();
  return copy;
}

}  // namespace ZD
