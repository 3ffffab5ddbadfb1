// An arm of lightning through points that its weapon moves. It hurts at each new touch of its collider, and stays.
#pragma once

#include <vector>

#include "game/enemy/bullets/enemy_bullet.h"

namespace engine {
class LineRenderer;
}

namespace ZD {

class LightningFXRaylight;

class LightningStrikeBullet : public EnemyBullet {
 public:
  engine::Ref<engine::LineRenderer> lightningRenderer;  // in the world
  engine::Ref<LightningFXRaylight> prfFXLightning;

  void DrawLine(const std::vector<engine::Vec3>& points);       // once: a lightning between each two
  void UpdateLinePos(const std::vector<engine::Vec3>& points);  // each frame

  void ImpactGameUnit(GameUnit& unit) override;

  void Fields(engine::FieldList& f) override;
  void OnDisabled() override;

 private:
  void HideLines();

  std::vector<engine::LifeRef<LightningFXRaylight>> lightnings;
};

}  // namespace ZD
