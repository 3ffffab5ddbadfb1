/*
 * Rolls the two stages of an equipment chest. RandomSilverChest and RandomGoldenChest put each
 * kind with each rarity of that chest into one weighted bag, so a single draw settles both.
 * GetEquipment_OpenChest then takes such a pair and weighs the pieces of the kind by the
 * collection points that the player's own copies are worth.
 */
#include "game/data/rewards/chest_rolls.h"

#include "game/core/utils/weighted_random.h"
#include "game/data/config/game_config_manager.h"
#include "game/data/data_system.h"
#include "game/profile/player.h"

namespace ZD::Helper {

using Rolls = Utils::WeightedRandomBag<ChestRoll>;

ChestRoll RandomSilverChest() {
  Rolls rolls;
  for (const auto& rate : GameConfigManager::CHEST_RATES) {
    rolls.AddEntry({rate.kind, ERarity::Common}, rate.silverCommon);
    rolls.AddEntry({rate.kind, ERarity::Great}, rate.silverGreat);
  }
  return rolls.GetRandom();
}

ChestRoll RandomGoldenChest() {
  Rolls rolls;
  for (const auto& rate : GameConfigManager::CHEST_RATES) {
    rolls.AddEntry({rate.kind, ERarity::Great}, rate.goldenGreat);
    rolls.AddEntry({rate.kind, ERarity::Rare}, rate.goldenRare);
    rolls.AddEntry({rate.kind, ERarity::Epic}, rate.goldenEpic);
  }
  return rolls.GetRandom();
}

static float CollectionPoints(const std::string& baseId) {
  const auto& points = GameConfigManager::COLLECTION_POINT_RARITY;
  float sum = 0;
  for (const auto& item : Player::Instance->equipmentInventory.GetListEquipments()) {
    // Copies of a piece add up by rarity; a rarity beyond the end of the table adds nothing.
    size_t rarity = static_cast<size_t>(item->Rarity);
    if (item->BaseId == baseId && rarity < points.size()) sum += static_cast<float>(points[rarity]);
  }
  return sum;
}

std::shared_ptr<EquipmentResource> GetEquipment_OpenChest(EEquipment equipmentType, ERarity rarity) {
  const std::vector<std::string> ids = DataSystem::GetListEquipment(equipmentType);
  if (ids.empty()) return nullptr;
  std::vector<float> points;
  float sum = 0;
  for (const std::string& id : ids) sum += points.emplace_back(CollectionPoints(id));

  Utils::WeightedRandomBag<const std::string*> bag;
  // Points of 3 and 1 make a sum of 4 and weights of 0.25 and 0.75. Below a sum of 1 all weigh the
  // same, which also avoids dividing by zero. The bag holds pointers into ids, so ids must outlive
  // it.
  for (size_t i = 0; i < ids.size(); ++i) bag.AddEntry(&ids[i], sum >= 1 ? 1 - points[i] / sum : 1);
  const std::string* drawn = bag.GetRandom();  // none when the kind has one piece alone, and the player owns it
  return EquipmentResource::GetEquipment(drawn ? *drawn : ids.back(), rarity);
}

}  // namespace ZD::Helper
