/*
 * Raises events as a boss part's health sinks past set shares, and declares the field of
 * UnitAutoDestroy. OnHpChangedHandler is listed among the fields so that content can connect it.
 */
#include "game/units/unit_watchers.h"

#include "game/units/game_unit.h"

namespace ZD {

static const engine::Registered<UnitAutoDestroy> registeredDestroy;
static const engine::Registered<BossPartHpActiveEvent> registeredEvents;

void UnitAutoDestroy::Fields(engine::FieldList& f) { f("unit", unit); }

void BossPartHpActiveEvent::Fields(engine::FieldList& f) {
  f("eventHp1Config", thresholds[0].share)("eventHp1", thresholds[0].event);
  f("eventHp2Config", thresholds[1].share)("eventHp2", thresholds[1].event);
  f("eventHp3Config", thresholds[2].share)("eventHp3", thresholds[2].event);
  f("eventHp4Config", thresholds[3].share)("eventHp4", thresholds[3].event);
  f("OnHpChangedHandler", &BossPartHpActiveEvent::OnHpChangedHandler);
}

// Raises at most one event a call, looking from the last threshold to the first. With shares of
// 0.75, 0.5 and 0.25, a fall to 40 % raises the second.
void BossPartHpActiveEvent::OnHpChangedHandler(float currentHp, float hp) {
  for (size_t i = thresholds.size(); i-- > 0;) {
    Threshold& next = thresholds[i];
    if (next.activeEvent || currentHp > next.share * hp || (i > 0 && next.share <= 0)) continue;
    // Set before the event, so a listener that changes the health again doesn't raise it twice.
    next.activeEvent = true;
    return next.event.Raise();
  }
}

}  // namespace ZD
