/*
 * Keeps two saved values, whether the pack was bought and the index of the chosen piece, and works
 * out the rest on request. The index points into GetListReward(), which is built afresh on each
 * call, so the choice holds only while that list keeps its order. On a purchase, Contents lists
 * the chosen piece with the fixed rewards, and Grant records the sale and claims.
 */
#include "game/shop/equipment_pack/equipment_pack_controller.h"

#include "game/data/data_system.h"
#include "game/data/rewards/reward_kinds.h"
#include "game/shop/starter_pack/pack_controller.h"
#include "game/shop/store/product_grant.h"
#include "game/shop/supply_pack/supply_pack_controller.h"

namespace ZD {

Table<DataRewardEquipmentPack> Tables::dataRewardEquipmentPack("packs/equipment");

void DataRewardEquipmentPack::Fields(engine::FieldList& f) { f("Rewards", Rewards)("lstQuantity", lstQuantity); }

namespace {

const Saved<bool> PURCHASED("pur_equi_pack");
// -1 stands for no choice yet; GetSpecialReward turns it into null.
const Saved<int> SELECTED("Item_eqi_pack", -1);
const DefeatPush PUSH{Saved<int>("n_show_equi_pack"),
                      {ESource::Service, "num_show_equipmentPack", 10},
                      {ESource::Service, "num_lose_show_equipmentPack", 5}};

void Grant(const BoughtProduct& bought) {
  // Set before the message goes out, so a listener that asks CanShowIcon already gets no.
  EquipmentPackController::SetPurchased(true);
  Messages::EVENT_PURCHASE_SUCCESS_EQUIPMENTPACK.Send();
  bought.ClaimRewardBase();
}

PackageList Contents(const BoughtProduct&) { return EquipmentPackController::GetRewardPurchase(); }

const ProductGrant grant("equipment_pack", Grant, Contents);

}  // namespace

bool EquipmentPackController::GetPurchased() { return PURCHASED.Get(); }
void EquipmentPackController::SetPurchased(bool isPurchased) { PURCHASED.Set(isPurchased); }

bool EquipmentPackController::CanShowIcon() {
  return !GetPurchased() && PackController::Current().IsOver() && SupplyPackController::Current().IsOver();
}

// Take comes last because a yes from it is counted; it isn't called while the pack is off offer.
bool EquipmentPackController::CanShowPopup() { return CanShowIcon() && PUSH.Take(); }

PackageList EquipmentPackController::GetListReward(EEquipment kind, ERarity rarity) {
  PackageList rewards;
  for (const std::string& id : DataSystem::GetListEquipment(kind)) {
    auto piece = std::make_shared<EquipmentPacakge>();
    piece->baseEquipment = id;
    piece->type = kind;
    piece->startRarity = rarity;
    rewards.push_back(std::move(piece));
  }
  return rewards;
}

PackageList EquipmentPackController::GetAllListReward(ERarity rarity) {
  PackageList rewards;
  // The order of kinds is part of what a saved index means. With 10 weapons, index 12 is the third
  // armor; putting another kind first would change the player's choice.
  for (EEquipment kind : {EEquipment::Weapon, EEquipment::Armor, EEquipment::DroneChip, EEquipment::ModuleChip})
    for (auto& piece : GetListReward(kind, rarity)) rewards.push_back(std::move(piece));
  return rewards;
}

int EquipmentPackController::GetIndexItemSelected() { return SELECTED.Get(); }
void EquipmentPackController::SetIndexItemSelected(int index) { SELECTED.Set(index); }

std::shared_ptr<BasePackage> EquipmentPackController::GetSpecialReward() {
  const PackageList candidates = GetListReward();
  const int index = GetIndexItemSelected();
  // An index past the end, as after the list has shrunk, counts as no choice.
  return index >= 0 && index < std::ssize(candidates) ? candidates[index] : nullptr;
}

std::shared_ptr<BasePackage> EquipmentPackController::GetSpecialRewardDefaul() {
  const auto chosen = GetSpecialReward();
  // at(0) throws if there is no equipment at all.
  return chosen ? chosen : GetListReward().at(0);
}

// Rewards and lstQuantity run in parallel, and at(i) throws if the quantities are fewer.
// Quantities 2 and 3 give 1 + 2 + 3 = 6 entries, each repeat being a Copy of its own.
PackageList EquipmentPackController::GetRewardPurchase() {
  const DataRewardEquipmentPack& table = *Tables::dataRewardEquipmentPack;
  PackageList rewards{GetSpecialRewardDefaul()};
  for (size_t i = 0; i < table.Rewards.size(); ++i)
    for (int copy = 0; copy < table.lstQuantity.at(i); ++copy)
      rewards.push_back(table.Rewards[i].GetAvaiablePackages().at(0)->Copy());
  return rewards;
}

}  // namespace ZD
