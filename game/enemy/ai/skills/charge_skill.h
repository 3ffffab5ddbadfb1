// The enemy itself is the weapon: it aims, takes a run-up, and charges through the player or up to a wall. When it has
// hit him it bounces back. Rams, drifting cars and horned bosses differ in their numbers.
#pragma once

#include <vector>

#include "engine/core/event.h"
#include "engine/core/math.h"
#include "engine/physics/body.h"
#include "engine/physics/layers.h"
#include "engine/time/routine.h"
#include "engine/time/tween.h"
#include "game/enemy/ai/skills/performance_skill.h"

namespace engine {
class Animator;
class ParticleSystem;
}  // namespace engine

namespace ZD {

class ChargeSkill : public PerformanceSkill {
 public:
  float PrepareTime = 0;                       // in which it turns to the target
  float TakeRunUp = 1, KnockbackDistance = 1;  // backwards, before it and after a hit
  float MoveSpeedGore = 8;
  float DistanceToGore = 0;      // at most; 0: as far as the target is...
  float ThroughDistance = 0.5f;  // ...and this beyond it
  engine::Curve MoveCurve;
  bool drifts = false;                    // keeps looking at the target on the way
  bool stopsAtHit = false;                // else it drives on to the end
  engine::LayerMask LayerCheckCollision;  // what it doesn't drive through
  float RadiusCheckCollison = 0.2f;

  engine::Ref<engine::Animator> Anim;                       // "TakeRunUp", "Gore", "Idle"
  std::vector<engine::Ref<engine::ParticleSystem>> fxGore;  // while it prepares and charges
  engine::Ref<engine::Object> hitFx;
  engine::Event<> StartPrepare, StartGore, OnHitPlayer, EndGoreThatDontHit, CompleteGore;

  void Init(const SkillStats& stats, const GameMultiplier& multiplier) override;  // the damage is the owner's touch
  void Play() override;
  void Stop() override;

  void Fields(engine::FieldList& f) override;
  void OnEnter(engine::Collider& other) override { Touch(other); }
  void OnHit(const engine::Contact& contact) override { Touch(contact.other); }
  void OnDisabled() override { Stop(); }

 private:
  void Touch(engine::Collider& other);
  engine::Routine Charge();
  engine::Routine Prepare();
  engine::Tween Push(float length, float speed);  // along where it looks, as far as there is room
  void LookAtTarget(float mostDegrees);
  void ShowFx(bool on);
  void Trigger(const char* state);

  engine::RoutineHandle running;
  engine::Tween dash;
  engine::Vec2 hitPos;
  bool charging = false, dashing = false;
};

}  // namespace ZD
