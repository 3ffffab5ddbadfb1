// Arrows that a weapon drops from the sky. Where one lands it flares up.
#pragma once

#include "engine/physics/layers.h"
#include "engine/time/routine.h"
#include "game/enemy/bullets/enemy_bullet.h"

namespace ZD {

// A moment later it hurts the first who stands there.
class ArrowSoldierBulletExplose : public EnemyBullet {
 public:
  engine::Ref<engine::Object> fxBigFire;
  float rotateBigFx = 0;
  engine::Vec3 scaleBigFx{1, 1, 1};
  engine::Vec2 offsetBigFx;
  float damageRadiusBigFX = 0, timedelayExploseDamage = 0.1f;
  engine::LayerMask layerTakeDamage;

  void Explose();

  void Fields(engine::FieldList& f) override;
  void OnEnabled() override;

 protected:
  virtual engine::Routine Burn(engine::Vec2 place);

 private:
  engine::Routine Flare();
};

// It leaves a fire instead, which hurts by itself.
class ArrowSoldierBulletFire : public ArrowSoldierBulletExplose {
 public:
  engine::Ref<engine::Object> fireFX, Icon;
  float timeBurn = 5;

  void Fields(engine::FieldList& f) override;
  void OnEnabled() override;

 private:
  engine::Routine Burn(engine::Vec2 place) override;
};

}  // namespace ZD
