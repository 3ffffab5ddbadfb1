/*
 * Heals the vehicle on a tank event, or strengthens its shots while they keep hitting one target.
 */
#include "game/vehicle/actions/heal_action.h"

#include <algorithm>

#include "game/vehicle/actions/tank_events.h"

namespace ZD {

void AddHpOnEvent::OnInit() { ListenTo(Tank(), trigger, this, &AddHpOnEvent::OnEvent); }

void AddHpOnEvent::OnEvent() {
  BaseTank& tank = Tank();
  if (hpAtMost > 0 && tank.CurrentHp() / tank.HP() > hpAtMost) return;
  if (tank.IsAlive() && Utils::Chance(percentRate)) tank.AddCurrentHp(tank.HP() * percentHp + hp);
}

void DamageOverrideSameTarget::OnInit() {
  Tank().StartShootUnitSameTarget.Add(this, &DamageOverrideSameTarget::OnSameTarget);
  Tank().ResetEventShootUnitSameTarget.Add(this, &DamageOverrideSameTarget::OnOtherTarget);
}

void DamageOverrideSameTarget::OnSameTarget() {
  // The last step is cut to fit: with 0.2 a step and a limit of 0.5 the steps are 0.2, 0.2, 0.1,
  // then 0.
  const float step = std::clamp(maxDamagePercent - added, 0.0f, percentDamageInterval);
  added += step;
  Tank().percentDamageOveridePerShot += step;
}

// Clears the tank's whole number, not just this passive's part.
void DamageOverrideSameTarget::OnOtherTarget() { added = Tank().percentDamageOveridePerShot = 0; }

}  // namespace ZD
