// One blast around its object, in rings: for an event of the template.
#pragma once

#include "game/enemy/bullets/explosives/ring_damage.h"

namespace ZD {

class ExplodeAction : public engine::Component {
 public:
  DamageRings DamageRadius;  // nothing happens without one
  engine::LayerMask Layers;
  float Damage = 0;  // the battle multiplies it
  float PlayerDamageRatio = 0.2f;
  engine::Ref<engine::Object> FxPrefab;
  engine::Vec2 FxOffset;
  float ScaleFx = 1;
  engine::Event<> OnExplode;

  void SetDamage(float value) { Damage = value; }
  void Explode();

  void Fields(engine::FieldList& f) override;
};

}  // namespace ZD
