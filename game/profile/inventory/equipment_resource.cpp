/*
 * Describes one owned piece by its id, base id, rarity and level, and looks up the rest in the
 * tables at each call, so stats, limits and texts follow a change of level or rarity at once.
 * Putting on, taking off and removing are passed on to the player. Upgrades set the value and then
 * raise an event.
 */
#include "game/profile/inventory/equipment_resource.h"

#include <algorithm>

#include "engine/language/language.h"
#include "engine/time/random.h"
#include "game/data/config/game_config_manager.h"
#include "game/data/data_system.h"
#include "game/data/rewards/reward_kinds.h"
#include "game/data/tables/equipment.h"
#include "game/data/tables/level_tables.h"
#include "game/profile/inventory/record_id.h"
#include "game/profile/player.h"

namespace ZD {

using GameConfigManager::MAX_RARITY_EQUIPMENT;

// Each call gets a new id, so two pieces with the same base, rarity and level remain distinct in
// the inventory.
std::shared_ptr<EquipmentResource> EquipmentResource::GetEquipment(const std::string& baseId, ERarity rarity,
                                                                   int level) {
  auto item = std::make_shared<EquipmentResource>();
  item->Id = NewRecordId();
  item->BaseId = baseId;
  item->Rarity = rarity;
  item->Level = level;
  return item;
}
std::shared_ptr<EquipmentResource> EquipmentResource::GetEquipment(const std::string& baseId, bool isRandomRarity) {
  const int rarity = isRandomRarity ? engine::RandomInt(0, static_cast<int>(MAX_RARITY_EQUIPMENT) + 1) : 0;
  return GetEquipment(baseId, static_cast<ERarity>(rarity));
}

const Data::BaseEquipment* EquipmentResource::GetBase() const { return DataSystem::GetBaseEquipment(BaseId); }
EEquipment EquipmentResource::Type() const { return DataSystem::GetTypeEquipment(BaseId); }
// A base that the tables lack shows its id as the name and has an empty description.
std::string EquipmentResource::Name() const { return GetBase() ? GetBase()->Name() : BaseId; }
std::string EquipmentResource::Desc() const { return GetBase() ? GetBase()->Desc() : std::string(); }

// Copies what the piece is and how far it was raised, but not its id.
std::shared_ptr<BasePackage> EquipmentResource::AsReward() const {
  auto reward = std::make_shared<EquipmentPacakge>();
  reward->baseEquipment = BaseId;
  reward->type = Type();
  reward->startLevel = Level;
  reward->startRarity = Rarity;
  return reward;
}

// Without a base the present level counts as the highest, so FullCostOfNextLevel offers no further
// one.
int EquipmentResource::MaxLevel() const { return GetBase() ? GetBase()->MaxLevel(Rarity) : Level; }
bool EquipmentResource::IsMaxRarity() const { return Rarity == MAX_RARITY_EQUIPMENT; }

std::optional<LevelCost> EquipmentResource::FullCostOfNextLevel(int ahead) const {
  // The row for a level holds the price of reaching it: at level 4 with 2 ahead, this is the row
  // for level 7. There is no cost if that row is missing or the highest level is below 7.
  const CostUpgradeEquipment* cost = Tables::costUpgradeEquipment->GetCostUpgrade(Level + ahead + 1);
  if (!cost || Level + ahead >= MaxLevel()) return {};
  return LevelCost{cost->gold, cost->scroll};
}

LevelCost EquipmentResource::SpentOnLevels() const {
  LevelCost spent;
  for (const CostUpgradeEquipment& cost : Tables::costUpgradeEquipment->costUpgrade) {
    // Level 1 comes with the piece, so at level 4 the rows for 2, 3 and 4 are summed, and at level
    // 1 none.
    if (cost.level < 2 || cost.level > Level) continue;
    spent.gold = SumOfCounts(spent.gold, cost.gold);
    spent.scroll = SumOfCounts(spent.scroll, cost.scroll);
  }
  return spent;
}

float EquipmentResource::GetStats() const { return GetAttribute().value; }
bool EquipmentResource::Shoots() const { return Type() == EEquipment::Weapon || Type() == EEquipment::DroneChip; }
float EquipmentResource::StrengthAt(int level) const {
  const float stat = GetBase()->GetStatsValue(std::min(level, MaxLevel()), Rarity);
  // Guns and drones are told as a multiple of their own common first level, so a stat of 90 over
  // 30 gives 3. Other pieces give the stat itself.
  return Shoots() ? stat / GetBase()->GetStatsValue(1, ERarity::Common) : stat;
}
BaseAttribute EquipmentResource::GetAttribute() const {
  return GetBase() ? GetBase()->GetAttribute(Level, Rarity) : BaseAttribute{};
}
std::string EquipmentResource::Prefix_MainStats() const {
  return engine::Translate(GetAttribute().type == EAttribute::Hp ? "title_hp" : "title_damage");
}
std::vector<std::string> EquipmentResource::GetDataSubStats() const {
  return GetBase() ? GetBase()->GetDataSubStats(Rarity) : std::vector<std::string>();
}

// shared_from_this needs a piece that a shared_ptr already owns, as those from GetEquipment are.
// One on the stack would throw.
void EquipmentResource::Equip() { Player::Instance->EquipEquipment(shared_from_this()); }
void EquipmentResource::UnEquip() { Player::Instance->UnEquip(Id); }
bool EquipmentResource::CanEquip() const { return Player::Instance->CanEquip(*this); }
void EquipmentResource::Remove() { Player::Instance->RemoveEquipment(Id); }

// Sets the level as given, without a look at price or highest level. It is set before the event,
// so listeners read the new one.
void EquipmentResource::UpgradeLevel(int level) {
  Level = level;
  EventEquipmentUpgradeLevel.Raise(this);
}
// The inventory needs no update for this, as it counts and sorts by the rarity that the piece has
// at that moment.
void EquipmentResource::UpgradeRariry(ERarity rarity) {
  Rarity = rarity;
  EventEquipmentUpgradeRarity.Raise(this);
}

}  // namespace ZD
