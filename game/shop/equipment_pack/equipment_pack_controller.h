// The equipment pack: on offer from the end of the supply pack until it is bought. The player chooses its best piece,
// from a list that prizes use too.
#pragma once

#include "engine/core/bus.h"
#include "game/data/ids/equipment_ids.h"
#include "game/data/rewards/package.h"
#include "game/data/tables/table.h"

namespace ZD {

namespace Messages {
inline constexpr engine::Message<> EVENT_PURCHASE_SUCCESS_EQUIPMENTPACK{"EVENT_PURCHASE_SUCCESS_EQUIPMENTPACK"};
}

// What comes with the chosen piece.
struct DataRewardEquipmentPack {
  std::vector<Package> Rewards;  // one reward in each
  std::vector<int> lstQuantity;  // how often each is given
  void Fields(engine::FieldList& f);
};

namespace Tables {
extern Table<DataRewardEquipmentPack> dataRewardEquipmentPack;
}

class EquipmentPackController {
 public:
  static constexpr float DISCOUNT = 45.45f;

  static bool GetPurchased();
  static void SetPurchased(bool isPurchased);
  static bool CanShowIcon();
  static bool CanShowPopup();  // after a defeat; a yes counts

  static PackageList GetListReward() { return GetAllListReward(ERarity::PerfectEpic); }
  static PackageList GetListReward(EEquipment kind, ERarity rarity);
  static PackageList GetAllListReward(ERarity rarity);  // guns, armor, drones and chips

  static int GetIndexItemSelected();
  static void SetIndexItemSelected(int index);
  static std::shared_ptr<BasePackage> GetSpecialReward();        // none until one is chosen
  static std::shared_ptr<BasePackage> GetSpecialRewardDefaul();  // else the first
  static PackageList GetRewardPurchase();
};

}  // namespace ZD
