// Goes through whom it touches. Where it comes to rest it cuts all around it for a while; its template wires that to
// the end of its way.
#pragma once

#include "engine/core/layers.h"
#include "engine/time/routine.h"
#include "game/enemy/bullets/bullet.h"

namespace ZD {

class BoomerangBullet : public Bullet {
 public:
  float timeDPS = 0.5f, timeAutoDestroy = 2;  // between two cuts, and until the last one
  engine::LayerMask LayersDPS;
  float radiusDPS = 0.5f;
  engine::Ref<engine::Object> fxHit;
  engine::Vec3 scale{1, 1, 1};

  void ActiveDPS();

  void ImpactGameUnit(GameUnit& unit) override;
  void ImpactObstacle(engine::Collider& obstacle) override;

  void Fields(engine::FieldList& f) override;
  void OnDisabled() override;

 private:
  engine::Routine Cut();
  void PlayFx(engine::Vec2 towards);
  using Bullet::PlayFx;
  bool isActiveDPS = false;
};

}  // namespace ZD
