// A quick merge that spares nothing: all pieces of a base id that merges go, worn ones too, and what they come to is
// new and at level 1. The best of what was worn can be put on again afterwards.
#pragma once

#include <string>

#include "game/profile/merge/data_quick_merge.h"

namespace ZD {

class QuickMergeController {
 public:
  bool CheckMergeAvaiable(const DataQuickMerge::Items& items, ERarity max);  // plans anew
  std::vector<std::string> MergingBaseIds() const;

  bool QuickMergeOnclick();  // once a plan; false when a piece that it needs is gone
  void ShowRewardPack() const { result.Show(ListPackageShow, timeSquen, nullptr); }
  void EquipEquipmentWearning() const;

  float timeSquen = 2;  // seconds over which the new pieces appear

 private:
  std::vector<std::string> ListWearning;  // base ids, of all plans so far
  std::vector<DataQuickMerge> DataMerge;
  MergeResult result;
  PackageList ListPackageShow;
};

}  // namespace ZD
