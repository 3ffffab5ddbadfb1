// Triggers that know whether the player is inside.
#pragma once

#include "engine/core/component.h"

namespace ZD {

class SensorDetectPlayer : public engine::Component {
 public:
  bool isPlayerInside = false;
  engine::Ref<engine::Collider> infoCollision;  // his, meanwhile

  void OnEnabled() override { isPlayerInside = false; }
  void OnEnter(engine::Collider& other) override { Note(other, true); }
  void OnExit(engine::Collider& other) override { Note(other, false); }

 private:
  void Note(engine::Collider& other, bool isInside);
};

// The same for the vehicle and its parts.
class DetectPlayer : public engine::Component {
 public:
  bool detected = false;
  void OnStay(engine::Collider& other) override;
  void OnExit(engine::Collider& other) override;
};

}  // namespace ZD
