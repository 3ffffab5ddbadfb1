/*
 * Switches an area's children together and tells by height alone whether the camera is near.
 */
#include "game/battle/maps/map_area.h"

#include "engine/core/object.h"

namespace ZD {

static const engine::Registered<MapArea> registered;

void MapArea::Fields(engine::FieldList& f) {
  f("Width", Width)("Height", Height)("TileSize", TileSize)("camera", camera)("Active", &MapArea::Active);
}

bool MapArea::CameraCanSee() const {
  // By default that is 22 x 0.64 = 14.08. An area below the camera counts too, however far.
  return transform.Position().y - camera->transform.Position().y < TileSize * Height;
}

void MapArea::Active(bool active) {
  // A copy, since switching a child may change the list.
  const std::vector<engine::Ref<engine::Object>> children(object.Children().begin(), object.Children().end());
  for (const auto& child : children)
    if (child) child->SetActive(active);
}

}  // namespace ZD
