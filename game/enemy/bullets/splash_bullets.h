// Bullets that blot the player's view. The blots are the sprites of what follows the vehicle over the map
// (Decor/InkBlots); a map without that has none.
#pragma once

#include "engine/core/layers.h"
#include "engine/core/math.h"
#include "engine/time/routine.h"
#include "game/enemy/bullets/enemy_bullet.h"

namespace ZD {

class SplashBullet : public EnemyBullet {
 public:
  std::vector<engine::Vec3> pointRandom;  // one for each blot: where it lies next time, within the radius
  float radius = 2.5f;
  float timeSquidLife = 4;

  void Fields(engine::FieldList& f) override;

 protected:
  // Shows every blot and fades it; any alpha above 1 is opaque. Then it hides, and `scatter` shapes it for next time.
  void Splash(float fromAlpha, float toAlpha, void (*scatter)(engine::Transform&)) const;
};

// Ink.
class SquidBullet : public SplashBullet {
 public:
  void SquidOn();
  void Fields(engine::FieldList& f) override;
};

// Bursts where its way ends, and throws petals at a vehicle that it hurts.
class BulletFlower : public SplashBullet {
 public:
  engine::Ref<engine::Object> _fxBigFire;  // it doesn't burst without one
  float _rotateBigFx = 0;
  engine::Vec3 _scaleBigFx{1, 1, 1};
  engine::Vec2 _offsetBigFx;
  float _damageRadiusBigFX = 0;
  engine::LayerMask _layerTakeDamage;
  float timedelayExploseDamage = 0.1f;

  void Fields(engine::FieldList& f) override;
  void OnEnabled() override;

 private:
  engine::Routine Explose();
};

}  // namespace ZD
