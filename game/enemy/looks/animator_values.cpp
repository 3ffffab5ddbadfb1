/*
 * Passes a stored group of values to an animator, with whole numbers and flags turned into floats
 * because they share one setter.
 */
#include "game/enemy/looks/animator_values.h"

#include "engine/anim/animator.h"

namespace ZD {

void AnimatorValues::LayerWeightData::Fields(engine::FieldList& f) { f("Layer", Layer)("Weight", Weight); }

void AnimatorValues::Fields(engine::FieldList& f) {
  f("Integers", Integers)("Bools", Bools)("Floats", Floats)("LayerWeights", LayerWeights);
}

void AnimatorValues::SetOn(engine::Animator& animator) const {
  for (const auto& [name, value] : Integers) animator.Set(name, static_cast<float>(value));
  for (const auto& [name, value] : Bools) animator.Set(name, value ? 1 : 0);
  // Floats come last, so a name that also stands among the integers or flags ends with its float
  // value.
  for (const auto& [name, value] : Floats) animator.Set(name, value);
  for (const auto& [layer, weight] : LayerWeights) animator.SetLayerWeight(layer, static_cast<float>(weight));
}

}  // namespace ZD
