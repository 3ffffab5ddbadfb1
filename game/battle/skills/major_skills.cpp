// Skills whose numbers are their own, not a row's. A row of the table may name one of Skills/Major/ as its template.
#include "game/battle/skills/base_skill.h"
#include "game/vehicle/base_tank.h"

namespace ZD {

// The share comes from the template through Fields; the base's fields are listed too, so a
// template can still set them.
class Skill_Attack_Boost_Major : public BaseSkill {
 public:
  void Fields(engine::FieldList& f) override {
    BaseSkill::Fields(f);
    f("updatePercent", updatePercent);
  }

 private:
  void Apply(BaseTank& tank) override { AddAttack(tank, updatePercent); }
  float updatePercent = 0;
};

class Skill_Attack_Spped_Boost_Major : public BaseSkill {
 public:
  void Fields(engine::FieldList& f) override {
    BaseSkill::Fields(f);
    f("valueUpdate", valueUpdate);
  }

 private:
  // A fraction: 0.25 makes the attacks a quarter faster.
  void Apply(BaseTank& tank) override { tank.tankStats.AttackSpeed.UpdateValuePercent(valueUpdate); }
  float valueUpdate = 0;
};

// Both numbers are added to what the vehicle has, so a second take adds them again.
class Skill_Crit_Master_Major : public BaseSkill {
  void Apply(BaseTank& tank) override {
    tank.bulletStats.CritDamageChance += 0.1f;
    tank.bulletStats.CritDamageRate.UpdateValueCount(0.4f);
  }
};

// A boost for two seconds of every ten, to the battle's end.
class AuraSkill : public BaseSkill {
  bool Lasts() const override { return true; }
  void Apply(BaseTank& tank) override { Run(Pulse(tank)); }
  // Called with 1 to give and -1 to take back. The change must be proportional to the sign, or
  // each pulse would leave something behind.
  virtual void Boost(BaseTank& tank, float sign) = 0;

  // Holds a Ref, not a plain reference, because the vehicle may go during a wait; it is tested
  // again after each one. The skill's own object carries the routine and despawns only when the
  // vehicle is gone.
  engine::Routine Pulse(engine::Ref<BaseTank> tank) {
    while (true) {
      while (tank && !tank->IsAlive()) co_await engine::NextFrame();
      if (!tank) break;
      Boost(*tank, 1);
      co_await engine::Seconds(2);
      // Asks only whether the vehicle exists, not whether it lives: one that died during the two
      // seconds must lose the boost too, or it would keep it on coming back to life.
      if (tank) Boost(*tank, -1);
      co_await engine::Seconds(8);
    }
    Despawn();
  }
};

class Skill_CritAura : public AuraSkill {
  // Goes up by 0.475 and two seconds later down by the same, so other changes to the chance in
  // between are kept.
  void Boost(BaseTank& tank, float sign) override { tank.bulletStats.CritDamageChance += sign * 0.475f; }
};

class Skill_SpeedAura : public AuraSkill {
  void Boost(BaseTank& tank, float sign) override { tank.tankStats.AttackSpeed.UpdateValuePercent(sign * 0.625f); }
};

static const engine::Registered<Skill_Attack_Boost_Major> registeredAttack;
static const engine::Registered<Skill_Attack_Spped_Boost_Major> registeredSpeed;
static const engine::Registered<Skill_Crit_Master_Major> registeredCrit;
static const engine::Registered<Skill_CritAura> registeredCritAura;
static const engine::Registered<Skill_SpeedAura> registeredSpeedAura;

}  // namespace ZD
