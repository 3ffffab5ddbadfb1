// A rocket that picks an enemy on the screen and chases it, and another one if that falls. With nobody to chase it
// makes for some point of the screen and ends there.
#pragma once

#include "engine/core/layers.h"
#include "game/vehicle/bullets/base_bullet.h"

namespace ZD {

class GameUnit;

class HomingBulletWithScreen : public BaseBullet {
 public:
  void Init(float damage, float speed) override;

  void OnFrame() override;
  void OnEnter(engine::Collider& other) override;
  void OnDisabled() override;

 protected:
  virtual void Explode() {}  // after its hit

 private:
  void ChooseTarget();

  struct Chase {
    engine::LifeRef<GameUnit> cachedUnit;
    bool canFindTarget = false;  // there was somebody when it last looked
    engine::Vec2 targetPosition;
    float rotateSpeed = 500;  // degrees a second
    float timeDespawn = 4;    // seconds left
  };
  Chase chase;
};

// The same with a blast, of which the unit that was struck takes its share too.
class RocketShotExplodeEnd : public HomingBulletWithScreen {
 public:
  void PlayFx(engine::Vec2 point) override;
  void Fields(engine::FieldList& f) override;

 protected:
  void Explode() override;

 private:
  float percentDmgExplode = 0;  // of its damage; 100 is all
  float radiusTakeDmg = 1;
  engine::LayerMask layer;
  engine::Vec3 sizeFx{1, 1, 1};
};

}  // namespace ZD
