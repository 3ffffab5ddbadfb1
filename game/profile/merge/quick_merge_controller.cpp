/*
 * Plans merges for each base id, trades the pieces in one Grant, and can then put on the best
 * piece of each base id that was worn. CheckMergeAvaiable has to run first: it fills both
 * DataMerge, which the click uses up, and ListWearning, which the equipping reads.
 */
#include "game/profile/merge/quick_merge_controller.h"

#include <algorithm>
#include <utility>

#include "game/data/config/game_config_manager.h"
#include "game/profile/player.h"

namespace ZD {

bool QuickMergeController::CheckMergeAvaiable(const DataQuickMerge::Items& items, ERarity max) {
  for (const auto& item : items)
    if (item->IsWearing && !std::ranges::count(ListWearning, item->BaseId)) ListWearning.push_back(item->BaseId);
  DataMerge.clear();
  max = std::min(max, GameConfigManager::MAX_RARITY_EQUIPMENT);
  for (auto& [baseId, group] : DataQuickMerge::ByBaseId(items)) {
    // Pieces above the cap are dropped before planning, so the merge doesn't touch them.
    std::erase_if(group, [&](const auto& item) { return item->Rarity > max; });
    if (DataQuickMerge plan(group, max); plan.CheckMerge()) DataMerge.push_back(std::move(plan));
  }
  return !DataMerge.empty();
}

std::vector<std::string> QuickMergeController::MergingBaseIds() const {
  std::vector<std::string> ids;
  for (const DataQuickMerge& plan : DataMerge) ids.push_back(plan.consumed.front()->BaseId);
  return ids;
}

bool QuickMergeController::QuickMergeOnclick() {
  MergeResult merged;
  PackageList made;
  // The plan is taken out before the grant, so after a failed one CheckMergeAvaiable must run
  // again.
  for (const DataQuickMerge& plan : std::exchange(DataMerge, {})) {
    merged.Add(plan.consumed, plan.made);
    // Pieces left over are swapped for new ones of the same rarity, but don't join the list of
    // made pieces.
    for (const auto& piece : plan.staying)
      merged.Add({piece}, {EquipmentResource::GetEquipment(piece->BaseId, piece->Rarity)->AsReward()});
    made.insert(made.end(), plan.made.begin(), plan.made.end());
  }
  if (!merged.Grant()) return false;
  result = std::move(merged);
  ListPackageShow = std::move(made);
  return true;
}

void QuickMergeController::EquipEquipmentWearning() const {
  for (const auto& [baseId, group] :
       DataQuickMerge::ByBaseId(Player::Instance->equipmentInventory.GetListEquipments())) {
    if (!std::ranges::count(ListWearning, baseId)) continue;
    // Rarity decides before level: rarity 3 at level 1 beats rarity 2 at level 9.
    const auto best =
        std::ranges::max(group, {}, [](const auto& item) { return std::pair(item->Rarity, item->Level); });
    best->Equip();
    Messages::Equip_Equipment.Send(*best);
  }
}

}  // namespace ZD
