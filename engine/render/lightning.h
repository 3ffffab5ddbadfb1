// A jagged bolt between two objects, whose shape changes many times a second.
#pragma once

#include <vector>

#include "engine/core/object.h"
#include "engine/render/drawable.h"

namespace engine {

class LightningBolt : public Drawable {
 public:
  Ref<Object> start, end;
  float width = 0.12f;    // world units; the white core takes a third of it
  float swing = 0.12f;    // how far it leaves the straight way, in parts of its length
  float every = 0.05f;    // seconds that a shape lasts
  float fineness = 0.3f;  // world units between two corners

  void Trigger() { left = 0; }  // a new shape at once

  void OnEnabled() override { Trigger(); }
  void OnFrame() override;
  void Draw(Painter& painter) override;
  void Fields(FieldList& f) override;

 private:
  void Shape(size_t corners);

  std::vector<float> shape;  // how far each corner lies beside the way, in parts of the swing
  float left = 0;
};

}  // namespace engine
