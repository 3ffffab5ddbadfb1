// Two lines along its right axis, between which something is about to fall.
#pragma once

#include <string>

#include "engine/core/component.h"

namespace engine {
class Animator;
}

namespace ZD {

class LineWarning : public engine::Component {
 public:
  engine::Ref<engine::Object> topLine, bottomLine;
  engine::Ref<engine::Animator> topAnim, bottomAnim;
  std::string warningTrigger = "Warning", idleTrigger = "Normal";
  float distanceBetween = 2, lineLength = 20;

  void Setup();  // lays them out
  void Warning() { Play(warningTrigger); }
  void Idle() { Play(idleTrigger); }

  void Fields(engine::FieldList& f) override;
  void OnEnabled() override { Setup(); }

 private:
  void Play(const std::string& state);
};

}  // namespace ZD
