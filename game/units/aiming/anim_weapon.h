// Lets an animation fire a weapon: clips call Attack.
#pragma once

#include "engine/core/component.h"

namespace ZD {

class Weapon;

class AttackByAnimWeapon : public engine::Component {
 public:
  engine::Ref<Weapon> weapon;
  void Attack();
  void Fields(engine::FieldList& f) override;
};

}  // namespace ZD
