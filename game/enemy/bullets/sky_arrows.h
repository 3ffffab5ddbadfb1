// Arrows that a weapon drops from the sky. Where one lands it flares up.
#pragma once

#include "engine/time/routine.h"
#include "game/enemy/bullets/fire_bursts.h"

namespace ZD {

// A moment later it hurts the first who stands there.
class ArrowSoldierBulletExplose : public EnemyBullet {
 public:
  BigFire fire;
  engine::Vec2 offsetBigFx;
  float timedelayExploseDamage = 0.1f;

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
