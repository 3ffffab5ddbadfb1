// The red dot on a button behind which something waits. The template is Kit/Dot.
#pragma once

#include <functional>

#include "engine/core/component.h"

namespace engine {
class Label;
}

namespace ZD {

class NotifyDot : public engine::Component {
 public:
  void Set(bool isShown);
  void SetCount(int count);  // nothing for 0
  // Asks now, whenever it comes into sight, and twice a second: for a cheap question that no message answers.
  void Watch(std::function<bool()> question);

  void Fields(engine::FieldList& f) override;
  void OnEnabled() override;

 private:
  engine::Routine Ask();

  engine::Ref<engine::Object> dot;
  engine::Ref<engine::Label> label;
  std::function<bool()> isWaiting;
};

}  // namespace ZD
