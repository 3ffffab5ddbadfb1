#include "game/profile/inventory/equipment_inventory.h"

#include <algorithm>

#include "engine/store/record.h"
#include "engine/time/format.h"
#include "game/data/config/game_config_manager.h"
#include "game/data/data_system.h"
#include "game/data/tables/equipment.h"
#include "game/profile/inventory/record_id.h"

namespace ZD {

std::shared_ptr<EquipmentResource> EquipmentResource::GetEquipment(const std::string& baseId, ERarity rarity,
                                                                   int level) {
  auto item = std::make_shared<EquipmentResource>();
  item->Id = NewRecordId();
  item->BaseId = baseId;
  item->Rarity = rarity;
  item->Level = level;
  return item;
}

const Data::BaseEquipment* EquipmentResource::GetBase() const { return DataSystem::GetBaseEquipment(BaseId); }
EEquipment EquipmentResource::Type() const { return DataSystem::GetTypeEquipment(BaseId); }
std::string EquipmentResource::Name() const { return GetBase() ? GetBase()->Name() : BaseId; }
std::string EquipmentResource::Desc() const { return GetBase() ? GetBase()->Desc() : std::string(); }
int EquipmentResource::MaxLevel() const { return GetBase() ? GetBase()->MaxLevel(Rarity) : Level; }
bool EquipmentResource::IsMaxRarity() const { return Rarity == GameConfigManager::MAX_RARITY_EQUIPMENT; }
float EquipmentResource::GetStats() const { return DataSystem::GetStats(BaseId, Level, Rarity); }

void EquipmentResource::UpgradeLevel(int level) {
  Level = level;
  EventEquipmentUpgradeLevel.Raise(this);
}
void EquipmentResource::UpgradeRariry(ERarity rarity) {
  Rarity = rarity;
  EventEquipmentUpgradeRarity.Raise(this);
}

// The store keeps engines and batteries apart, and of the others those of the higher rarities.
enum EPart { OLD, RARE, ENGINES, PARTS };
static constexpr const char* KEYS[PARTS] = {"PREF_USER_INFO_EQUIPMENT", "NEW_INFO_EQUIPMENT",
                                            "BATTERY_ENEGINE_INFO_EQUIPMENT"};

void EquipmentInventory::Load() {
  items.clear();
  unknown.assign(PARTS, {});
  for (int part = 0; part < PARTS; ++part) {
    Rows rows;
    engine::ReadRecord(engine::Store::Current(), KEYS[part], rows);
    for (std::vector<std::string>& row : rows) {
      const auto level = row.size() >= 4 ? engine::ParseInt(row[2]) : std::nullopt;
      const auto rarity = row.size() >= 4 ? engine::ParseInt(row[3]) : std::nullopt;
      const bool isTooRare = part != OLD && rarity > static_cast<int>(GameConfigManager::MAX_RARITY_EQUIPMENT);
      if (!level || !rarity || isTooRare || !DataSystem::GetBaseEquipment(row[1])) {
        unknown[part].push_back(std::move(row));
        continue;
      }
      auto item = std::make_shared<EquipmentResource>();
      item->Id = row[0];
      item->BaseId = row[1];
      item->Level = static_cast<int>(*level);
      item->Rarity = static_cast<ERarity>(*rarity);
      item->IsNewEquipment = row.size() > 4 && row[4] == "1";
      AddEquip(item);
    }
  }
}

void EquipmentInventory::Save() const {
  std::vector<Rows> parts(PARTS);
  for (const Item& item : items) {
    const EEquipment type = item->Type();
    const EPart part = type == EEquipment::Battery || type == EEquipment::Engine     ? ENGINES
                       : item->Rarity >= GameConfigManager::MAX_OLD_RARITY_EQUIPMENT ? RARE
                                                                                     : OLD;
    parts[part].push_back({item->Id, item->BaseId, std::to_string(item->Level),
                           std::to_string(static_cast<int>(item->Rarity)), item->IsNewEquipment ? "1" : "0"});
  }
  for (int part = 0; part < PARTS; ++part) {
    if (!unknown.empty()) std::ranges::copy(unknown[part], std::back_inserter(parts[part]));
    engine::WriteRecord(engine::Store::Current(), KEYS[part], parts[part]);
  }
}

void EquipmentInventory::AddEquip(const Item& item) {
  if (!GetEquipment(item->Id)) items.push_back(item);
}
void EquipmentInventory::RemoveEquip(const std::string& id) {
  std::erase_if(items, [&](const Item& item) { return item->Id == id; });
}
EquipmentInventory::Item EquipmentInventory::GetEquipment(const std::string& id) const {
  auto found = std::ranges::find(items, id, &EquipmentResource::Id);
  return found == items.end() ? nullptr : *found;
}
int EquipmentInventory::TotalSameEquipment(const EquipmentResource& item) const {
  return static_cast<int>(std::ranges::count_if(
      items, [&](const Item& other) { return other->BaseId == item.BaseId && other->Rarity == item.Rarity; }));
}
bool EquipmentInventory::CanUpgradeRarityEquipment() const {
  return std::ranges::any_of(items, [&](const Item& item) { return TotalSameEquipment(*item) >= 3; });
}

EquipmentInventory::Items EquipmentInventory::SortFollowSlot() const {
  static constexpr int PLACES[] = {0, 1, 2, 3, 5, 6, 4};  // batteries before captains and engines
  struct Key {
    int slot, rarity;
    const std::string& baseId;
  };
  Items sorted = items;
  std::ranges::stable_sort(
      sorted,
      [](const Key& a, const Key& b) {
        if (a.slot != b.slot) return a.slot < b.slot;
        return a.rarity != b.rarity ? a.rarity > b.rarity : a.baseId > b.baseId;
      },
      [](const Item& item) {
        return Key{PLACES[static_cast<int>(item->Type())], static_cast<int>(item->Rarity), item->BaseId};
      });
  return sorted;
}
EquipmentInventory::Items EquipmentInventory::SortFollowSlot_MaxRarity(ERarity maxRarity) const {
  Items sorted = SortFollowSlot();
  std::erase_if(sorted, [&](const Item& item) { return item->Rarity >= maxRarity; });
  return sorted;
}
EquipmentInventory::Items EquipmentInventory::SortFollowRarity() const {
  Items sorted = items;
  std::ranges::stable_sort(sorted, [](const Item& a, const Item& b) {
    if (a->Rarity != b->Rarity) return a->Rarity > b->Rarity;
    const EEquipment typeA = a->Type(), typeB = b->Type();
    return typeA != typeB ? typeA < typeB : a->BaseId > b->BaseId;
  });
  return sorted;
}
void EquipmentInventory::SetUnnewAll() {
  for (const Item& item : items) item->IsNewEquipment = false;
}

}  // namespace ZD
