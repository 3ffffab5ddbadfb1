// Companions of a bullet that fly it on a way of their own. What it strikes on that is the bullet's matter.
#pragma once

#include "engine/core/object.h"
#include "engine/time/routine.h"
#include "engine/time/tween.h"

namespace ZD {

struct QShotFlight {
  float speed = 1;
  float minRandom = 1, maxRandom = 2;  // half the seconds of its circle
  float Distance1 = 2, Distance2 = 7;  // each leg is up to 1 longer

  void Fields(engine::FieldList& f);  // all but the speed
};

// A leg towards its mark, a full circle to the left or right, a second leg, and a burst.
class QShotBullet : public engine::Component {
 public:
  QShotFlight flight{.speed = 3, .Distance2 = 5};
  engine::Ref<engine::Object> Target;  // the mark
  engine::Ref<engine::Object> ExplosionFXPrefab;

  void SetupInfor(const QShotFlight& way);
  void Fields(engine::FieldList& f) override;

 protected:
  void SetOff() { Run(Fly()); }
  virtual engine::Routine WaitShot(float Dis2);  // the last leg, and all after it
  engine::Tween FlyLeg(float length);

 private:
  engine::Routine Fly();
};

// Along fixed points of the world, from the moment it appears.
class BulletQShot : public engine::Component {
 public:
  std::vector<engine::Vec3> startPaths;
  float Speed = 3, RotateOffset = 0.03f;

  void Fields(engine::FieldList& f) override;
  void OnEnabled() override;
  void OnDisabled() override { tmpTween.Kill(); }

 private:
  engine::Tween tmpTween;
};

}  // namespace ZD
