/*
 * Answers questions about the game's definitions by passing them on to the global tables, which
 * InitData fills one after another across frames. Equipment questions go through one visitor that
 * walks the seven kinds in a fixed order and stops at the first yes, so each query only supplies
 * its own test. The calls are static, and the one piece of state is the flag that loading has
 * finished. Queries read the tables directly, so a table has to be loaded before it is asked.
 */
#include "game/data/data_system.h"

#include <chrono>
#include <stdexcept>

#include "engine/core/load_pace.h"
#include "engine/time/random.h"
#include "game/data/config/game_config_manager.h"
#include "game/data/items/enums.h"
#include "game/data/tables/campaign_tables.h"
#include "game/data/tables/equipment.h"
#include "game/data/tables/level_tables.h"
#include "game/data/tables/map_multiplier.h"
#include "game/data/tables/vehicles.h"
#include "game/profile/player.h"

namespace ZD {

namespace {

// How long loading may run before it gives way to the next frame. It is compared only between
// tables, so one slow table can exceed it.
constexpr std::chrono::milliseconds PER_FRAME{8};

// Reads the player's current choice at the moment of the call, so the same question gives another
// answer after the level, zone or mode changes. Player::Instance must exist by then.
float OfChosenLevel(const MapMultiplier& table) {
  const Player& player = *Player::Instance;
  return table.GetMultiplier(player.CurrentLevel, player.CurrentZone, player.CurrentMode);
}

// Calls `visit` with the kind and the table of each kind of equipment, in the order in which ids are looked up, until
// it answers true.
template <class Visit>
void VisitEquipment(Visit visit) {
  (void)(visit(EEquipment::Armor, *Tables::Armor) || visit(EEquipment::Weapon, *Tables::Weapon) ||
         visit(EEquipment::ModuleChip, *Tables::ModuleChip) || visit(EEquipment::Battery, *Tables::Battery) ||
         visit(EEquipment::Engine, *Tables::Enegine) || visit(EEquipment::DroneChip, *Tables::databaseDrones) ||
         visit(EEquipment::Captain, *Tables::Captains));
}

}  // namespace

// The flag drops first and rises only after the last table, so a second run also counts as
// unfinished until its end. If a load throws, the flag stays false.
engine::Routine DataSystem::InitData() {
  initialized = false;
  auto begin = std::chrono::steady_clock::now();
  for (TableEntry* table : TableEntry::All()) {
    table->Load();
    // The clock is read after a table has loaded, so every frame gets through at least one. With
    // tables of 3 ms each, the third ends at 9 ms and the routine yields there. Loading at once
    // never yields.
    if (engine::LoadPace::Current().isAtOnce || std::chrono::steady_clock::now() - begin < PER_FRAME) continue;
    co_await engine::NextFrame();
    // Restarts the count after resuming; otherwise the time spent on the rest of the frame would
    // use up the budget.
    begin = std::chrono::steady_clock::now();
  }
  initialized = true;
}

float DataSystem::GetDamageMultiplier_Campaign() { return OfChosenLevel(*Tables::dataDanageMultiplier); }
float DataSystem::GetHPMultiplier_Campaign() { return OfChosenLevel(*Tables::dataHpMultiplier); }

int DataSystem::PlayerMaxLevel() { return Tables::playerExp->MaxLevel(); }
float DataSystem::GetExpNeeded(int level) { return static_cast<float>(Tables::playerExp->GetExpNeeded(level)); }

const Data::BaseEquipment* DataSystem::GetBaseEquipment(const std::string& id) {
  const Data::BaseEquipment* found = nullptr;
  // Assigns and tests in one step, so the walk ends on the first table that has the id, and found
  // is null again after each miss. An id present in two tables belongs to the earlier kind.
  VisitEquipment([&](EEquipment, const auto& table) { return (found = table.Find(id)) != nullptr; });
  return found;
}
EEquipment DataSystem::GetTypeEquipment(const std::string& id) {
  EEquipment type{};
  bool found = false;
  VisitEquipment([&](EEquipment kind, const auto& table) {
    // Overwritten at each step, so after a complete miss it holds Captain, the last kind visited.
    // Only the separate found flag tells a miss from a real captain.
    type = kind;
    return found = table.ContainData(id);
  });
  if (!found) throw std::invalid_argument("not support for type for equipment: " + id);
  return type;
}
const Data::BaseEquipment* DataSystem::RandomEquipment(EEquipment kind) {
  // Captains are never drawn; a request for one draws a battery.
  if (kind == EEquipment::Captain) kind = EEquipment::Battery;
  const Data::BaseEquipment* drawn = nullptr;
  VisitEquipment([&](EEquipment k, const auto& table) {
    if (k != kind) return false;
    // An empty table leaves the result null, and the walk still ends, since no other table has
    // this kind.
    if (table.Total() > 0) drawn = &table.All()[engine::RandomInt(0, table.Total())];
    return true;
  });
  return drawn;
}
// GetMaxEnum gives 6 for equipment although there are seven kinds, and Battery itself has number
// 6. Batteries come up through number 4, Captain, which the other overload turns into Battery.
const Data::BaseEquipment* DataSystem::RandomEquipment() {
  // Captain's stands for battery's.
  return RandomEquipment(static_cast<EEquipment>(engine::RandomInt(0, Utils::GetMaxEnum<EEquipment>())));
}
// An unknown id gives 0 here, whereas GetTypeEquipment throws for it.
float DataSystem::GetStats(const std::string& id, int level, ERarity rarity) {
  const Data::BaseEquipment* base = GetBaseEquipment(id);
  return base ? base->GetStatsValue(level, rarity) : 0;
}
int DataSystem::Total(EEquipment kind) {
  int total = 0;
  VisitEquipment([&](EEquipment k, const auto& table) {
    if (k == kind) total = table.Total();
    return k == kind;
  });
  return total;
}
std::vector<std::string> DataSystem::GetListEquipment(EEquipment kind) {
  std::vector<std::string> ids;
  VisitEquipment([&](EEquipment k, const auto& table) {
    if (k != kind) return false;
    for (const auto& base : table.All()) ids.push_back(base.id);
    return true;
  });
  return ids;
}
std::vector<std::string> DataSystem::GetAllIDEquipment() {
  std::vector<std::string> ids;
  // GetListEquipment returns a fresh vector, so its strings can be moved out without touching the
  // tables.
  for (EEquipment kind : {EEquipment::Weapon, EEquipment::Armor, EEquipment::ModuleChip, EEquipment::DroneChip})
    for (std::string& id : GetListEquipment(kind)) ids.push_back(std::move(id));
  return ids;
}

const Data::BaseTank* DataSystem::GetBaseTank(const std::string& id) { return Tables::Tanks->GetBaseTank(id); }
const Data::BaseTank* DataSystem::GetBaseTank(EVehicleId id) { return Tables::Tanks->GetBaseTank(id); }

// The table is asked one below the level to reach: for level 5 it gets 4. The coin price below
// shifts in the same way.
int DataSystem::GetTitanium_UpgradeLevelTank(int level) {
  return Tables::dataUpgradeLevelTank->GetTitaniumUpgradeLevel(level - 1);
}
int DataSystem::Getcoin_UpgradeLevelTank(int level) {
  return Tables::dataUpgradeLevelTank->GetGoldUpgradeLevel(level - 1);
}
int DataSystem::MaxLevelTank() { return Tables::dataUpgradeLevelTank->MaxLevel(); }

const Package* DataSystem::GetRewardsMission_Campaign(int zone, int level, EModeCampaign mode, int mission) {
  // In group 1 the test table is asked first. Null from it means it has no bundle for this
  // mission, and the regular table answers.
  if (GameConfigManager::AB_TEST_ZONE_1_2_REWARD() == 1)
    if (const Package* other =
            Tables::dataRewardMission_Campaign_AB_Test_ZONE_1_2->GetPackage(zone, level, mode, mission))
      return other;
  return Tables::dataRewardMission_Campaign->GetPackage(zone, level, mode, mission);
}

}  // namespace ZD
