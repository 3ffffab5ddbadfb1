// A soldier who carries a barrel: he bursts with it at his target, and when he is shot it tumbles back among his own.
#pragma once

#include "engine/core/event.h"
#include "engine/core/layers.h"
#include "engine/time/routine.h"
#include "engine/time/tween.h"
#include "game/enemy/ai/base_skill_action.h"

namespace engine {
class Animator;
}

namespace ZD {

class HazardZone;

// What stays of him, until the barrel has burst.
class Soldier_AOE_Barrel_Die : public engine::Component {
 public:
  engine::Event<> OnStartExplosion;
  engine::Ref<engine::Animator> anim;  // "Die", and "Direction": 1 when the target is below
  engine::Ref<engine::Object> bomb;
  float delayActiveBomb = 0.5f, distanceThrow = 1, speedThrow = 2;
  float powerUnit = 0.3f;  // height of the throw, for each unit of its length
  engine::Curve animationCurve;
  engine::Vec3 posActiveBombFront{0, 1}, posActiveBombBack{0, -1};
  float dmgAOE = 1, DamageRadius = 1;
  engine::LayerMask LayerDamageBlast, LayerDamageBlastPlayer;  // who takes all of it, and who the ratio below
  float ratioDamagePlayer = 0.3f;
  engine::Ref<HazardZone> subAttackEffect;
  float damageEffect = 10;

  void SetTarget(const engine::Vec3& position);
  void SetDirection(float direction);
  void SetAnimDie();
  void DieNow(float delay);

  void Fields(engine::FieldList& f) override;
  void OnDisabled() override;

 private:
  engine::Routine Throw();
  void Explode();
  void Hurt(engine::LayerMask layers, float damage) const;
  engine::Vec3 posActiveBomb, posTarget;
};

class Soldier_AOE_Barrel_Skill : public BaseSkillAction {
 public:
  engine::Ref<Soldier_AOE_Barrel_Die> prefabFxDie;

  void Die();  // for the owner's OnDie

  void Init(const SkillStats& stats, const GameMultiplier& multiplier) override;
  void Play() override;
  void Fields(engine::FieldList& f) override;

 private:
  float damageBlast = 0;
  bool isAutoDie = false;
};

}  // namespace ZD
