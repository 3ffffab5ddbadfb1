// Flames of burning oil. They burn the vehicle as long as it stands in their trigger.
#pragma once

#include "game/effects/base_effect.h"
#include "game/enemy/zones/contact_clock.h"

namespace ZD {

class OilFire : public AnimationEffect {
 public:
  float timeAlive = 7;          // seconds from PlayFx
  engine::Ref<GameUnit> Owner;  // whom the burns come from, if anybody

  void PlayFx() override;

  void Fields(engine::FieldList& f) override;
  void OnStay(engine::Collider& other) override;

 private:
  engine::Routine BurnOut();

  float damage = 10;  // of a burn, before the battle's multiplier
  float fireHitInterval = 0.1f;
  ContactClock clock;
  engine::RoutineHandle burning;
};

// Of large and of small pools.
class FireZ22 : public OilFire {};
class MiniFireZ22 : public OilFire {};

}  // namespace ZD
