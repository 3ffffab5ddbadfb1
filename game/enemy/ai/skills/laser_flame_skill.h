// A beam of a fixed length along its object's up. Who turns the object calls UpdateSkill in each frame.
#pragma once

#include "engine/core/layers.h"
#include "engine/core/math.h"
#include "game/enemy/ai/base_skill_action.h"

namespace ZD {

class LightningFXRaylight;

class LaserFlameSkill : public BaseSkillAction {
 public:
  engine::Ref<LightningFXRaylight> laserLinePrefab;
  float LineLength = 0, radiusLine = 0.2f;
  float timeDPS = 0.5f;  // seconds between two hits
  engine::LayerMask layerDealDamage;

  void Init(const SkillStats& stats, const GameMultiplier& multiplier) override;  // as strong in every battle
  void Play() override;
  void UpdateSkill();
  void EndSkill();
  void Stop() override { EndSkill(); }

  void Fields(engine::FieldList& f) override;
  void OnFrame() override;
  void OnDisabled() override { EndSkill(); }

 private:
  engine::LifeRef<LightningFXRaylight> fxLight;
  engine::Vec2 pos1, pos2;
  float timer = 0;  // until the next hit
  bool isAttack = false;
};

}  // namespace ZD
