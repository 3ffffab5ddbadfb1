// Skills for which an enemy needs nothing but itself: it blows itself up, or strikes from close by.
#pragma once

#include <string>
#include <vector>

#include "engine/core/event.h"
#include "engine/core/math.h"
#include "engine/time/routine.h"
#include "game/enemy/ai/base_skill_action.h"

namespace engine {
class Animator;
}

namespace ZD {

class BombermanSkill : public BaseSkillAction {
 public:
  float DamageRadius = 1;  // in which the target is hurt; the owner falls in any case

  void Init(const SkillStats& stats, const GameMultiplier& multiplier) override;
  void Play() override;
  void Fields(engine::FieldList& f) override;

 private:
  float damage = 0;
};

class SoldierShieldSkill : public BaseSkillAction {
 public:
  engine::Event<> OnShootingStart;
  engine::Vec3 Offset;  // from the owner: the middle of the strike
  float DamageRadius = 1;
  float delayAttack = 0.2f, delayTakeDamage = 0.2f;  // until the strike is seen, and from there until it hurts
  engine::Ref<engine::Animator> Anim;
  std::vector<std::string> Triggers;
  engine::Ref<engine::Object> fxShot;
  engine::Vec2 fxShotOffset;
  float scaleFXShot = 1, angleFXShot = 0;

  void Init(const SkillStats& stats, const GameMultiplier& multiplier) override;
  void Play() override;
  void Fields(engine::FieldList& f) override;

 private:
  engine::Routine Strike();
  float damage = 0;
};

}  // namespace ZD
