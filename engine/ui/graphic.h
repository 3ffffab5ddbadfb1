// What a widget shows in its rectangle. Base of images and labels.
#pragma once

#include "engine/core/component.h"
#include "engine/core/math.h"

namespace engine {

class Graphic : public Component {
 public:
  Color color;
  bool takesTouches = true;  // off: touches go through to what lies below

  void Fields(FieldList& f) override;
  void SetAlpha(float alpha) { color.a = alpha; }
};

}  // namespace engine
