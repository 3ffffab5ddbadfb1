// What the tutorial writes over the battle without stopping it.
#pragma once

#include <string_view>

#include "engine/core/component.h"
#include "engine/time/routine.h"

namespace engine {
class Label;
}  // namespace engine

namespace ZD {

class UINoticeTutorial : public engine::Component {
 public:
  void Show(std::string_view key, float seconds);  // in place of the one before, with a time of its own
  void Fields(engine::FieldList& f) override;

 private:
  engine::Routine HideAfter(float seconds);

  engine::Ref<engine::Label> tutorialText;
};

}  // namespace ZD
