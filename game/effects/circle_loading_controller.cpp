/*
 * Turns an angle into the filled share of a sprite, an image or both, whichever its object has.
 */
#include "game/effects/circle_loading_controller.h"

#include <algorithm>

#include "engine/core/object.h"
#include "engine/render/sprite.h"
#include "engine/ui/image.h"

namespace ZD {

static const engine::Registered<CircleLoadingController> registered;

void CircleLoadingController::SetArc(float degrees) {
  // Clamped first, so the fill stays between 0 and 1: 90 gives 0.25, 400 gives 1.
  arc = std::clamp(degrees, 0.0f, 360.0f);
  if (auto* sprite = Get<engine::SpriteRenderer>()) sprite->fill = arc / 360;
  if (auto* image = Get<engine::Image>()) image->fill = arc / 360;
}

}  // namespace ZD
