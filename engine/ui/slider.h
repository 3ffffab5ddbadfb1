// A value set by dragging a handle, or a bar that shows one when it isn't interactable.
#pragma once

#include "engine/core/component.h"
#include "engine/core/event.h"
#include "engine/ui/touch.h"

namespace engine {

class Rect;

class Slider : public Component, public TouchReceiver {
 public:
  Event<float> OnChange;  // also when set from code, if the value changed
  bool interactable = true;
  bool wholeNumbers = false;

  void Fields(FieldList& f) override;
  void OnCreated() override;
  float Value() const { return value; }
  void SetValue(float value);
  float Min() const { return min; }
  float Max() const { return max; }
  void SetRange(float min, float max);  // the value is kept in it

  bool TakesTaps() const override { return interactable; }
  bool TakesDrag(Vec2 direction) const override;
  void OnPress(const Touch& touch) override;
  void OnDrag(const Touch& touch) override;

 private:
  void Show();
  float value = 0, min = 0, max = 1;
  Ref<Rect> filled, handle;  // the bar grows with the value, the handle stands at its end
};

}  // namespace engine
