// A blast that hurts all enemies around it but the one that was struck.
#pragma once

#include "game/battle/effects/base_effect.h"

namespace engine {
class Collider;
}

namespace ZD {

class HItBazokaEffect : public AnimationEffect {
 public:
  float damage = 0;

  void UpdateRadius(float percent);  // 0.2 makes it a fifth wider
  void TakeDamageArea(const engine::Collider* struck);

  void Fields(engine::FieldList& f) override;
  void OnDisabled() override;

 private:
  float radius = 1;
  float wider = 1;  // times the radius
};

}  // namespace ZD
