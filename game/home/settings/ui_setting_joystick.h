// The size and the opacity of the battle's joystick, tried out on a picture of it before they are applied.
#pragma once

#include "game/ui/ui_base.h"

namespace engine {
class Button;
class Group;
class Slider;
}  // namespace engine

namespace ZD {

class UISettingJoystick : public UIBase {
 public:
  void Fields(engine::FieldList& f) override;
  void OnStarted() override;

 private:
  void ResetControl();   // both to the middle of their ranges
  void ChangeControl();  // applies and keeps them
  void Preview();

  engine::Ref<engine::Slider> sliderScale, sliderAlpha;
  engine::Ref<engine::Button> btnChange, btnReset;
  engine::Ref<engine::Group> preview;
};

}  // namespace ZD
