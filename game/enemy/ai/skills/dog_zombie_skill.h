// A hound of wax. It spurts when it is hit, and leaps at its target twice in its life: at nine tenths of its hit
// points, and at half.
#pragma once

#include "engine/core/layers.h"
#include "engine/time/tween.h"
#include "game/enemy/ai/skills/performance_skill.h"

namespace engine {
class Animator;
}

namespace ZD {

class GameUnit;
class GroundEnemy;
class Weapon;

class DogZombieSkill : public PerformanceSkill {
 public:
  std::vector<engine::Ref<Weapon>> Weapons;  // its bite, and what it fires on landing
  engine::Ref<GroundEnemy> unit;
  float timeResetSpeed = 0.5f, speedChange = 2;  // of a spurt
  float distanceJump = 5, speedJump = 2;
  engine::LayerMask LayerCheckJump;  // what cuts a leap short
  engine::Curve AnimationCurve;
  engine::Ref<engine::Animator> Anim;

  void Init(const SkillStats& stats, const GameMultiplier& multiplier) override;
  void Play() override;

  void Fields(engine::FieldList& f) override;
  void OnEnabled() override { leaps = 0; }
  void OnStarted() override;
  void OnFrame() override;

 private:
  bool IsLeapDue() const;
  engine::Routine IEAttack(engine::Vec2 direction);
  engine::Routine IEPlusSpeed();
  void OnHurt(float damage, GameUnit& hurt);

  float AttackRangeOrigin = 0;
  int leaps = 0;  // in this life
};

}  // namespace ZD
