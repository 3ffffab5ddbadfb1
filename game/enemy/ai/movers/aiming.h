// Keeps a turret on its unit's target, within a sector if it has one.
#pragma once

#include "engine/core/component.h"

namespace ZD {

class GameUnit;

class Aiming : public engine::Component {
 public:
  engine::Ref<GameUnit> Agent;  // the nearest above unless said
  bool UseCustomSpeed = false;  // else it turns as fast as its enemy
  float Speed = 180;
  engine::Ref<engine::Object> target;  // instead of the agent's
  bool UseLimit = false;
  float StartAngle = 0, Angle = 179.999f;  // where the sector begins, and its width counter-clockwise
  float OffsetRotation = 0;
  engine::Ref<engine::Object> parent;  // its top is angle 0; the map's without one
  bool UseLocal = true;

  void Fields(engine::FieldList& f) override;
  void OnStarted() override;
  void OnFrame() override;

 private:
  float WantedAngle(const engine::Object& aimed) const;
};

}  // namespace ZD
