// One toast: it fades in while it slides from one height to another, stays its time and goes, all in real time.
#pragma once

#include <string_view>

#include "engine/core/component.h"
#include "engine/core/math.h"
#include "engine/time/routine.h"

namespace engine {
class Label;
}

namespace ZD {

class ToastElement : public engine::Component {
 public:
  ToastElement& Colored(engine::Color color);
  void ShowMsg(std::string_view content, float startPosY, float desPosY, float timeDestroy);
  void LeaveToNextWindow() { Run(MakeWay()); }  // whose title it would cover

  void Fields(engine::FieldList& f) override;

 protected:
  engine::Ref<engine::Label> txtContent;

 private:
  void FitPanel();
  engine::Routine Live(float desPosY, float timeDestroy);
  engine::Routine MakeWay();
  engine::Routine Fade();
};

// One whose letters are as large as its sender says.
class ElementPopupMessage : public ToastElement {
 public:
  ElementPopupMessage& Sized(float fontSize);
};

}  // namespace ZD
