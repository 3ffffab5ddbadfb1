// Rolls aside, out of the line of fire.
#pragma once

#include <vector>

#include "engine/physics/layers.h"
#include "engine/time/tween.h"
#include "game/enemy/ai/skills/performance_skill.h"

namespace engine {
class Animator;
}

namespace ZD {

class RollSkill : public PerformanceSkill {
 public:
  engine::Ref<engine::Animator> Anim;  // "Roll", "Idle", and "DirectionX": -1 to the right, 1 to the left
  bool UseRandomDistanceRoll = true;
  float DistanceRoll = 2, MinDistanceRoll = 1, MaxDistanceRoll = 3;
  float MinDistanceToExecuteRoll = 0.5f;  // where there is less room it stays
  std::vector<int> RollAngles{90, -90};   // from the way to the target, one of them
  int RangeAngle = 20;                    // how far it strays from that, to both sides together
  float SpeedRoll = 3;
  engine::LayerMask LayerCheckCollision;  // what stops it
  engine::Curve AnimationCurve;
  engine::Ref<engine::Object> GunRenderer;  // put away meanwhile

  void Play() override;
  void Stop() override;

  void Fields(engine::FieldList& f) override;

 private:
  engine::Vec2 EndPoint() const;
  void StandUp();
  engine::Tween rollTween;
};

}  // namespace ZD
