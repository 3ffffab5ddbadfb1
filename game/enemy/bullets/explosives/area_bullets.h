// Bullets that end in something wider than one hit.
#pragma once

#include "engine/audio/sound.h"
#include "engine/core/layers.h"
#include "game/enemy/bullets/enemy_bullet.h"

namespace ZD {

// A rock from above. It hurts all around where it lands.
class RockDrop : public EnemyBullet {
 public:
  float dmgRadius = 1;
  engine::LayerMask effectLayer;
  engine::Ref<engine::Object> fxGun;  // of the landing, as is the sound
  engine::Vec3 scaleFx{1, 1, 1};
  engine::Asset<engine::Sound> gunSfx;
  engine::LifeRef<engine::Object> shadow;  // of who drops it; it goes back with the rock

  void DropOnGround(GameUnit* owner);  // its arrival does it, too

  void Fields(engine::FieldList& f) override;
  void OnEnabled() override;
  void OnDisabled() override;
};

// Hurts the vehicle also when it strikes a wall near that.
class AOEEnmyBullet : public EnemyBullet {
 public:
  float aoeDamageRadius = 1;

  void ImpactObstacle(engine::Collider& obstacle) override;

  void Fields(engine::FieldList& f) override;
  void OnEnabled() override;
};

// A smoke bomb. It hurts nobody, but leaves its cloud on whom it strikes.
class MiniBoss15BombSkill3 : public Bullet {
 public:
  engine::Ref<engine::Object> BlindSmoke;
  float TimeExist = 5;  // of the cloud, in seconds

  void SetupTime(float time) { TimeExist = time; }
  void Hit(GameUnit& unit) override;

  void Fields(engine::FieldList& f) override;
};

}  // namespace ZD
