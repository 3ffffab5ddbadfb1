// Counts down before a paused battle goes on.
#pragma once

#include "engine/core/component.h"
#include "engine/time/routine.h"

namespace engine {
class Label;
}

namespace ZD {

class PopupResumeBattle : public engine::Component {
 public:
  void Show();

  void Fields(engine::FieldList& f) override;
  void OnDisabled() override;

 private:
  engine::Routine CountDown();
  engine::Ref<engine::Label> label;
};

}  // namespace ZD
