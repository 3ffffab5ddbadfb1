/*
 * Reads the main camera's view anew at each call, so results follow the camera.
 */
#include "game/core/utils/screen_edges.h"

#include <algorithm>

#include "engine/render/camera.h"

namespace ZD::Utils {

engine::Box ScreenBox() {
  const engine::Camera* camera = engine::Camera::Main();
  return camera ? camera->View() : engine::Box();
}

engine::Vec2 NearestInScreen(engine::Vec2 point, float margin) {
  const engine::Box box = ScreenBox();
  // std::clamp needs its lower bound no higher than its upper, so a view narrower than both
  // margins returns the point unmoved.
  if (box.Size().x < 2 * margin) return point;
  return {std::clamp(point.x, box.min.x + margin, box.max.x - margin),
          std::clamp(point.y, box.min.y + margin, box.max.y - margin)};
}

}  // namespace ZD::Utils
