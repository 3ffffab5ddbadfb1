/*
 * Plans the merges per base id in LoadData, carries out all plans in one trade in
 * QuickMergeOnclick, and keeps the outcome for ShowRewardPack, which belongs after a merge that
 * succeeded.
 */
#include "game/profile/merge/merge_equipment_manager.h"

#include <algorithm>
#include <utility>

#include "game/profile/player.h"
#include "game/profile/reports.h"

namespace ZD {

// The first worn piece of the base id decides. With one of rarity 2 worn, those of 0 and 1 may
// merge, up to 2.
static ERarity CeilingOf(const std::string& baseId, ERarity max) {
  for (const auto& worn : Player::Instance->GetListEquipmentWearing())
    if (worn && worn->BaseId == baseId) return std::min(worn->Rarity, max);
  return max;
}

void MergeEquipmentManager::LoadData(const DataQuickMerge::Items& items, ERarity max) {
  DataMerge.clear();
  for (auto& [baseId, group] : DataQuickMerge::ByBaseId(items)) {
    const ERarity ceiling = CeilingOf(baseId, max);
    std::erase_if(group, [&](const auto& item) { return item->IsWearing || item->Rarity >= ceiling; });
    if (DataQuickMerge plan(group, ceiling); plan.CheckMerge()) DataMerge.push_back(std::move(plan));
  }
}

bool MergeEquipmentManager::QuickMergeOnclick() {
  MergeResult merged;
  PackageList made;
  int merges = 0;
  // The plans are taken out first, so a second tap finds none, and Grant refuses an empty merge.
  // After a failure, too, LoadData has to plan again.
  for (const DataQuickMerge& plan : std::exchange(DataMerge, {})) {
    if (std::ranges::any_of(plan.consumed, &EquipmentResource::IsWearing)) return false;
    merged.Add(plan.consumed, plan.made);
    made.insert(made.end(), plan.made.begin(), plan.made.end());
    merges += plan.CountMerge;
  }
  if (!merged.Grant()) return false;
  Reports::Merges(merges);
  result = std::move(merged);
  ListPackageShow = std::move(made);
  return true;
}

void MergeEquipmentManager::ShowRewardPack(std::function<void()> claimed) {
  if (ListPackageShow.size() <= 5) timeSquen /= 3;
  result.Show(ListPackageShow, timeSquen, std::move(claimed));
}

}  // namespace ZD
