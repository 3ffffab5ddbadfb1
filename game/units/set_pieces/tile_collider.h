// Makes a collider as large as a tiled picture, however long a map draws that.
#pragma once

#include "engine/core/component.h"

namespace engine {
class BoxCollider;
class SpriteRenderer;
}  // namespace engine

namespace ZD {

class TileRendererColliderController : public engine::Component {
 public:
  engine::Ref<engine::SpriteRenderer> parentRenderer;
  engine::Ref<engine::BoxCollider> boxCollider;
  float yOffset = 0, xOffset = 0;  // the first widens, the second heightens

  void Fields(engine::FieldList& f) override;
  void OnStarted() override;
};

}  // namespace ZD
