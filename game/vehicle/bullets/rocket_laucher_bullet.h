// A rocket that turns, ever more sharply, to what its gun saw when it was fired. It flies straight for good once it has
// left the view cone or touched anything.
#pragma once

#include "engine/time/curve.h"
#include "game/vehicle/bullets/cone_lock.h"
#include "game/vehicle/bullets/tank_bullet.h"

namespace ZD {

class RocketLaucherBullet : public TankBullet {
 public:
  ConeLock lock;

  void SetPace(float) override {}  // it flies as fast as the table says

  void Fields(engine::FieldList& f) override;
  void OnFrame() override;
  void OnEnter(engine::Collider& other) override;
  void OnDisabled() override;

 private:
  bool IsVisibleCone() const;

  float minRotateSpeed = 100, maxRotateSpeed = 500;  // degrees a second
  float durationUpdateRotateSpeed = 0.5f;
  engine::Curve animCurveUpdateRotateSpeeed;
  float age = 0;
};

}  // namespace ZD
