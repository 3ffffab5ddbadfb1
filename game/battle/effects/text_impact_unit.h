// Writes what its unit loses with each hit.
#pragma once

#include "engine/core/component.h"
#include "engine/core/math.h"

namespace ZD {

class GameUnit;

class TextImpactUnit : public engine::Component {
 public:
  engine::Ref<GameUnit> gameUnit;  // the one on its object unless said

  void Fields(engine::FieldList& f) override;
  void OnEnabled() override;
  void OnDisabled() override;

 protected:
  virtual void OnTakeDamage(float value, GameUnit& unit);
  void Show(float value, const GameUnit& unit, const engine::Vec3& place, bool isPlayers) const;
};

// Elsewhere than on the unit, and also for poison and fire, which have texts of their own.
class TextImpactUnitOffset : public TextImpactUnit {
 public:
  engine::Vec3 offset;
  void Fields(engine::FieldList& f) override;

 protected:
  void OnTakeDamage(float value, GameUnit& unit) override;
};

}  // namespace ZD
