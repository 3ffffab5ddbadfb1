// A value set by dragging along a bar, or a bar that only shows one.
#pragma once

#include "engine/core/component.h"
#include "engine/core/event.h"
#include "engine/ui/touch.h"

namespace engine {

class Rect;

class Slider : public Component, public TouchReceiver {
 public:
  Event<float> OnChange;  // also when set from code
  bool interactable = true;
  bool wholeNumbers = false;

  void Fields(FieldList& f) override;
  void OnCreated() override { Show(); }

  float Value() const { return value; }
  void SetValue(float newValue);
  float Min() const { return min; }
  float Max() const { return max; }
  void SetRange(float newMin, float newMax);

  bool TakesTaps() const override { return interactable; }
  bool TakesDrag(Vec2 way) const override { return interactable && std::abs(way.x) > std::abs(way.y); }
  void OnPress(const Touch& touch) override { Follow(touch); }
  void OnDrag(const Touch& touch) override { Follow(touch); }

 private:
  float Fitting(float wanted) const;
  void Follow(const Touch& touch);
  void Show();

  float value = 0, min = 0, max = 1;
  Ref<Rect> filled, handle;  // one ends at the value, the other stands there
};

}  // namespace engine
