// Shells that land in a big fire, from which small ones spread row by row. Each fire burns the first who stands in it,
// a moment after it is laid.
#pragma once

#include <vector>

#include "engine/audio/sound.h"
#include "engine/core/layers.h"
#include "engine/time/routine.h"
#include "game/enemy/bullets/enemy_bullet.h"

namespace ZD {

class FirePatternBullet : public EnemyBullet {
 public:
  struct Fire {
    engine::Ref<engine::Object> fx;  // there is no fire without it
    float rotate = 0;
    engine::Vec3 scale{1, 1, 1};
    float damageRadius = 0.5f;
  };
  engine::Ref<engine::Object> icon;  // seen until it lands
  Fire big, small;
  engine::Vec2 offsetBigFx;
  engine::Asset<engine::Sound> soundExplosion;  // with every fire
  engine::LayerMask layerTakeDamage;
  int row = 2;
  float timedelayFX = 0.2f, distanceFX = 0.2f;  // from one row to the next

  void Explosion();  // its arrival does it

  void Fields(engine::FieldList& f) override;
  void OnEnabled() override;

 protected:
  virtual std::vector<engine::Vec2> Row(int number) const = 0;  // its places; the innermost is 1
  std::vector<engine::Vec2> Ring(engine::Vec2 middle, int number, int count, int firstAngle) const;
  virtual float PauseBeforeFire() const { return 0; }  // each of a row
  virtual void Strike(GameUnit& unit, float amount);
  float damageDelay = 0.1f, smallShare = 1;

 private:
  engine::Routine Spread();
  engine::Routine Burn(Fire fire, engine::Vec2 place, float share);
};

// In a plus.
class NewFireShapeBullet : public FirePatternBullet {
 public:
  engine::Vec2 offsetSmallFx;
  void Fields(engine::FieldList& f) override;

 protected:
  std::vector<engine::Vec2> Row(int number) const override {
    return Ring(transform.ToWorld(offsetSmallFx), number, 4, 0);
  }
};

// In a diagonal cross, or in rings.
class TankRocketBulletX0 : public FirePatternBullet {
 public:
  enum class EExploseType { XCross, OCircle };
  EExploseType exploseType = EExploseType::XCross;
  int startNumb = 0;  // fires of the innermost ring; each has four more
  void Fields(engine::FieldList& f) override;

 protected:
  std::vector<engine::Vec2> Row(int number) const override;
};

// In rays, the first of them straight down. It falls from the sky, with a trail.
class MiniBoss19_Bullet : public FirePatternBullet {
 public:
  int numbRow = 3;  // fires of each ring
  engine::Ref<engine::Object> Trail;

  MiniBoss19_Bullet() {
    row = 3;
    distanceFX = 1;
  }
  void Fields(engine::FieldList& f) override;
  void OnEnabled() override;

 protected:
  std::vector<engine::Vec2> Row(int number) const override { return Ring(transform.Position(), number, numbRow, -90); }
};

// In a plus whose small fires burn as hard as the big one.
class ExplosionFireShape : public FirePatternBullet {
 public:
  engine::Vec2 offsetSmallFx;
  void Fields(engine::FieldList& f) override;

 protected:
  std::vector<engine::Vec2> Row(int number) const override;
  std::vector<engine::Vec2> Around(int number, std::vector<engine::Vec2> ways) const;
};

// In the shape that its launcher chooses: the first of the three that is set.
class ExplosionFireShapeQuorrCustom : public ExplosionFireShape {
 public:
  bool XExplode = false, CrossExplode = false, CircleExplode = false;
  int NumberCircle = 8;      // fires of the innermost ring; each has so many more
  float TimeCircleWait = 0;  // seconds before each fire of a ring

  using Bullet::Setup;
  // 1 is the diagonal cross, 2 the plus, 3 the rings; any other number keeps the shape.
  void Setup(int choice, float timeCircleWait, float fxDelay);
  void Fields(engine::FieldList& f) override;

 protected:
  std::vector<engine::Vec2> Row(int number) const override;
  float PauseBeforeFire() const override { return XExplode || CrossExplode ? 0 : TimeCircleWait; }
  void Strike(GameUnit& unit, float amount) override;
};

}  // namespace ZD
