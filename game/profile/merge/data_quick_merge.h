// How the pieces of one base id merge: three of one rarity make one of the next, and so on up to a ceiling.
#pragma once

#include <functional>
#include <memory>
#include <string>
#include <vector>

#include "engine/core/map.h"
#include "game/data/ids/equipment_ids.h"
#include "game/data/rewards/base_package.h"

namespace ZD {

class EquipmentResource;

struct DataQuickMerge {
  using Items = std::vector<std::shared_ptr<EquipmentResource>>;

  // Of pieces up to the ceiling. Of each rarity that is still wanted, the last ones of the list stay.
  DataQuickMerge(const Items& items, ERarity ceiling);
  bool CheckMerge() const { return !made.empty(); }

  Items consumed, staying;
  PackageList made;
  int CountMerge = 0;  // for the daily quest

  static engine::Map<std::string, Items> ByBaseId(const Items& items);
};

// What merges come to together. What was spent on the levels of the pieces that go comes back.
class MergeResult {
 public:
  void Add(const DataQuickMerge::Items& consumed, const PackageList& given);
  bool Grant();  // in one trade; false when a piece that it needs is gone

  // The new pieces one after another, the rarest first; then the refund, and `onEnd` as that opens.
  void Show(PackageList made, float seconds, std::function<void()> onEnd) const;

  PackageList Refund() const;  // coins, then blueprints

  int Coin_Sell = 0;
  engine::Map<EScroll, int> Scroll_Sell;

 private:
  DataQuickMerge::Items consumed;
  PackageList ListPackageOut;
};

}  // namespace ZD
