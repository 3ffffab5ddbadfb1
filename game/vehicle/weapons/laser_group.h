// One beam of light: a line whose pattern runs, and a glow at either end.
#pragma once

#include "engine/core/object.h"

namespace engine {
class LineRenderer;
}

namespace ZD {

class LaserGroup : public engine::Component {
 public:
  void Show(engine::Vec2 from, engine::Vec2 to);  // each frame
  void Hide() { object.SetActive(false); }
  void Despawn();

  void Fields(engine::FieldList& f) override;

 private:
  engine::Ref<engine::LineRenderer> laserBeam;
  engine::Ref<engine::Object> laserStart, laserEnd;  // either may be missing
};

}  // namespace ZD
