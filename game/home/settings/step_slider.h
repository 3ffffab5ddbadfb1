// A slider between a minus and a plus button, each of which is closed at its end. The template is UI/NamedSlider.
#pragma once

#include "engine/core/component.h"

namespace engine {
class Button;
class Slider;
}  // namespace engine

namespace ZD {

class StepSlider : public engine::Component {
 public:
  void Fields(engine::FieldList& f) override;
  void OnStarted() override;

 private:
  void Add() { Move(step); }
  void Sub() { Move(-step); }
  void Move(float by);
  void CheckEnds();

  engine::Ref<engine::Slider> slider;
  engine::Ref<engine::Button> btnAdd, btnSub;
  float step = 0.01f;
};

}  // namespace ZD
