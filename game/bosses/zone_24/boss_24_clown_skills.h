// The ringmaster's acts as a clown: his entrance, his jumps and his rolls, and the balls that hop off where he lands.
#pragma once

#include <string>
#include <vector>

#include "engine/core/layers.h"
#include "engine/core/object.h"
#include "engine/time/curve.h"
#include "engine/time/routine.h"
#include "game/enemy/ai/skills/performance_skill.h"

namespace engine {
class Animator;
class SpriteRenderer;
}  // namespace engine

namespace ZD {

class Boss24;
class BouncingBulletNew;

// A ring of balls. Each hop is longer, higher and blasts wider than the one before, by its multiple.
class Boss24BouncingBulletSkill : public PerformanceSkill {
 public:
  engine::Ref<BouncingBulletNew> bulletPrefabs;
  float startAngle = 0;
  int dirNumb = 3, bounceNumb = 5;
  float bouncingDistance = 2, bounceDistanceMultiple = 1.5f;
  float bounceHeight = 2, bouncingHighMultiple = 1.2f;
  float bouncingDamageRadius = 1, overlapRadiusMultiple = 1.2f;
  engine::Curve bulletMoveCurve;
  bool deadlDamageAOE = false;
  float bouncingExplosionDamageMultiple = 1.2f;
  engine::Ref<engine::Object> fxBouncingExplose, fxGroundMark;
  float bouncingFxStartScale = 1;

  void LoadConfig();  // after a change of the above
  void Play() override;
  void Attack(engine::Vec2 direction);

  void Fields(engine::FieldList& f) override;
  void OnStarted() override { LoadConfig(); }

 private:
  std::vector<engine::Vec2> directions;
  std::vector<float> overlapRadius, bounceDistances, bouceHeights;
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
