// Triangles made in code, each frame if need be, in the units of the object.
#pragma once

#include <vector>

#include "engine/core/asset.h"
#include "engine/render/drawable.h"
#include "engine/render/painter.h"

namespace engine {

class MeshRenderer : public Drawable {
 public:
  std::vector<MeshPoint> points;
  std::vector<uint16_t> triangles;  // three points each
  Asset<Picture> picture;           // none draws the points' colours

  void Draw(Painter& painter) override;
  void Fields(FieldList& f) override;
};

}  // namespace engine
