// One salvo of rockets, shared among the nearest targets or sent all around. Then it goes back to its pool.
#pragma once

#include "engine/time/routine.h"
#include "game/vehicle/turrets/sensor.h"

namespace ZD {

class RocketLaucherWeapon;

class FreeFireAction : public ObjectOwnsSensor {
 public:
  void SetDamage(float factor) { damageStack = factor; }  // on the vehicle's attack; before Init
  void Init(BaseTank& tank) override;                     // fires only while the battle runs

  void Fields(engine::FieldList& f) override;

 private:
  engine::Routine Salvo();
  void FireAt(RocketLaucherWeapon& launcher, GameUnit& target) const;
  static void FireTowards(RocketLaucherWeapon& launcher, float angle);

  int numTarget = 4;
  std::vector<engine::Ref<RocketLaucherWeapon>> lstWeapon;  // a rocket each
  float bulletSpeed = 8, damageStack = 1;
};

}  // namespace ZD
