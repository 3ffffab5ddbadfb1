// The numbers that every unit has.
#pragma once

#include "game/units/unit_attribute.h"

namespace ZD {

struct UnitStats {
  UnitAttribute MaxHp{1}, CurrentHp{1}, Damage, MoveSpeed;
  float DamgeMultiplier = 0;  // how much more each hit takes: 0.5 is half as much again
  float BaseHp = 0;           // of the vehicle when its stats were built

  void Install(float hp, float attack, float moveSpeed) {
    MaxHp.SetValueCount(hp);
    CurrentHp.SetValueCount(hp);
    Damage.SetValueCount(attack);
    MoveSpeed.SetValueCount(moveSpeed);
  }
};

}  // namespace ZD
