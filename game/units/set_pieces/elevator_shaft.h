// Draws a lift's shaft from above and a little in front: the platform grows out of the near edge as it rises, and the
// shadows leave it. The size of the shaft is that of its base sprite.
#pragma once

#include "engine/core/component.h"
#include "engine/core/math.h"

namespace engine {
class BoxCollider;
class SpriteMask;
class SpriteRenderer;
}  // namespace engine

namespace ZD {

class ElevatorSizeController : public engine::Component {
 public:
  // Each on an object of its own. Their pictures hang by their middle, lower edge, upper edge and lower left corner.
  engine::Ref<engine::SpriteRenderer> baseRenderer, panelRenderer, upShadowRenderer, leftShadowRenderer;
  engine::Ref<engine::BoxCollider> blockCollider;
  float shadowStartMovePosMultiple = 0.5f;  // of the way up, from where the light reaches the platform
  float panelSizeXStartOffer = 0.2f;        // how much narrower it is down there
  float panelHigh = 0;                      // up to the shaft's height

  engine::Vec2 Size() const;
  virtual void SetupConfig();

  void Fields(engine::FieldList& f) override;
  void OnLateFrame() override { SetupConfig(); }
};

// For a lift that carries enemies: with the floor's edge, the mask that they are seen through, and a wall around the
// hole.
class ElevatorEnemySpriteController : public ElevatorSizeController {
 public:
  engine::Ref<engine::SpriteRenderer> floorRenderer;
  engine::Ref<engine::SpriteMask> spriteMask;

  void UpdateConfig();
  void SetupConfig() override { UpdateConfig(); }
  void Fields(engine::FieldList& f) override;
};

}  // namespace ZD
