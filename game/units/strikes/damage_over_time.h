// Effects that hurt their unit again and again.
#pragma once

#include "game/units/strikes/effect_skill.h"

namespace ZD {

// Ticks each time more than its interval has passed, until its duration is over. Its time stands still while the battle
// doesn't run.
class DamageOverTime : public EffectSkill {
 public:
  virtual void SetValue(float damage, float interval,
                        float seconds);  // the duration begins anew, and so does the interval

  void OnFrame() override;
  void OnDisabled() override;

 protected:
  virtual void ShowText(float damage, const engine::Vec3& place);

  struct Ticks {
    float damage = 0, intervalExcute = 0, timeExcute = 0;
    float timeExcuteCounter = 0, timeTimeInterval = 0;  // what has passed of the duration, and of the interval
  };
  Ticks ticks;
};

class EffectSkill_PoisonStrike : public DamageOverTime {};

// Further hits don't put off its next tick.
class EffectSkill_FlameStrike : public DamageOverTime {
 public:
  void SetValue(float damage, float interval, float seconds) override;

 protected:
  void ShowText(float damage, const engine::Vec3& place) override;
};

// What enemies put on the vehicle.
class EnemySubEffect : public DamageOverTime {};
class EnemySubEffect_PoisonEffect : public EnemySubEffect {};

// The unit leaks oil: a share of its full hit points at once and then each second, until it falls.
class EffectSubstats_BleedingHP : public EffectSkill {
 public:
  void SetValue(float share) { percentMinusHp = share; }
  void ExcuteEffect(GameUnit& unit) override;

 private:
  engine::Routine Bleed();
  float percentMinusHp = 0;
};

}  // namespace ZD
