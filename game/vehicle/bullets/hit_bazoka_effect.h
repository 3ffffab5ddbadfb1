// A blast that hurts all enemies around it but the one that was struck.
#pragma once

#include "game/effects/base_effect.h"

namespace engine {
class Collider;
}

namespace ZD {

class HItBazokaEffect : public AnimationEffect {
 public:
  void SetDamage(float value) { damage = value; }
  // 0.2 is a fifth wider: than its usual radius, and than it is now. What is seen grows more than that.
  void UpdateRadius(float percent);
  void UpdateRadiusBonus(float percent);
  void TakeDamageArea(const engine::Collider* colliderImpact);

  void Fields(engine::FieldList& f) override;
  void OnCreated() override;
  void OnDisabled() override;

 private:
  float radius = 1;
  float attackRadius = 0;  // how far it hurts; each life begins with the template's
  engine::Ref<engine::Object> effectExplosion;
  float damage = 0, firstRadius = 0;
};

}  // namespace ZD
