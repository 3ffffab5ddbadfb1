// Its enemy bursts on the player who touches the trigger beside this. Nobody needs to play it.
#pragma once

#include "engine/core/math.h"
#include "game/enemy/ai/base_skill_action.h"

namespace ZD {

class SkillTouchAndExplodeQuorr : public BaseSkillAction {
 public:
  float DamageSkill = 0, playerDamageRatio = 1;
  engine::Ref<Enemy> EnemyCallEvent;  // who bursts: its owner unless said
  engine::Ref<engine::Object> fxExplosion;
  engine::Vec2 fxExplosionOffset;
  float scaleFxExplosion = 1;

  void Init(const SkillStats& stats, const GameMultiplier& multiplier) override;
  void Play() override {}
  void SpawnFX();  // for the enemy's death

  void Fields(engine::FieldList& f) override;
  void OnEnter(engine::Collider& other) override;
};

}  // namespace ZD
