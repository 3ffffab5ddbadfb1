/*
 * Keeps a record of what the player fights with and prints it as tables. Enter stands for one
 * battle and counts the vehicle, gear, captain and passives in use; Lose notes a defeat with what
 * was used in it. The number of the current battle ties them together: Count stamps it on each use
 * and Lose picks the uses that bear it, so Lose has to come after its own battle's Enter and
 * before the next.
 */
#include "tools/career/worn.h"

#include <algorithm>
#include <cstdio>
#include <set>

#include "engine/core/enum_names.h"
#include "engine/time/format.h"
#include "game/captains/captain_inventory.h"
#include "game/core/utils/brace_text.h"
#include "game/profile/player.h"

namespace career {

using namespace ZD;

static constexpr const char* PASSIVE = "passive";
// What comes back after so many battles is new again: it is far rarer then, and has more passives.
static constexpr int FORGOTTEN = 100;

// Only compares, and stores nothing, so Print can also ask it about the stretch that is still
// running. On a tie the earlier one stays.
Worn::Wait Worn::LongestUntil(const std::string& name) const {
  return battles - lastNew > longest.battles ? Wait{battles - lastNew, name} : longest;
}

void Worn::Count(const char* kind, const std::string& name, int zone) {
  Use& use = uses[{kind, name}];
  // This compares addresses, not text, and works because Enter passes PASSIVE itself. Last used in
  // battle 20, a piece is new again in 121 but not in 120.
  if (kind != PASSIVE && (use.battles == 0 || battles - use.last > FORGOTTEN)) {
    // Has to come before lastNew moves, or the wait would be 0.
    longest = LongestUntil(name);
    lastNew = battles;
  }
  // The first use sets both zones, so that min and max below don't start from the defaults.
  if (use.battles++ == 0) use.firstZone = use.lastZone = zone, use.first = battles;
  use.firstZone = std::min(use.firstZone, zone);
  use.lastZone = std::max(use.lastZone, zone);
  use.last = battles;
}

void Worn::Enter(int zone) {
  // Indexed by the value of the item's type, so the order has to follow EEquipment.
  static constexpr const char* KINDS[] = {"gun", "armor", "chip", "drone", "hat", "engine", "battery"};
  const Player& player = *Player::Instance;
  const TankInfo& vehicle = *player.GetCurrentTank();
  std::vector<std::string> substats = vehicle.GetSubstatsTank_Attribute();
  std::ranges::copy(player.tankInventory.SubStatsAllHero(), std::back_inserter(substats));
  std::set<std::pair<const char*, std::string>> once;  // two drones can be alike
  for (const auto& item : player.GetListEquipmentWearing()) {
    if (!item) continue;
    once.emplace(KINDS[static_cast<int>(item->Type())], item->BaseId);
    std::ranges::copy(item->GetDataSubStats(), std::back_inserter(substats));
  }
  for (const std::string& substat : substats)
    if (!substat.empty() && substat != "None") once.emplace(PASSIVE, Helper::GetSubStats(substat).At("Type"));
  once.emplace("vehicle", vehicle.BaseId);
  if (const ECaptain captain = CaptainInventory::Current().CurrentCaptain(); captain != NO_CAPTAIN)
    once.emplace("captain", engine::NameOf(captain));
  // Raised before counting, so that the uses get this battle's number.
  ++battles;
  for (const auto& [kind, name] : once) Count(kind, name, zone);
}

void Worn::Lose(const std::string& level) {
  std::string defeat = engine::Format("{0}\t{1}\t", battles, level);
  for (const auto& [key, use] : uses)
    if (key.first != PASSIVE && use.last == battles) defeat += ' ' + key.second;
  defeats.push_back(defeat);
}

void Worn::Print() const {
  std::puts("\nbattle\tlost\twith");
  for (const std::string& defeat : defeats) std::puts(defeat.c_str());
  std::puts("\nkind\tfirst\tbattles\tzones\tworn");
  int passives = 0;
  for (const auto& [key, use] : uses) {
    if (key.first == PASSIVE) ++passives;
    std::printf("%s\t%d\t%d\t%d-%d\t%s\n", key.first.c_str(), use.first, use.battles, use.firstZone, use.lastZone,
                key.second.c_str());
  }
  int putAway = 0;
  for (const auto& item : Player::Instance->equipmentInventory.GetListEquipments())
    if (!item->IsWearing) putAway += item->SpentOnLevels().gold;
  std::printf("%d passives took effect\n", passives);
  const Wait wait = LongestUntil("the end");
  std::printf("%d battles at most without anything new to fight with, until %s\n", wait.battles, wait.until.c_str());
  std::printf("%d coins are left in the levels of pieces that aren't worn\n", putAway);
}

}  // namespace career
