// Tell a body's animator how its unit moves and whither it looks.
#pragma once

#include "game/units/ground_enemy.h"

namespace engine {
class Animator;
}  // namespace engine

namespace ZD {

// What the kinds share.
class MovingAnimation : public engine::Component {
 public:
  engine::Ref<engine::Animator> Anim;  // its own unless said

  void Fields(engine::FieldList& f) override;
  void OnCreated() override;
};

// "Speed": the square of its way in a frame.
class GroundEnemyMovingAnimationController : public MovingAnimation {
 public:
  engine::Ref<GroundEnemy> unit;  // the nearest above unless said

  void Fields(engine::FieldList& f) override;
  void OnCreated() override;
  void OnFrame() override;
};

// "Direction": above 0 while he looks up the screen.
class SoldierMovingAnimationController : public GroundEnemyMovingAnimationController {
 public:
  void OnFrame() override;
};

// "Direction": 1 while the target is above him, else -1.
class SoldierBazookaSwimAnimationControllerV3 : public GroundEnemyMovingAnimationController {
 public:
  void OnFrame() override;
};

// "Speed", and whither it looks in "DeltaX" and "DeltaY".
class FullDirectionMovingAnimController : public GroundEnemyMovingAnimationController {
 public:
  void OnFrame() override;
};

// "Direction" for any enemy, by its own place: also for one who is carried.
class HumanMovingAnimationController : public MovingAnimation {
 public:
  engine::Ref<Enemy> unit;  // the nearest above unless said

  void Fields(engine::FieldList& f) override;
  void OnCreated() override;
  void OnEnabled() override { motion.StandAt(transform.Position()); }
  void OnFrame() override;

 private:
  Motion motion;
};

// "DirectionX" and "DirectionY", when a skill aims a jump or a dive.
class Boss21AnimDirectionController : public MovingAnimation {
 public:
  engine::Vec3 AimDirection;
  void SetDir(const engine::Vec3& point);
};

}  // namespace ZD
