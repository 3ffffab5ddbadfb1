// The base of skills in which the enemy itself is the weapon. Their damage is that of its touch.
#pragma once

#include <vector>

#include "engine/anim/animator.h"
#include "engine/core/event.h"
#include "game/enemy/ai/skills/scripted_skill.h"

namespace engine {
class ParticleSystem;
}

namespace ZD {

class ChargeSkill : public ScriptedSkill {
 public:
  float MoveSpeedGore = 8;
  engine::Ref<engine::Animator> MyAnim, BossAnim;  // both get its triggers
  std::vector<engine::Ref<engine::ParticleSystem>> fxGore;
  engine::Ref<engine::Object> wayMark;  // shown with the warning, and until it charges

  void ActiveFXGore(bool isActive);
  void HurtTarget();  // for events of kinds that don't hurt by themselves

  void Init(const SkillStats& stats, const GameMultiplier& multiplier) override;
  void Warning(bool show) override;

  void Fields(engine::FieldList& f) override;
  void OnDisabled() override;

 protected:
  void Relax() override;
  void Trigger(engine::AnimName state) const;
  void Hurt(const engine::Collider& player) const;
  engine::Vec3 Ahead(float distance) const;  // of the owner; behind it below 0
};

}  // namespace ZD
