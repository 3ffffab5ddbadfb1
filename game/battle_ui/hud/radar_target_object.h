// A blip for a target: it pulses while that lives, and is crossed out when it has fallen.
#pragma once

#include "engine/core/component.h"

namespace engine {
class Animator;
}

namespace ZD {

class RadarTargetObject : public engine::Component {
 public:
  bool IsAlive = false;

  void Init();
  void Alive();
  void Dead();

  void Fields(engine::FieldList& f) override;
  void OnDisabled() override { IsAlive = false; }

 private:
  engine::Ref<engine::Animator> animation;
  std::string clipIdle = "radarTargetIdle", clipDead = "radarTargetDead";
};

}  // namespace ZD
