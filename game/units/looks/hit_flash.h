// Lights its sprites up for a moment: wired to hits.
#pragma once

#include <vector>

#include "engine/core/component.h"

namespace engine {
class SpriteRenderer;
}

namespace ZD {

class SpriteGetHitFlashEffect : public engine::Component {
 public:
  std::vector<engine::Ref<engine::SpriteRenderer>> lightnessEffect;  // none: all on its object and below
  float timeFlash = 0.1f;                                            // there and back
  float brightness = 1;                                              // less for what is large and hit all the time

  void Flash();

  void Fields(engine::FieldList& f) override;
  void OnCreated() override;
  void OnDisabled() override { Light(0); }

 private:
  void Light(float strength);
  float lit = 0;
};

// The same for a thing of several sprites.
class MultipleSpriteGetHitFlashEffect : public SpriteGetHitFlashEffect {};

}  // namespace ZD
