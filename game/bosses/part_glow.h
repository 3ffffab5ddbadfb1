// Shows which part of a boss can be hit: a light that pulses on it meanwhile.
#pragma once

#include "engine/core/component.h"

namespace engine {
class SpriteRenderer;
}

namespace ZD {

class BossPart;

class PartGlow : public engine::Component {
 public:
  engine::Ref<BossPart> part;                 // the one above it unless said
  engine::Ref<engine::SpriteRenderer> light;  // on its object unless said

  void Fields(engine::FieldList& f) override;
  void OnCreated() override;
  void OnFrame() override;

 private:
  float strongest = 1;  // the light's own alpha
};

}  // namespace ZD
