// Skills for which an enemy needs nothing but itself: it blows itself up, or strikes from close by.
#pragma once

#include <string>
#include <vector>

#include "engine/core/event.h"
#include "engine/core/layers.h"
#include "engine/core/math.h"
#include "engine/time/routine.h"
#include "game/enemy/ai/base_skill_action.h"

namespace engine {
class Animator;
}

namespace ZD {

class GameUnit;

class BombermanSkill : public BaseSkillAction {
 public:
  float DamageRadius = 1;  // in which the target is hurt; the owner falls in any case

  void Play() override;
  void Fields(engine::FieldList& f) override;

 protected:
  virtual void Hurt(GameUnit& unit);
};

// The same, and nobody is to blame for it.
class Suicide_Skill : public BombermanSkill {
  void Hurt(GameUnit& unit) override;
};

enum class TypeTakeDamage { None, CircleCast, OverlapCircle };

class SoldierShieldSkill : public BaseSkillAction {
 public:
  engine::Event<> OnShootingStart;
  engine::Vec3 Offset;  // from the owner: the middle of the strike
  float DamageRadius = 1;
  // A cast strikes the first of these layers so far on from there; the circle only the target.
  TypeTakeDamage typeTakeDamage = TypeTakeDamage::OverlapCircle;
  engine::LayerMask layerMaskTakeDamage;
  float Distance = 0.5f;
  float delayAttack = 0.2f, delayTakeDamage = 0.2f;  // until the strike is seen, and from there until it hurts
  engine::Ref<engine::Animator> Anim;
  std::vector<std::string> Triggers;
  engine::Ref<engine::Object> fxShot;
  engine::Vec2 fxShotOffset;
  float scaleFXShot = 1, angleFXShot = 0;

  void PlayFXShot();

  void Play() override;
  void Fields(engine::FieldList& f) override;
  void OnDisabled() override { StopRoutines(); }

 private:
  engine::Routine Strike();
  GameUnit* Struck() const;
};

}  // namespace ZD
