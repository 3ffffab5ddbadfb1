// The shock gun of Blackout Tower's soldiers.
#pragma once

#include "engine/core/layers.h"
#include "engine/time/routine.h"
#include "game/enemy/weapons/gun_weapon.h"
#include "game/enemy/zones/kill_zone.h"

namespace ZD {

class LightningFXRaylight;

// Hurts on entry and who stays, both in its owner's name.
class ShockGunKillZone : public BossKillZone {
 public:
  ShockGunKillZone() { HitInterval = 0.1f; }
  void SetDamage(float value) { damage = value; }

 protected:
  void HitStaying(GameUnit& player) override;
};

// Two short bolts, from Shot until Stop. Their box hurts who touches it, and a probe that reaches ever further strikes
// the first thing ahead.
class Shock_Gun_Skill : public GunWeapon {
 public:
  engine::Ref<LightningFXRaylight> prfFXLightning, prfFXLightning2;
  engine::Ref<engine::Object> StartPos, EndPos, EndPos2;
  engine::Ref<engine::Collider> BoxDamage;
  engine::Ref<ShockGunKillZone> KillZone;

  engine::Vec2 Offset{0, 1};  // the probe's direction
  engine::LayerMask layerDamage;
  float Radius = 1, SensorDistance = 2;
  float timeDelayAttack = 1;  // seconds until it reaches so far
  float DamageRate = 1;       // seconds between strikes; without any the bolts last a second

  using Weapon::Shot;
  void Shot() override;
  void Stop() override;

  void Fields(engine::FieldList& f) override;
  void OnFrame() override;
  void OnDisabled() override;

 protected:
  bool FiresBullets() const override { return false; }

 private:
  void ShowLine();
  void HideLine();
  void DrawBolts();
  engine::Routine Reach();
  void Probe();

  engine::LifeRef<LightningFXRaylight> fxLightning, fxLightning2;
  bool isAttacking = false, isOut = false;  // out while its owner is stunned
  float timer = 0, distanceDamage = 0;
  engine::RoutineHandle IEUpdateDistance;
};

// Lets go of a ShockGunDead.
class ShockGunDieBounce : public GunWeapon {
 public:
  float SizeTurnOut = 3;  // how far that bounces

  using Weapon::Attack;
  void Attack() override;

  void Fields(engine::FieldList& f) override;
};

}  // namespace ZD
