// Components that answer to what becomes of a unit.
#pragma once

#include <array>

#include "engine/core/component.h"
#include "engine/core/event.h"

namespace ZD {

class GameUnit;

// Its object is destroyed with the unit's death.
class UnitAutoDestroy : public engine::Component {
 public:
  engine::Ref<GameUnit> unit;  // on its own object unless said

  void Fields(engine::FieldList& f) override;
  void OnEnabled() override;
  void OnDisabled() override;

 private:
  void OnUnitDie() { object.Destroy(); }
};

// Up to four events, each raised once when the hit points are down to its share; one at most with each change, the
// last first.
class BossPartHpActiveEvent : public engine::Component {
 public:
  void OnHpChangedHandler(float currentHp, float hp);
  void Fields(engine::FieldList& f) override;

 private:
  struct Threshold {
    float share = 0;  // 0 is none, but for the first
    engine::Event<> event;
    bool activeEvent = false;
  };
  std::array<Threshold, 4> thresholds;
};

}  // namespace ZD
