// What passives wait for.
#pragma once

#include "game/core/utils/random_picks.h"
#include "game/vehicle/actions/bonus_actions.h"
#include "game/vehicle/base_tank.h"

namespace ZD {

// The listener's method takes no arguments, so what the event carries is not passed on. An action
// that needs the unit, such as FireRing, adds itself to the event directly.
template <class T>
void ListenTo(BaseTank& tank, ETankEvent event, T* listener, void (T::*operation)()) {
  switch (event) {
    case ETankEvent::AttackEnemy:
      return tank.EventAttackUnit.Add(listener, operation);
    case ETankEvent::KillEnemy:
      return tank.EventKillUnit.Add(listener, operation);
    case ETankEvent::ReceiveDamage:
      return tank.EventReceiveDamage.Add(listener, operation);
  }
}

}  // namespace ZD
