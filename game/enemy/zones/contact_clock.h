#pragma once

#include "engine/time/clock.h"
#include "game/enemy/zones/hurt_vehicle.h"

namespace ZD {

// Hurts the vehicle for each so many seconds of touch, which add up over all its visits.
class ContactClock {
 public:
  // In each physics step of a touch; says whether it is the vehicle's.
  bool Touch(const engine::Collider& other, float interval, float damage, GameUnit* source) {
    if (!IsLivingVehicle(other)) return false;
    seconds += engine::DeltaTime();
    if (seconds < interval) return true;
    seconds = 0;
    HurtVehicle(&other, damage, source);
    return true;
  }

 private:
  float seconds = 0;
};

}  // namespace ZD
