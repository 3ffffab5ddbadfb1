/*
 * Looks into the box at each beat instead of waiting for touches, so a unit that is in it only
 * between two looks goes unhurt.
 */
#include "game/battle/hazards/dps_overlap_box_trap.h"

#include "engine/physics/query.h"
#include "game/units/game_unit.h"

namespace ZD {

static const engine::Registered<DPSOverlapBoxTrap> registered;

void DPSOverlapBoxTrap::Fields(engine::FieldList& f) {
  f("owner", owner)("layerTakeDamage", layerTakeDamage)("offset", offset)("sizeBox", sizeBox);
  f("timeDPS", timeDPS)("dps", dps)("isAutoActiveDPS", isAutoActiveDPS)("SetDPS", &DPSOverlapBoxTrap::SetDPS);
  f("ActiveDPS", &DPSOverlapBoxTrap::ActiveDPS)("DeActiveDPS", &DPSOverlapBoxTrap::DeActiveDPS);
}

void DPSOverlapBoxTrap::OnEnabled() {
  if (isAutoActiveDPS) ActiveDPS();
}

engine::Routine DPSOverlapBoxTrap::Tick() {
  for (;;) {
    // The offset follows the trap's turn, but the angle given is 0, so the box stays upright.
    const engine::Collider* inside = engine::FirstInBox(transform.ToWorld(offset), sizeBox, 0, layerTakeDamage);
    if (GameUnit* unit = inside ? GameUnit::Of(*inside) : nullptr)
      owner ? unit->TakeDamage(dps, owner.Get()) : unit->TakeDamage(dps, true);
    // Both values are read anew each round; 10 every 0.2 seconds makes about 50 a second.
    co_await engine::Seconds(timeDPS);
  }
}

}  // namespace ZD
