// Crowns and roofs that let through what is below them.
#pragma once

#include <vector>

#include "engine/core/component.h"
#include "engine/core/math.h"

namespace engine {
class SpriteRenderer;
}

namespace ZD {

class AutoHideObstacle : public engine::Component {
 public:
  std::vector<engine::Ref<engine::SpriteRenderer>> renderers;
  engine::Color NormalColor, HideColor;

  void Fields(engine::FieldList& f) override;
  void OnEnter(engine::Collider& other) override;
  void OnExit(engine::Collider& other) override;

 private:
  void Show(const engine::Color& color);
  int inside = 0;
};

}  // namespace ZD
