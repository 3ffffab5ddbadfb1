/*
 * Gives each talent type its effect, with amounts read from the talent table by type and level.
 * The registered source goes through the player's talents and lets each change the tank's stats.
 * Other kinds leave the tank alone and answer GetValue, and two also report a base attribute. Of
 * maps a type to its one shared, constant object, so an effect must not keep anything between
 * calls.
 */
#include "game/garage/talents/base_talent.h"

#include <algorithm>

#include "game/data/tables/equipment_stats.h"
#include "game/data/tables/talents.h"
#include "game/profile/player.h"
#include "game/vehicle/base_tank.h"
#include "game/vehicle/tank_stats_sources.h"

namespace ZD {

static const TankStatsSource source("Talents", [](BaseTank& tank) {
  for (const auto& [type, level] : Player::Instance->talents.All()) BaseTalent::Of(type)->Excute(tank, level);
});

// Empty means that the talent adds no base attribute. The body is here because the header only
// declares BaseAttribute, and an optional needs the complete type.
std::optional<BaseAttribute> BaseTalent::GetBaseAttribute(int) const { return {}; }

// Uses the kind's own type, so the type passed to the constructor decides which table values it
// gets.
float BaseTalent::ValueAt(int level) const { return Tables::talentConfig->GetValueTalent(type, level); }

namespace {

using enum ETalentType;

struct PowerTalent final : BaseTalent {
  void Excute(BaseTank& tank, int level) const override { tank.unitAttribute.Damage.UpdateValueCount(ValueAt(level)); }
  // Reports the same amount that Excute applies, so a total built from it agrees with the tank.
  std::optional<BaseAttribute> GetBaseAttribute(int level) const override {
    return {{ValueAt(level), EAttribute::Damage}};
  }
  constexpr PowerTalent() : BaseTalent(Power) {}
};

struct StrengthTalent final : BaseTalent {
  void Excute(BaseTank& tank, int level) const override {
    // Maximum and current health get the same change, so a tank that starts full stays full.
    // Raising the maximum alone would leave it short by the talent's amount.
    tank.unitAttribute.MaxHp.UpdateValueCount(ValueAt(level));
    tank.unitAttribute.CurrentHp.UpdateValueCount(ValueAt(level));
  }
  std::optional<BaseAttribute> GetBaseAttribute(int level) const override { return {{ValueAt(level), EAttribute::Hp}}; }
  constexpr StrengthTalent() : BaseTalent(Strength) {}
};

struct AgileTalent final : BaseTalent {
  void Excute(BaseTank& tank, int level) const override {
    tank.tankStats.AttackSpeed.UpdateValuePercent(ValueAt(level));
  }
  constexpr AgileTalent() : BaseTalent(Agile) {}
};

struct HeadShotTalent final : BaseTalent {
  void Excute(BaseTank& tank, int level) const override {
    tank.bulletStats.CritDamageRate.UpdateValueCount(ValueAt(level));
  }
  constexpr HeadShotTalent() : BaseTalent(HeadShot) {}
};

struct GloryTalent final : BaseTalent {
  void Excute(BaseTank& tank, int level) const override { tank.tankStats.Evasion.UpdateValueCount(ValueAt(level)); }
  constexpr GloryTalent() : BaseTalent(Glory) {}
};

struct RecoverTalent final : BaseTalent {
  void Excute(BaseTank& tank, int level) const override {
    // This stat is a plain sum that the talent adds to; running the source twice on one tank would
    // count it twice.
    tank.tankStats.TalentIncreaseValue_UseSkill_AddHp += ValueAt(level);
  }
  constexpr RecoverTalent() : BaseTalent(Recover) {}
};

struct IronBulwalkTalent final : BaseTalent {
  void Excute(BaseTank& tank, int level) const override {
    tank.tankStats.ReduceDamage.UpdateValuePercent(ValueAt(level));
  }
  constexpr IronBulwalkTalent() : BaseTalent(IronBulwalk) {}
};

struct SkillCooldownTalent final : BaseTalent {
  void Excute(BaseTank& tank, int level) const override { tank.tankStats.captainSKillCooldown += ValueAt(level); }
  // What readers get stops at 0.5: a table value of 0.6 reads as 0.5, while 0.3 stays 0.3.
  float GetValue(int level) const override { return std::min(ValueAt(level), 0.5f); }
  constexpr SkillCooldownTalent() : BaseTalent(SkillCooldown) {}
};

// These leave the vehicle alone: rewards, pickups and captains ask for their value.
template <ETalentType TYPE>
struct ValueTalent final : BaseTalent {
  float GetValue(int level) const override { return ValueAt(level); }
  constexpr ValueTalent() : BaseTalent(TYPE) {}
};
using TimeRewardsTalent = ValueTalent<TimeReward>;
using ItemAbsorptionTalent = ValueTalent<ItemAbsorption>;
using BonusCoinTalent = ValueTalent<BonusCoin>;
using SkillPowerTalent = ValueTalent<SKillPower>;

// One constant object per kind, with static storage, so that KINDS can hold its address at compile
// time. The constructor written out in each kind is what allows a constant without an initializer.
template <class Kind>
constexpr Kind THE;

// A new kind has to be listed here, or Of returns null for its type. The order doesn't matter,
// since Of searches by type.
constexpr const BaseTalent* KINDS[] = {&THE<PowerTalent>,       &THE<StrengthTalent>,    &THE<AgileTalent>,
                                       &THE<HeadShotTalent>,    &THE<GloryTalent>,       &THE<RecoverTalent>,
                                       &THE<IronBulwalkTalent>, &THE<TimeRewardsTalent>, &THE<ItemAbsorptionTalent>,
                                       &THE<BonusCoinTalent>,   &THE<SkillPowerTalent>,  &THE<SkillCooldownTalent>};

}  // namespace

const BaseTalent* BaseTalent::Of(ETalentType type) {
  const auto found = std::ranges::find(KINDS, type, &BaseTalent::type);
  return found == std::end(KINDS) ? nullptr : *found;
}

}  // namespace ZD
