// Beside a BulletBounceEnemy: bounces it to where the target stood, or after it. There it waits in a ring, and bursts.
#pragma once

#include "engine/time/routine.h"
#include "game/enemy/bullets/hops.h"

namespace engine {
class Animator;
class LineRenderer;
}  // namespace engine

namespace ZD {

class BulletBounceEnemy;

class BounceBullet : public engine::Component {
 public:
  Hops hops;
  engine::Ref<BulletBounceEnemy> bullet;
  engine::Ref<engine::Animator> AnimController;    // "Shot1" to "Shot3" for the hops, then "Wait"
  float flightRadius = 0.2f, OffsetCircle = 1.8f;  // within which it hurts on its way, and when it bursts
  float TimeChoNo = 1;                             // seconds of waiting
  bool Follows = false;                            // each hop makes for where `Quarry` is by then
  engine::LifeRef<engine::Object> Quarry;          // set after ResetPos
  engine::Ref<engine::Object> Alert;               // the ring, with a radius of 1
  engine::Ref<engine::Object> FxTail, Fxhit;       // behind it; where it touches the ground
  engine::Ref<engine::LineRenderer> lineRenderer;  // to the wall ahead

  void ResetPos(engine::Vec2 target);  // sets it off
  void RotateBullet(engine::Vec2 target);

  void Fields(engine::FieldList& f) override;
  void OnCreated() override;
  void OnEnabled() override;

 private:
  engine::Routine Bounce();
  void TouchGround();
  void Show(int hop);
  engine::Routine Burst();
};

}  // namespace ZD
