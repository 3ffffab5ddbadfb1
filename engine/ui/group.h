// Fades and switches all widgets from its object down.
#pragma once

#include "engine/core/component.h"

namespace engine {

class Group : public Component {
 public:
  float alpha = 1;
  bool interactable = true;  // off: widgets below do nothing, but still cover what lies behind them
  bool takesTouches = true;  // off: touches go through all of them

  void Fields(FieldList& f) override;
};

}  // namespace engine
