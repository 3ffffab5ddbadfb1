// The quick merge of the fuse screen: joins all equipment that can be joined, in one step. Worn pieces stay, and so do
// those of their base id that are as rare or rarer.
#pragma once

#include <functional>

#include "game/profile/merge/data_quick_merge.h"

namespace ZD {

class MergeEquipmentManager {
 public:
  // Plans anew, for pieces as SortFollowSlot_MaxRarity lists them. Nothing gets rarer than `max`.
  void LoadData(const DataQuickMerge::Items& items, ERarity max);
  bool CheckAvaiable() const { return !DataMerge.empty(); }

  // Takes the pieces and gives the new ones and the refund, once a plan. False when it no longer fits what the player
  // owns and wears.
  bool QuickMergeOnclick();
  // Of the last merge. `claimed` runs when the new pieces have been seen.
  void ShowRewardPack(std::function<void()> claimed);

  float timeSquen = 2;  // seconds over which the new pieces appear

 private:
  std::vector<DataQuickMerge> DataMerge;
  MergeResult result;
  PackageList ListPackageShow;
};

}  // namespace ZD
