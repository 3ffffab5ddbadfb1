// The umbrella: a unit around the vehicle that takes enemies' shots in its place. It stays open for a while or until
// its hit points are spent, and opens again after a pause.
#pragma once

#include "game/units/game_unit.h"

namespace ZD {

class BaseTank;

class EffectSkill_Guardian : public GameUnit {
 public:
  void SetValue(float cooldown, float blockTime, float shareOfHp);
  void ExcuteEffect(GameUnit* unit);  // opens over the vehicle; for anything else it goes back to the pool
  void ActiveShield(bool isActive);
  bool IsActiveShield() const { return isActiveShield; }

  void Die() override;  // only closes

  void Fields(engine::FieldList& f) override;
  void OnLateFrame() override;

 private:
  engine::Ref<engine::Object> goShield;
  engine::Ref<BaseTank> baseTank;
  float timeCooldown = 0, timeBlockDamage = 0;
  float hpPercent = 0;  // of the vehicle's
  bool isActiveShield = false;
  float elapsed = 0;  // since it opened or closed
};

}  // namespace ZD
