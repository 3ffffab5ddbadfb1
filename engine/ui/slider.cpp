#include "engine/ui/slider.h"

#include <algorithm>

#include "engine/core/object.h"
#include "engine/ui/rect.h"

namespace engine {

static const Registered<Slider> registered;

void Slider::Fields(FieldList& f) {
  f("OnChange", OnChange)("min", min)("max", max)("value", value)("wholeNumbers", wholeNumbers);
  f("interactable", interactable)("filled", filled)("handle", handle)("SetValue", &Slider::SetValue);
}

float Slider::Fitting(float wanted) const {
  if (!(wanted > min)) return min;  // not a number, too
  return std::min(wholeNumbers ? std::nearbyint(wanted) : wanted, max);
}

void Slider::SetValue(float newValue) {
  newValue = Fitting(newValue);
  if (newValue == value) return;
  value = newValue;
  Show();
  OnChange.Raise(value);
}

void Slider::SetRange(float newMin, float newMax) {
  min = newMin;
  max = std::max(newMin, newMax);
  SetValue(value);
  Show();
}

void Slider::Follow(const Touch& touch) {
  Box box = object.Need<Rect>().LocalBox();
  float part = (transform.ToLocal(touch.position).x - box.min.x) / std::max(box.Size().x, 1.0f);
  SetValue(Lerp(min, max, std::clamp(part, 0.0f, 1.0f)));
}

void Slider::Show() {
  float part = max > min ? (value - min) / (max - min) : 0;
  if (filled) {
    const Anchors& anchors = filled->GetAnchors();
    filled->SetAnchors({anchors.min, {part, anchors.max.y}});
  }
  if (handle) {
    const Anchors& anchors = handle->GetAnchors();
    handle->SetAnchors({{part, anchors.min.y}, {part, anchors.max.y}});
  }
}

}  // namespace engine
