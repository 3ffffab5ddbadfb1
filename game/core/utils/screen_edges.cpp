#include "game/core/utils/screen_edges.h"

#include "engine/render/camera.h"

namespace ZD::Utils {

engine::Box ScreenBox() {
  const engine::Camera* camera = engine::Camera::Main();
  return camera ? camera->View() : engine::Box();
}

}  // namespace ZD::Utils
