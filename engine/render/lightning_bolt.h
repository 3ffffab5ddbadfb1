// A jagged bolt between two objects, which it follows. It takes a new shape many times a second, and when told.
#pragma once

#include <vector>

#include "engine/render/drawable.h"

namespace engine {

class LightningBolt : public Drawable {
 public:
  LightningBolt() { color = {0.25f, 0.6f, 1, 1}; }

  Ref<Object> start, end;  // its own object where there is none
  float width = 0.16f;     // in world units, at the start
  float strays = 0.18f;    // from the straight line, as a part of its length
  float lastsFor = 0.06f;  // seconds between new shapes; 0 keeps one until told

  void Trigger();  // a new shape at once

  void Fields(FieldList& f) override;
  void OnEnabled() override { Trigger(); }
  void OnFrame() override;
  void Draw(Painter& painter) override;

 private:
  // Points along the line and aside of it, both as parts of its length.
  using Shape = std::vector<Vec2>;
  static void Roughen(Shape& shape, float most, int times);
  void Draw(Painter& painter, const Shape& shape, float thickness, float tip, Color shade) const;

  Shape bolt, fork;
  float age = 0;
};

}  // namespace engine
