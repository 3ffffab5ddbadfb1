// The shock gun of Blackout Tower's soldiers.
#pragma once

#include "game/enemy/weapons/patterns/flame_gun_2.h"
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

// Two short bolts in place of a flame. Their box hurts too, whoever touches it.
class Shock_Gun_Skill : public FlameGun2 {
 public:
  engine::Ref<LightningFXRaylight> prfFXLightning, prfFXLightning2;
  engine::Ref<engine::Object> StartPos, EndPos, EndPos2;
  engine::Ref<engine::Collider> BoxDamage;
  engine::Ref<ShockGunKillZone> KillZone;

  void Fields(engine::FieldList& f) override;
  void OnFrame() override;
  void OnDisabled() override;

 protected:
  void Light(bool on) override;

 private:
  void DrawBolts();

  engine::LifeRef<LightningFXRaylight> fxLightning, fxLightning2;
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
