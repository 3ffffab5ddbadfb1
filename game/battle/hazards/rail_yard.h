// What stands and runs where bosses keep their trains. Each only reacts to what enters its trigger.
#pragma once

#include "engine/core/object.h"
#include "engine/time/curve.h"
#include "engine/time/routine.h"
#include "game/enemy/zones/contact_clock.h"

namespace engine {
class Animator;
}

namespace ZD {

// A carriage that hurts the vehicle, once for each touch.
class TrainMB23 : public engine::Component {
 public:
  float damage = 10;  // times the battle's multiplier

  void Fields(engine::FieldList& f) override;
  void OnEnter(engine::Collider& other) override;
};

// Shoves the vehicle off its track, but never into a wall.
class TrainPushPlayer : public engine::Component {
 public:
  float distancePush = 1, speedPush = 1;
  engine::Curve AnimationCurve;
  bool TrainLeft = false;  // and so it pushes to the right

  void Fields(engine::FieldList& f) override;
  void OnEnter(engine::Collider& other) override;
};

// Gives way to enemies' shots, and to what rolls over soldiers, by "VaCham".
class SpringMiniboss24 : public engine::Component {
 public:
  engine::Ref<engine::Animator> Anim;

  void Fields(engine::FieldList& f) override;
  void OnEnter(engine::Collider& other) override;
};

// Burns everybody in it a little with each step, and the vehicle fully from time to time.
class FireMiniBoss24 : public engine::Component {
 public:
  float damage = 10;  // times the battle's multiplier
  float reducePercent = 0.5f, fireHitInterval = 0.1f;
  engine::Ref<GameUnit> unit;  // who is to blame

  void Fields(engine::FieldList& f) override;
  void OnStay(engine::Collider& other) override;

 private:
  ContactClock clock;
};

// A screen that opens while an enemy's bullet passes.
class ColliderControllerBulletMB24 : public engine::Component {
 public:
  engine::Ref<engine::Collider> colliderBlockBullet;

  void Fields(engine::FieldList& f) override;
  void OnEnabled() override;
  void OnStay(engine::Collider& other) override;
  void OnExit(engine::Collider& other) override;

 private:
  engine::Routine CloseSoon();
};

}  // namespace ZD
