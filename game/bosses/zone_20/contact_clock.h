#pragma once

#include "engine/time/clock.h"
#include "game/enemy/zones/hurt_vehicle.h"

namespace ZD {

// Hurts the vehicle for each so many seconds of touch, which add up over all its visits.
class ContactClock {
 public:
  // In each physics step of a touch.
  void Touch(const engine::Collider& other, float interval, float damage, GameUnit* source) {
    if (!IsLivingVehicle(other)) return;
    seconds += engine::DeltaTime();
    if (seconds < interval) return;
    seconds = 0;
    HurtVehicle(&other, damage, source);
  }

 private:
  float seconds = 0;
};

}  // namespace ZD
