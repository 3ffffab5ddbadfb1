// The weapons that the first world boss has of its own.
#pragma once

#include <string>

#include "engine/time/routine.h"
#include "game/enemy/bullets/explosives/ring_damage.h"
#include "game/enemy/weapons/gun_weapon.h"

namespace engine {
class Animator;
}

namespace ZD {

class BaseTank;

// One rocket along the gun's down axis, which bursts a little beyond the target.
class WB1BazokaWeapon : public GunWeapon {
 public:
  engine::Ref<engine::Animator> anim;
  std::string attackTrigger;
  float aoeDamageRadius = 0;

  void Attack() override;
  void Fields(engine::FieldList& f) override;

 private:
  void ShotBullet();
  void DealDamageAoe(engine::Vec2 position) { BlastVehicle(position, aoeDamageRadius, damage, Owner.Get()); }
};

// Sets the vehicle on fire, wherever it is, for as long as the weapon's object is active.
class WB1BurningWeapon : public Weapon {
 public:
  engine::Ref<engine::Animator> anim;
  std::string animTrigger;
  engine::Ref<engine::Object> fx;
  float animDelay = 0, fxDelay = 0, hitInterval = 0.1f;

  void Attack() override;
  void Fields(engine::FieldList& f) override;

 private:
  engine::Routine Burn();

  engine::Ref<BaseTank> tank;
  engine::RoutineHandle burning;
};

}  // namespace ZD
