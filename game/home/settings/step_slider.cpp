/*
 * Moves a slider by a fixed step and closes each button at its end, also when the slider itself
 * was dragged.
 */
#include "game/home/settings/step_slider.h"

#include <algorithm>

#include "engine/ui/button.h"
#include "engine/ui/slider.h"

namespace ZD {

static const engine::Registered<StepSlider> registered;

void StepSlider::Fields(engine::FieldList& f) {
  f("slider", slider)("btnAdd", btnAdd)("btnSub", btnSub)("step", step);
  f("Add", &StepSlider::Add)("Sub", &StepSlider::Sub);
}

void StepSlider::OnStarted() {
  CheckEnds();
  slider->OnChange.Add(this, &StepSlider::CheckEnds);
}

// From 0.995 a step of 0.01 in a range up to 1 lands on exactly 1, which CheckEnds needs to close
// the plus button.
void StepSlider::Move(float by) { slider->SetValue(std::clamp(slider->Value() + by, slider->Min(), slider->Max())); }

void StepSlider::CheckEnds() {
  btnAdd->SetInteractable(slider->Value() < slider->Max());
  btnSub->SetInteractable(slider->Value() > slider->Min());
}

}  // namespace ZD
