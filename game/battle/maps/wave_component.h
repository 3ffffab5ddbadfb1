// What a map holds for the mode that it is played in. It stands on the map's root.
#pragma once

#include "engine/core/component.h"

namespace ZD {

class WaveComponent : public engine::Component {
 public:
  virtual void Init() = 0;                            // once the map stands
  virtual void InitHouseDropSkill(int /*most*/) {}    // so many units hold a skill
  virtual engine::Object* Exit() { return nullptr; }  // where the way ends, if not at a gate
};

}  // namespace ZD
