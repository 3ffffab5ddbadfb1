// A section of a map around its object, whose things wired events show and hide together.
#pragma once

#include "engine/core/component.h"

namespace ZD {

class MapArea : public engine::Component {
 public:
  int Width = 11, Height = 22;  // tiles
  float TileSize = 0.64f;
  engine::Ref<engine::Object> camera;

  bool CameraCanSee() const;  // it is less than its own height above the camera
  void Active(bool active);   // its children

  void Fields(engine::FieldList& f) override;
};

}  // namespace ZD
