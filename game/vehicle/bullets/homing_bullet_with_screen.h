// A rocket that picks an enemy on the screen and chases it, and another one if that falls. It may burst at the end.
#pragma once

#include "game/vehicle/bullets/base_bullet.h"

namespace ZD {

class GameUnit;

class HomingBulletWithScreen : public BaseBullet {
 public:
  void Init(float damage, float speed) override;

  void Fields(engine::FieldList& f) override;
  void OnFrame() override;
  void OnEnter(engine::Collider& other) override;

 private:
  void Chase();
  void Explode();

  engine::LifeRef<GameUnit> cachedUnit;
  float rotateSpeed = 400;      // degrees a second
  float timeDespawn = 4;        // seconds that it flies at most
  float percentDmgExplode = 0;  // of its damage, for all around; 0 without a blast
  float radiusTakeDmg = 1;
  float left = 0;
};

}  // namespace ZD
