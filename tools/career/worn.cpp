#include "tools/career/worn.h"

#include <algorithm>
#include <cstdio>
#include <set>

#include "engine/core/enum_names.h"
#include "game/captains/captain_inventory.h"
#include "game/core/utils/brace_text.h"
#include "game/profile/player.h"

namespace career {

using namespace ZD;

static constexpr const char* PASSIVE = "passive";

void Worn::Count(const char* kind, const std::string& name, int zone) {
  Use& use = uses[{kind, name}];
  if (use.battles++ == 0) {
    use.firstZone = use.lastZone = zone;
    if (kind != PASSIVE) lastNew = battles;
  }
  use.firstZone = std::min(use.firstZone, zone);
  use.lastZone = std::max(use.lastZone, zone);
}

void Worn::Enter(int zone) {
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
  const int newBefore = lastNew;
  ++battles;
  for (const auto& [kind, name] : once) Count(kind, name, zone);

  const size_t before = found.size();
  for (const auto& item : player.equipmentInventory.GetListEquipments()) found.insert(item->BaseId);
  for (const auto& tank : player.tankInventory.GetListTankInfo()) found.insert(tank->BaseId);
  for (const engine::EnumName& captain : engine::ENUM_NAMES<ECaptain>)
    if (CaptainInventory::Current().HasCaptain(static_cast<ECaptain>(captain.value)))
      found.insert(std::string(captain.name));
  if (found.size() > before) lastNew = battles;
  longestWait = std::max(longestWait, battles - newBefore);
}

void Worn::Print() const {
  std::puts("\nkind\tbattles\tzones\tworn");
  int passives = 0;
  for (const auto& [key, use] : uses) {
    if (key.first == PASSIVE) ++passives;
    std::printf("%s\t%d\t%d-%d\t%s\n", key.first.c_str(), use.battles, use.firstZone, use.lastZone, key.second.c_str());
  }
  int putAway = 0;
  for (const auto& item : Player::Instance->equipmentInventory.GetListEquipments())
    if (!item->IsWearing) putAway += item->SpentOnLevels().gold;
  std::printf("%d passives took effect\n", passives);
  std::printf("something new to own or to fight with came every %d battles at least\n", longestWait);
  std::printf("%d coins are left in the levels of pieces that aren't worn\n", putAway);
}

}  // namespace career
