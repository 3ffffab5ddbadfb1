// Skills that raise the vehicle's numbers or mend it. Each take adds to those before.
#include "game/battle/skills/base_skill.h"
#include "game/battle_ui/ui_game_play.h"
#include "game/vehicle/base_tank.h"

namespace ZD {

// The icon is skipped when no battle UI exists. The skills below change the vehicle before they
// call this, so the change holds either way.
static void ShowIcon(EStatsTank stats, float percent) {
  if (UIGamePlay::Instance) UIGamePlay::Instance->UpdateIconStats(stats, percent);
}

// --- Boosts

class Skill_AttackBoost_Minor : public BaseSkill {
  void Apply(BaseTank& tank) override {
    AddAttack(tank, Share("Value"));
    ShowIcon(EStatsTank::Attack, Share("Value"));
  }
};

class Skill_Attack_Spped_Boost_Minor : public BaseSkill {
  void Apply(BaseTank& tank) override {
    tank.tankStats.AttackSpeed.UpdateValuePercent(Share("Value"));
    ShowIcon(EStatsTank::AttackSpeed, Share("Value"));
  }
};

class Skill_Crit_Master_Minor : public BaseSkill {
  void Apply(BaseTank& tank) override {
    // The share goes in through UpdateValueCount, whereas attack speed and hit points take theirs
    // through UpdateValuePercent.
    tank.bulletStats.CritDamageRate.UpdateValueCount(Share("Value"));
    ShowIcon(EStatsTank::CritRate, Share("Value"));
  }
};

class Skill_HPBoost : public BaseSkill {
  void Apply(BaseTank& tank) override {
    // Read before the maximum is raised, so that the hit points added below are a share of the old
    // maximum: with Value 0.2 and a maximum of 1000 the vehicle gains 200.
    const float before = tank.HP();
    tank.unitAttribute.MaxHp.UpdateValuePercent(Share("Value"));
    ShowIcon(EStatsTank::Hp, Share("Value"));
    tank.AddCurrentHp(Share("Value") * before);
  }
};

// --- Mending

static float Mended(const BaseTank& tank, float share) {
  // HP() is the full amount, not what is left, so a badly hurt vehicle is mended by as much as a
  // whole one. The talent adds a flat amount: 0.3 of 1000 with a talent of 50 gives 350.
  return share * tank.HP() + tank.tankStats.TalentIncreaseValue_UseSkill_AddHp;
}

class Skill_HPRecover : public BaseSkill {
  void Apply(BaseTank& tank) override { tank.AddCurrentHp(Mended(tank, Share("Value"))); }
};

// A part at once and one each second, while the vehicle lives.
class Skill_Healing : public BaseSkill {
  bool Lasts() const override { return true; }
  // The total is worked out once, here. A maximum raised while the healing runs does not change
  // it.
  void Apply(BaseTank& tank) override { Run(Heal(tank, Mended(tank, Share("PercentHp")), Number("Time"))); }

  engine::Routine Heal(engine::Ref<BaseTank> tank, float total, float seconds) {
    // The first part comes before any wait. With a total of 350 and 5 seconds it gives 70 at
    // seconds 0 to 4 and ends at 5. The vehicle is checked again after each wait, since it may
    // have died meanwhile. With 0 seconds the body is never entered, so nothing is divided by
    // zero.
    for (float left = seconds; left > 0 && tank && tank->IsAlive(); --left) {
      tank->AddCurrentHp(total / seconds);
      co_await engine::Seconds(1);
    }
    Despawn();
  }
};

// --- Stronger with each lost hit point

// What it has lost already counts at once.
static void SetLostHpBonus(BaseTank& tank, LostHpBonus& record, float bonus, float share, float most) {
  record.UpdateValue(bonus, share, most);
  // A maximum of 1000 with 600 left passes 400 as lost.
  record.Excute(tank, tank.HP() - tank.CurrentHp());
}

class Skill_Rage : public BaseSkill {
  void Apply(BaseTank& tank) override {
    SetLostHpBonus(tank, tank.tankStats.UnitStats_Rage, Share("PercentDamage"), Share("PercentHPConditional"),
                   Share("MaxPercent"));
  }
};

class Skill_Berserker : public BaseSkill {
  void Apply(BaseTank& tank) override {
    SetLostHpBonus(tank, tank.tankStats.UnitStats_Berserker, Share("Percent"), Share("PercentHpConditional"),
                   Share("MaxPercent"));
  }
};

// The classes above are known only inside this file, so a new skill needs its own line here to be
// registered.
static const engine::Registered<Skill_AttackBoost_Minor> registeredAttack;
static const engine::Registered<Skill_Attack_Spped_Boost_Minor> registeredSpeed;
static const engine::Registered<Skill_Crit_Master_Minor> registeredCrit;
static const engine::Registered<Skill_HPBoost> registeredHp;
static const engine::Registered<Skill_HPRecover> registeredRecover;
static const engine::Registered<Skill_Healing> registeredHealing;
static const engine::Registered<Skill_Rage> registeredRage;
static const engine::Registered<Skill_Berserker> registeredBerserker;

}  // namespace ZD
