// The lightning of the game, between two points of the world:
//   Utils::Spawn(*lightning, {}).ShowLine(gun, target, 0.3f);
#pragma once

#include "engine/core/object.h"
#include "engine/time/routine.h"

namespace engine {
class LightningBolt;
class LineRenderer;
}  // namespace engine

namespace ZD {

class LightningFXRaylight : public engine::Component {
 public:
  void ShowLine(engine::Vec2 from, engine::Vec2 to);                 // each frame, where the ends move
  void ShowLine(engine::Vec2 from, engine::Vec2 to, float seconds);  // and ends by itself

  // All of these give it back to the pool.
  void HideLine();
  void HideLine(float seconds);
  void HideLineFade(float speed);  // shrinks into its start

  // Off and on again.
  void HideEffect() { Show(false); }
  void ShowEffect();
  void SetActiveGlow(bool show) { glow->SetActive(show); }

  void Fields(engine::FieldList& f) override;

 private:
  void Show(bool on);
  engine::Routine HideLater(float seconds);
  engine::Routine Fade(float speed);

  engine::Ref<engine::LineRenderer> line;  // straight and faint, below the bolt
  engine::Ref<engine::LightningBolt> fx;   // with an object at either end
  engine::Ref<engine::Object> glow;        // lies along it
};

}  // namespace ZD
