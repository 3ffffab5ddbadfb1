// Numbers of an animator that are set together.
#pragma once

#include <string>
#include <vector>

#include "engine/core/component.h"
#include "engine/core/map.h"

namespace engine {
class Animator;
}

namespace ZD {

// Filled through Fields as part of its holder. SetOn changes only the animator, so one set can be
// applied any number of times.
struct AnimatorValues {
  struct LayerWeightData {
    // The weight is a whole number, so a half-blended layer can't be expressed.
    int Layer = 0, Weight = 0;
    void Fields(engine::FieldList& f);
  };
  engine::Map<std::string, int> Integers;
  engine::Map<std::string, bool> Bools;
  engine::Map<std::string, float> Floats;
  std::vector<LayerWeightData> LayerWeights;

  void SetOn(engine::Animator& animator) const;
  void Fields(engine::FieldList& f);
};

}  // namespace ZD
