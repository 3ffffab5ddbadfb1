// The ringmaster's acts as a clown: his entrance, his jumps and his rolls, and the balls that hop off where he lands.
#pragma once

#include <string>
#include <vector>

#include "engine/core/layers.h"
#include "engine/core/object.h"
#include "engine/time/curve.h"
#include "engine/time/routine.h"
#include "game/enemy/ai/skills/performance_skill.h"
#include "game/enemy/bullets/bouncing_bullet_new.h"

namespace engine {
class Animator;
class SpriteRenderer;
}  // namespace engine

namespace ZD {

class Boss24;

// A ring of balls that hop off.
class Boss24BouncingBulletSkill : public PerformanceSkill {
 public:
  float startAngle = 0;
  int dirNumb = 3;
  GrowingHops hops;

  void Play() override;
  void Attack(engine::Vec2 direction);

  void Fields(engine::FieldList& f) override;
};

// An act tells the boss when it is over.
class Boss24ClownAct : public PerformanceSkill {
 public:
  engine::Ref<engine::Animator> anim;
  float endDelay = 0;

  void Play() final { Run(PerformAndReport()); }
  void Fields(engine::FieldList& f) override;

 protected:
  virtual engine::Routine Perform() = 0;
  Boss24& Clown() const;

 private:
  engine::Routine PerformAndReport();
};

// Rolls at the vehicle, up to the wall behind it, and hurts it in every step of their touch.
class Boss24ClownSkillRoll : public Boss24ClownAct {
 public:
  int rollNumb = 0;
  std::string startTrigger, shockTrigger, endTrigger;
  float animDelay = 0, shockDelay = 0;
  float RollSpeed = 0;
  engine::Curve rollCurve;
  engine::Ref<engine::Object> Khoi;  // the dust before a roll
  engine::LayerMask blockLayer;
  engine::Ref<engine::Collider> colliderDame;

  void Stop() override;
  void Fields(engine::FieldList& f) override;
  void OnStarted() override { Stop(); }
  void OnStay(engine::Collider& other) override;

 private:
  engine::Routine Perform() override;
  engine::Vec2 RollEnd() const;
};

// One high jump onto the vehicle.
class Boss24ClownSkillShow : public Boss24ClownAct {
 public:
  std::string animStartTrigger, animEndTrigger;
  float jumpInTime = 2, jumpHigh = 4, jumpingDamageRadius = 0;
  engine::Curve AnimationCurve;
  engine::Ref<engine::Object> warningObjPrefabs, fxExplose;
  float fxScale = 1;
  engine::Ref<engine::SpriteRenderer> shadow;
  float shadowMinAlpha = 0.2f, shadowMinScale = 0.2f;
  engine::Ref<Boss24BouncingBulletSkill> bouncingBulletSkill;  // it gets this one's numbers
  int bouncingDir = 6, bouncingNumb = 5;
  engine::LayerMask Layer{"PLAYER"};

  void JumpDown();  // the blast of a landing

  void Init(const SkillStats& stats, const GameMultiplier& multiplier) override;
  void Stop() override;
  void Fields(engine::FieldList& f) override;
  void OnStarted() override;

 protected:
  engine::Routine Perform() override;
  engine::Routine DoJump(float windUp);

 private:
  void SendShadow(engine::Vec2 target);
  void FetchShadow();
  void TriggerExplose();

  engine::Vec3 startPos, shadowOffset;
};

// Several of those.
class Boss24JumpSkill : public Boss24ClownSkillShow {
 public:
  int jumpNumb = 3;

  void Fields(engine::FieldList& f) override;

 private:
  engine::Routine Perform() override;
};

}  // namespace ZD
