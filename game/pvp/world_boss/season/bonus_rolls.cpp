/*
 * Keeps the player's rolled bonuses in the save and sells new rolls. For each kind, the number of
 * rolls made picks the table entry that gives the price and, for attack and hit points, the
 * chances of the next roll. Roll joins check, payment, draw and count into one Trade, and
 * ResetBonus puts results and counts back to their beginning.
 */
#include "game/pvp/world_boss/season/bonus_rolls.h"

#include "engine/core/by_enum.h"
#include "engine/time/random.h"
#include "game/core/saved.h"
#include "game/data/tables/skills.h"
#include "game/data/tables/world_boss.h"
#include "game/home/vehicle_preview.h"
#include "game/profile/player.h"

namespace ZD {

namespace {

const Saved<int> ATK("atk_bonus_wb", -1), HP("hp_bonus_wb", -1), SKILL("skill_bonus_wb", -1);
// Looked up by ERollWB, so the order here must follow the order of that enum.
const engine::ByEnum<ERollWB, Saved<int>> ROLLED({Saved<int>("num_atk_bonus_wb"), Saved<int>("num_hp_bonus_wb"),
                                                  Saved<int>("num_skill_bonus_wb")});

const Saved<int>& Rolled(ERollWB kind) { return ROLLED[kind]; }
const DataWorldBoss& Numbers() { return *Tables::dataWorldBoss; }

// Of a table with an entry for each roll: that of the next one, else the last.
const auto& NextOf(const auto& entries, ERollWB kind) {
  // With 5 entries, a count of 2 picks entry 2 and a count of 7 picks entry 4. The count is raised
  // to at least 0 before it is turned into an unsigned index.
  return entries.at(std::min<size_t>(std::max(Rolled(kind).Get(), 0), entries.size() - 1));
}

const std::vector<DataPercentAtkBonus>& ChancesOf(ERollWB kind) {
  // Skill would fall through to the hit point table, so callers handle that kind before they come
  // here.
  return kind == ERollWB::Atk ? Numbers().PercentRandomAtkBonus : Numbers().PercentRandomHPBonus;
}

int DrawRow(ERollWB kind) { return engine::RandomByWeight(NextOf(ChancesOf(kind), kind).ListPercent); }

}  // namespace

int BonusRolls::GetIndexAtk() { return ATK.Get(); }
int BonusRolls::GetIndexHp() { return HP.Get(); }

std::optional<IDSkill> BonusRolls::GetIndexSkill(int slot) {
  // The -1 of an empty slot is not in the pool and so gives nullopt, as does a saved skill that
  // the pool does not hold.
  const auto skill = static_cast<IDSkill>(SKILL.Of(slot).Get());
  return std::ranges::count(ListSkill(), skill) ? std::optional(skill) : std::nullopt;
}

int BonusRolls::GetCountRandom(ERollWB kind) { return Rolled(kind).Get(); }

int BonusRolls::MaxCountRandom(ERollWB kind) {
  return static_cast<int>(kind == ERollWB::Skill ? Numbers().PriceRandomSkill.size() : ChancesOf(kind).size());
}

int BonusRolls::GetCashRoll(ERollWB kind) {
  return std::max(
      0, kind == ERollWB::Skill ? NextOf(Numbers().PriceRandomSkill, kind) : NextOf(ChancesOf(kind), kind).price);
}

bool BonusRolls::CanRoll(ERollWB kind) {
  // With the table's last row in hand a further roll is refused, even if the count allows it: of 5
  // rows, that is index 4.
  if (kind == ERollWB::Atk && GetIndexAtk() == std::ssize(Numbers().PercentAtkBonus) - 1) return false;
  if (kind == ERollWB::Hp && GetIndexHp() == std::ssize(Numbers().PercentHpBonus) - 1) return false;
  return GetCountRandom(kind) < MaxCountRandom(kind);
}

Trade BonusRolls::Roll(ERollWB kind) {
  Trade trade(PlacementLog::WB);
  trade.Require(CanRoll(kind)).Take(ECurrency::Cash, GetCashRoll(kind)).Then([kind] {
    // The draw must come before the count is raised. Both the price above and the chances are
    // looked up by the count, so raising it first would draw with the chances of the following
    // roll.
    kind == ERollWB::Atk ? RandomAtkBonus() : kind == ERollWB::Hp ? RandomHpBonus() : RandomSkill();
    Rolled(kind).Set(std::max(GetCountRandom(kind), 0) + 1);
  });
  return trade;
}

void BonusRolls::RandomAtkBonus() { ATK.Set(DrawRow(ERollWB::Atk)); }
void BonusRolls::RandomHpBonus() { HP.Set(DrawRow(ERollWB::Hp)); }

void BonusRolls::RandomSkill() {
  // Works on a copy from which each drawn skill is removed, so the slots get different skills. The
  // pool must hold at least SLOTS of them.
  std::vector<IDSkill> left = ListSkill();
  for (int slot = 0; slot < SLOTS; ++slot) {
    const auto drawn = left.begin() + engine::RandomInt(0, static_cast<int>(left.size()));
    SKILL.Of(slot).Set(static_cast<int>(*drawn));
    left.erase(drawn);
  }
}

void BonusRolls::ResetBonus() {
  ATK.Set(-1);
  HP.Set(-1);
  for (int slot = 0; slot < SLOTS; ++slot) SKILL.Of(slot).Set(-1);
  for (const Saved<int>& count : ROLLED) count.Set(0);
}

const std::vector<IDSkill>& BonusRolls::ListSkill() {
  // Built once, on first use, and its order then stays fixed; the reels rely on that to match a
  // skill with its picture. A skill whose id lies above Drone_Ice_Strike does not get in.
  static const std::vector<IDSkill> pool = [] {
    using enum IDSkill;
    std::vector<IDSkill> skills;
    for (int id = 0; id <= static_cast<int>(Drone_Ice_Strike); ++id) skills.push_back(static_cast<IDSkill>(id));
    for (const IDSkill spared : {Healing, HP_Boost, HP_Recover, Drone_Terrorist}) std::erase(skills, spared);
    return skills;
  }();
  return pool;
}

std::optional<IDSkill> BonusRolls::SkillOfVehicle() {
  const Data::BaseTank* vehicle = Player::Instance->GetCurrentTank()->GetBaseTank();
  const SkillInfo* skill = vehicle ? SkillOf(*vehicle) : nullptr;
  return skill ? std::optional(skill->skillType) : std::nullopt;
}

}  // namespace ZD
