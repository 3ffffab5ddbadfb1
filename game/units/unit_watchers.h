// Components that answer to what becomes of a unit.
#pragma once

#include <array>

#include "engine/core/event.h"
#include "game/units/death_watcher.h"

namespace ZD {

// Its object is destroyed with the unit's death.
class UnitAutoDestroy : public DeathWatcher {
 public:
  void Fields(engine::FieldList& f) override;

 private:
  void OnUnitDie(GameUnit& /*dead*/) override { object.Destroy(); }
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
