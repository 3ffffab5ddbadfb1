/*
 * Adds up the player's attack and hit points from the worn items, the current tank, substat texts
 * and the callbacks that TotalsPart objects have registered. Flat amounts and percents gather in
 * separate fields, and Atk() and Hp() apply the percents once the sums stand. A substat text is
 * parsed once and then served from a cache.
 */
#include "game/profile/player_totals.h"

#include <algorithm>
#include <unordered_map>
#include <vector>

#include "game/core/utils/brace_text.h"
#include "game/data/tables/equipment_stats.h"
#include "game/profile/inventory/equipment_change.h"
#include "game/profile/player_equipment.h"

namespace ZD {

// The list lives inside the function because TotalsPart objects in other .cpp files register
// during static initialization, whose order between files isn't fixed.
static std::vector<void (*)(PlayerTotals&)>& Parts() {
  static std::vector<void (*)(PlayerTotals&)> parts;
  return parts;
}

TotalsPart::TotalsPart(void (*add)(PlayerTotals& totals)) { Parts().push_back(add); }

PlayerTotals PlayerTotals::Of(const PlayerEquipment& player) {
  PlayerTotals totals;
  for (const auto& item : player.GetListEquipmentWearing()) {
    if (item) totals = With(totals, *item, item->Level);
  }
  if (const std::shared_ptr<TankInfo> tank = player.GetCurrentTank()) {
    totals.atk += tank->GetAtk();
    totals.hp += tank->GetHp();
    for (const std::string& substat : tank->GetSubstatsTank_Attribute()) totals.AddSubstat(substat);
  }
  for (const std::string& substat : player.tankInventory.SubStatsAllHero()) totals.AddSubstat(substat, "ALLHERO_");
  for (const std::string& substat : player.tankInventory.GetSkinSubstats()) totals.AddSubstat(substat);
  for (auto add : Parts()) add(totals);
  return totals;
}

void PlayerTotals::Add(const BaseAttribute& attribute) {
  (attribute.type == EAttribute::Hp ? hp : atk) += attribute.value;
}

// Whoever compares pieces asks for the same few hundred texts again and again.
static const Helper::SubStats& EntriesOf(const std::string& substat) {
  // References to values of an unordered_map survive later insertions, so the returned one stays
  // good while new texts come in.
  static std::unordered_map<std::string, Helper::SubStats> known;
  const auto found = known.find(substat);
  return found != known.end() ? found->second : known.emplace(substat, Helper::GetSubStats(substat)).first->second;
}

void PlayerTotals::AddSubstat(const std::string& substat, std::string_view prefix) {
  if (substat.empty() || substat == "None") return;
  const Helper::SubStats& stats = EntriesOf(substat);
  const std::string* type = stats.Find("Type");
  if (!type || !type->starts_with(prefix)) return;
  // With the prefix "ALLHERO_", "ALLHERO_INCREASE_ATK" becomes "INCREASE_ATK" and counts. Without
  // a prefix the same type stays whole and is turned away below.
  const std::string raised = type->substr(prefix.size());
  const bool isAtk = raised == "INCREASE_ATK";
  if (!isAtk && raised != "INCREASE_MAX_HP") return;
  // A missing entry or a negative number adds nothing. Value 100 and Percent 5 add 100 to the sum
  // and 0.05 to the fraction.
  auto gain = [&](const char* name) {
    const std::string* text = stats.Find(name);
    return text ? std::max(0.f, Helper::ParseFloat(*text)) : 0;
  };
  (isAtk ? atk : hp) += gain("Value");
  (isAtk ? atkPercent : hpPercent) += gain("Percent") / 100;
}

}  // namespace ZD
