// Draws what stands lower on the screen in front of what stands higher, as the battle is seen at a slant.
#pragma once

#include <vector>

#include "engine/core/component.h"

namespace engine {
class SpriteRenderer;
}

namespace ZD {

class SortingOrderController : public engine::Component {
 public:
  float sHeight = 1;  // of the picture: it stands on its lower edge
  float OffsetY = 0;
  float timerMax = 0.2f;                                         // seconds between two looks at its place
  bool runOnlyOnce = false;                                      // it never moves
  std::vector<engine::Ref<engine::SpriteRenderer>> lstSpriteUp;  // drawn right above it

  void Fields(engine::FieldList& f) override;
  void OnEnabled() override { timer = 0; }
  void OnLateFrame() override;

 private:
  float timer = 0;  // for ever once it has looked, if once is enough
};

}  // namespace ZD
