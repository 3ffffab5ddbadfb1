// Decor that goes somewhere, and what follows or shows that.
#pragma once

#include <string>

#include "engine/core/component.h"
#include "engine/core/math.h"

namespace engine {
class Animator;
}

namespace ZD {

// Walks to and fro between two points, and waits at each.
class WatcherMoving : public engine::Component {
 public:
  engine::Ref<engine::Animator> anim;
  engine::Vec3 startPos, endPos;  // from where it stands
  float moveSpeed = 1, waitTime = 0;
  bool moveVertical = false;      // its animator hears "Speed" and "Direction"; else it is mirrored
  std::string animStringTrigger;  // at each stop of one that is mirrored

  void Fields(engine::FieldList& f) override;
  void OnStarted() override;
  void OnLateFrame() override;

 private:
  void SetOff();
  void Arrive();

  engine::Vec3 from, to;
  bool isWalking = false;
  float waited = 0;
};

// Sends a picture from one point to another, once.
class AnimationFxMoving : public engine::Component {
 public:
  engine::Ref<engine::Object> baseEffect;
  engine::Vec3 startPos{1, 1}, endPos{2, 2};  // from where it stands
  float moveSpeed = 1;
  engine::Event<> OnMoveDone;

  void StartMove();

  void Fields(engine::FieldList& f) override;
  void OnStarted() override;
};

// A car that is in the air for as long as it moves.
class CarMovingAnimation : public engine::Component {
 public:
  engine::Ref<engine::Animator> Anim;
  engine::Ref<engine::Object> Shadow, ShadowFly;
  engine::Ref<engine::Collider> colliderSkill;  // off once it stands

  void Fields(engine::FieldList& f) override;
  void OnStarted() override;
  void OnFrame() override;

 private:
  engine::Vec3 lastPos;
};

// Rolls where the keys say, and tells its animator in which of eight directions.
class MonoWheelSimpleMove : public engine::Component {
 public:
  engine::Ref<engine::Animator> anim;
  std::string directionX, directionY;
  float moveSpeed = 1;

  void Fields(engine::FieldList& f) override;
  void OnStarted() override;
  void OnFrame() override;
  void OnLateFrame() override;

 private:
  engine::Vec3 lastPos;
};

// Keeps to an anchor, and turns after it a little late.
class TestController : public engine::Component {
 public:
  engine::Ref<engine::Object> Anchor;
  float rotationSpeed = 2;

  void Fields(engine::FieldList& f) override;
  void OnFrame() override;
};

// Turns a child as far again as it is turned itself.
class SkelectonRotationOverride : public engine::Component {
 public:
  engine::Ref<engine::Object> childSpine;

  void Fields(engine::FieldList& f) override;
  void OnStarted() override;
  void OnFrame() override;

 private:
  float offsetRotation = 0;
};

}  // namespace ZD
