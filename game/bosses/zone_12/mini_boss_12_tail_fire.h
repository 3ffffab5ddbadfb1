// A tail gun: some sprays, and then blasts that are charged in plain sight. Each keeps straight ahead of the boss, as
// far off as the target is, until it goes off.
#pragma once

#include <string>

#include "engine/core/layers.h"
#include "game/enemy/weapons/patterns/random_projectile.h"
#include "game/enemy/weapons/spinners/pacing_weapon.h"

namespace ZD {

class HiddenExplosionBullet;

class MiniBoss12TailFire : public PacingWeapon {
 public:
  engine::Ref<engine::Object> gunBase;  // the muzzle
  std::string tailFireTrigger;
  float startDelay = 1, attackDelay = 1;  // before all, and after each spray and blast
  float animDelay = 0.25f;                // from the trigger to the shot

  int normalAttackNumb = 3;
  int normalAttackMinBullet = 5, normalAttackMaxBullet = 15;  // the latter is never reached
  Spread spread{.IsUseAngleDynamic = true};

  int channelingAttackNumb = 1;
  float channelingDelay = 2, channelingBulletDamageMultiple = 3;
  engine::Ref<HiddenExplosionBullet> hiddenBulletPrefab;
  float radiusAttack = 1, playerDamageRatio = 1;
  engine::LayerMask layerHit;
  engine::Ref<engine::Object> fxChanneling, fxExplose, fxGroundDent;
  float scaleFxExplose = 0, fxGrounDentScale = 0;
  engine::Asset<engine::Sound> channelingSfx, exploseSfx;

  void PlayFx() override {}  // each spray has its own
  void Fields(engine::FieldList& f) override;

 private:
  engine::Routine Perform() override;
  void Relax() override;
  engine::Routine Spray();
  engine::Routine Channel();
  void SpawnHiddenBullet();
  void PlayChannelingFX();
  void WhipTail() const;

  engine::LifeRef<HiddenExplosionBullet> blast;
};

}  // namespace ZD
