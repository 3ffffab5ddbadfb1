// Holds what items give the vehicle for a while: more attack, faster shots, a shield.
#pragma once

#include "engine/core/component.h"
#include "game/core/sole.h"

namespace ZD {

class BaseTank;
class ShieldHpTank;
class UnitAttribute;

class TankItemBooster : public engine::Component {
 public:
  static inline Sole<TankItemBooster> Instance;

  // While a boost runs, another one of its kind only sets the time that is left.
  void UpdateDamage_Percent(float percent, float seconds);
  void UpdateAttackSpeed_Percent(float percent, float seconds);
  void RemoveItem();  // ends both

  void InitShield(ShieldHpTank& shield, float hp);  // a shield that still stands gets the hit points instead
  bool HasShield() const;

  void Fields(engine::FieldList& f) override;
  void OnEnabled() override { Instance = this; }
  void OnFrame() override;
  void OnDisabled() override;

 private:
  class BossterVariable {
   public:
    void SetValue(UnitAttribute& stat, float percent, float seconds);
    void MinusTime(float seconds);
    void End();
    bool IsDone() const { return !boosted; }

   private:
    UnitAttribute* boosted = nullptr;
    float value_added = 0, timeExcute = 0;
  };

  engine::Ref<BaseTank> baseTank;
  engine::LifeRef<ShieldHpTank> currentShieldTank;
  BossterVariable damagePercent, attackSpeedPercent;
};

}  // namespace ZD
