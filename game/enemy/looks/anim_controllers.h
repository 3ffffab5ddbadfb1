// What makes bodies move with what their units do.
#pragma once

#include <string>

#include "engine/core/component.h"
#include "engine/core/layers.h"
#include "engine/time/routine.h"
#include "engine/time/tween.h"

namespace engine {
class Animator;
}

namespace ZD {

class Enemy;

// Each shot throws him back a step.
class SoldierBazookaAttackingAnimationController : public engine::Component {
 public:
  engine::Ref<engine::Animator> Anim;  // "Attack"
  engine::Ref<Enemy> owner;            // the nearest above unless said
  bool isRecoil = false;
  // Away from what; the first that is on counts.
  bool isRecoilByOffset = false, isRecoilByPlayer = false, isRecoilByPos = false;
  engine::Vec3 offset{0, 1};
  engine::Ref<engine::Object> posAngle;
  float distance = 0, time = 0;
  engine::LayerMask layerCheckCollision;
  engine::Curve animationCurve;

  void Attack();

  void Fields(engine::FieldList& f) override;
  void OnCreated() override;

 private:
  engine::Vec2 RecoilDirection() const;
};

// Takes out his gun once he has jumped off his jet ski.
class SoldierPirateController : public engine::Component {
 public:
  bool spawnByJetski = true;
  float timeAnimJump = 1;
  engine::Ref<engine::Animator> Anim;  // "Idle", when he came on foot
  engine::Ref<engine::Object> GunRenderer;

  void ActiveGun();
  void DeactiveGun();

  void Fields(engine::FieldList& f) override;
  void OnEnabled() override { Run(Arrive()); }

 private:
  engine::Routine Arrive();
};

// Tells its animator how far it has moved in this frame.
class BatAnimController : public engine::Component {
 public:
  engine::Ref<engine::Animator> anim;
  std::string directionXString, directionYString;

  void Fields(engine::FieldList& f) override;
  void OnEnabled() override;
  void OnFrame() override;

 private:
  engine::Vec3 lastPos;
};

// Begins its skeleton's clip anywhere, so that several of a kind don't move in step.
class RandomAnim : public engine::Component {
 public:
  void OnStarted() override;
};

}  // namespace ZD
