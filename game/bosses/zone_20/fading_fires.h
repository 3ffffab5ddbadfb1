// Flames that burn for a while, and then fade in two steps.
#pragma once

#include "engine/time/routine.h"
#include "game/enemy/zones/contact_clock.h"

namespace engine {
class SpriteRenderer;
}  // namespace engine

namespace ZD {

// Only to be seen. It is switched off after the first step.
class MiniBoss20_Fire : public engine::Component {
 public:
  std::vector<engine::Ref<engine::SpriteRenderer>> renderers;
  float timeDealDamage = 0, timeFade = 0;

  void Go();

  void Fields(engine::FieldList& f) override;

 private:
  engine::Routine Burn();
  engine::Routine Fade(float alpha);
};

// Hurts the vehicle that stands in it, until then.
class Boss20FirePos : public MiniBoss20_Fire {
 public:
  engine::Ref<GameUnit> owner;
  float fireDamage = 0, fireHitInterval = 0;

  void OnStay(engine::Collider& other) override;

 private:
  ContactClock clock;
};

}  // namespace ZD
