// Companions of a bullet that fly it on a way of their own. What it strikes on that is the bullet's matter.
#pragma once

#include "engine/core/object.h"
#include "engine/time/routine.h"
#include "engine/time/tween.h"

namespace ZD {

// A leg towards its mark, a full circle to the left or right, a second leg, and a burst.
class QShotBullet : public engine::Component {
 public:
  float moveSpeed = 3;
  float minRandom = 1, maxRandom = 2;  // half the seconds of its circle
  float Distance1 = 2, Distance2 = 5;  // each leg is up to 1 longer
  engine::Ref<engine::Object> Target;  // the mark
  engine::Ref<engine::Object> ExplosionFXPrefab;

  void SetupInfor(float speed, float least, float most, float firstLeg, float secondLeg);  // it sets off next frame

  void Fields(engine::FieldList& f) override;
  void OnFrame() override;
  void OnDisabled() override;

 protected:
  virtual engine::Routine WaitShot();  // the circle's time, and all after it
  engine::Tween FlyLeg(float length);
  void Burst();

  float Dis2 = 0, tWait = 2;
  bool moving = false;  // in its circle

 private:
  engine::Routine Fly();
  void Setup();

  bool Shot = false;
  float currentAngleSpeed = 0;
  engine::Tween tween;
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
