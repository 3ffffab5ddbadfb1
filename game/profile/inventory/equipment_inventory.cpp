/*
 * Keeps the owned pieces in one list, in the order they came, with two indexes to find them by id
 * and by base id. AddEquip and RemoveEquip keep the three in step, so pieces must come and go
 * through them. Neither saves: the caller does so with Save, or wraps several changes in
 * SaveOnceAfter. Load and Save spread the pieces over three stored lists by type and rarity.
 */
#include "game/profile/inventory/equipment_inventory.h"

#include <algorithm>
#include <utility>

#include "engine/core/by_enum.h"
#include "engine/core/event.h"
#include "game/data/config/game_config_manager.h"
#include "game/data/data_system.h"

namespace ZD {

namespace {

using Items = EquipmentInventory::Items;

constexpr size_t COLUMNS = 5;  // id, base id, level, rarity, whether it is new

// By the pair that `rank` gives for a piece, then by base id from Z to A.
Items Sorted(const Items& items, std::pair<int, int> (*rank)(const EquipmentResource&)) {
  using Ranked = std::pair<std::pair<int, int>, const EquipmentInventory::Item*>;
  std::vector<Ranked> ranked;
  for (const auto& item : items) ranked.emplace_back(rank(*item), &item);
  // The sort is stable, so pieces with the same rank and base id stay in the order they came.
  std::ranges::stable_sort(ranked, [](const Ranked& a, const Ranked& b) {
    return a.first != b.first ? a.first < b.first : (*a.second)->BaseId > (*b.second)->BaseId;
  });
  Items sorted;
  for (const Ranked& one : ranked) sorted.push_back(*one.second);
  return sorted;
}

}  // namespace

EquipmentInventory::EquipmentInventory()
    : stored{StoredRows("PREF_USER_INFO_EQUIPMENT", COLUMNS), StoredRows("NEW_INFO_EQUIPMENT", COLUMNS),
             StoredRows("BATTERY_ENEGINE_INFO_EQUIPMENT", COLUMNS)} {}

// None for a row that this version can't place.
EquipmentInventory::Item EquipmentInventory::ItemOf(const Row& row, EList list) {
  const ERarity rarest = list == OLD ? ERarity::Rarity_5_3 : GameConfigManager::MAX_RARITY_EQUIPMENT;
  const std::optional<int> level = NumberIn(row, 2), rarity = NumberIn(row, 3, static_cast<int>(rarest));
  // Any missing part gives no piece, and Load then hands the row to Keep instead of adding it.
  if (!level || !rarity || row[0].empty() || !DataSystem::GetBaseEquipment(row[1])) return nullptr;
  auto item = std::make_shared<EquipmentResource>();
  item->Id = row[0];
  item->BaseId = row[1];
  item->Level = *level;
  item->Rarity = static_cast<ERarity>(*rarity);
  item->IsNewEquipment = NumberIn(row, 4) == 1;
  return item;
}

void EquipmentInventory::Load() {
  items.clear();
  byId.clear();
  byBaseId.clear();
  for (EList list : {OLD, RARE, ENGINES}) {
    for (Row& row : stored[list].Read()) {
      if (Item item = ItemOf(row, list))
        AddEquip(item);
      else
        stored[list].Keep(std::move(row));
    }
  }
}

void EquipmentInventory::Save() const {
  if (isSaveHeld) return;
  // All three lists are built anew and written together, so a piece whose rarity has risen leaves
  // OLD in the same save that puts it in RARE.
  std::array<RowWriter, LISTS> lists;
  for (const Item& item : items) {
    const EEquipment type = item->Type();
    const bool isEngine = type == EEquipment::Battery || type == EEquipment::Engine;
    // Type decides before rarity: a battery or engine goes to ENGINES however rare it is.
    const EList list = isEngine ? ENGINES : item->Rarity >= GameConfigManager::MAX_OLD_RARITY_EQUIPMENT ? RARE : OLD;
    lists[list].Add({item->Id, item->BaseId, std::to_string(item->Level),
                     std::to_string(static_cast<int>(item->Rarity)), item->IsNewEquipment ? "1" : "0"});
  }
  for (EList list : {OLD, RARE, ENGINES}) stored[list].Write(std::move(lists[list]));
}

// Calls can be nested: the inner one restores the hold of the outer, its own Save returns at once,
// and only the outermost writes. An exception is logged and goes no further, so the hold ends and
// the changes made until then are saved.
void EquipmentInventory::SaveOnceAfter(const std::function<void()>& changes) {
  const bool wasHeld = std::exchange(isSaveHeld, true);
  try {
    changes();
  } catch (...) {
    engine::LogException("changes of the equipment");
  }
  isSaveHeld = wasHeld;
  Save();
}

void EquipmentInventory::AddEquip(const Item& item) {
  item->Type();  // a piece that the tables lack would break every save
  // An id that is already there leaves the first piece in place and ignores the new one, before
  // the other two containers are touched.
  if (!byId.try_emplace(item->Id, item).second) return;
  items.push_back(item);
  byBaseId[item->BaseId].push_back(item);
}

void EquipmentInventory::RemoveEquip(const std::string& id) {
  // This copy of the pointer keeps the piece alive until the end. The id passed in may be the
  // piece's own, which would otherwise vanish with it.
  const Item item = GetEquipment(id);
  if (!item) return;
  std::erase(items, item);
  // Looks under the present BaseId, so a piece's BaseId must not change while it is in the
  // inventory.
  std::erase(byBaseId[item->BaseId], item);
  byId.erase(item->Id);
}

EquipmentInventory::Item EquipmentInventory::GetEquipment(const std::string& id) const {
  const auto found = byId.find(id);
  return found == byId.end() ? nullptr : found->second;
}

// Rarity is counted at each call and not made part of the index, because it can change while the
// piece is owned.
int EquipmentInventory::TotalSameEquipment(const EquipmentResource& item) const {
  const auto same = byBaseId.find(item.BaseId);
  if (same == byBaseId.end()) return 0;
  return static_cast<int>(std::ranges::count(same->second, item.Rarity, &EquipmentResource::Rarity));
}

bool EquipmentInventory::CanUpgradeRarityEquipment() const {
  return std::ranges::any_of(items, [&](const Item& item) { return TotalSameEquipment(*item) >= 3; });
}

Items EquipmentInventory::SortFollowSlot() const {
  return Sorted(items, [](const EquipmentResource& item) {
    static constexpr engine::ByEnum<EEquipment, int> PLACES(
        {0, 1, 2, 3, 5, 6, 4});  // batteries before captains and engines
    // The sort is ascending, so the negative rarity puts the rarest first within a slot.
    return std::pair(PLACES[item.Type()], -static_cast<int>(item.Rarity));
  });
}
Items EquipmentInventory::SortFollowSlot_MaxRarity(ERarity maxRarity) const {
  Items sorted = SortFollowSlot();
  std::erase_if(sorted, [&](const Item& item) { return item->Rarity >= maxRarity; });
  return sorted;
}
Items EquipmentInventory::SortFollowRarity() const {
  return Sorted(items, [](const EquipmentResource& item) {
    // Types follow their plain enum order here, not the order of PLACES.
    return std::pair(-static_cast<int>(item.Rarity), static_cast<int>(item.Type()));
  });
}

// Changes only the pieces in memory, so a Save must follow for it to last.
void EquipmentInventory::SetUnnewAll() {
  for (const Item& item : items) item->IsNewEquipment = false;
}

}  // namespace ZD
