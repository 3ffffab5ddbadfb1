// Heals the vehicle after a hit, a kill or a wound, with some luck.
#pragma once

#include "game/vehicle/actions/bonus_actions.h"

namespace ZD {

class AddHpOnEvent : public BaseTankAction {
 public:
  ETankEvent trigger = ETankEvent::KillEnemy;
  float percentRate = 0;
  float percentHp = 0, hp = 0;  // of its full hit points, and more
  float hpAtMost = 0;           // only with that share of hit points or less; 0 for always
  void OnInit() override;

 private:
  void OnEvent();
};

// Each further shot at the same target is stronger than the last.
class DamageOverrideSameTarget : public BaseTankAction {
 public:
  float percentDamageInterval = 0, maxDamagePercent = 0;
  void OnInit() override;

 private:
  void OnSameTarget();
  void OnOtherTarget();
  float added = 0;
};

}  // namespace ZD
