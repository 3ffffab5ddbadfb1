/*
 * Keeps the player's choices for the two packs, decides when they are on offer, and grants them
 * once bought. Each pack is a small record saved as JSON under its id; functions read a fresh
 * copy, change it and save it whole, then send a message so that windows read it again. The
 * rewards themselves come from the table, and the record holds only indexes into its list.
 */
#include "game/shop/optional_pack/info_optional_package.h"

#include "game/profile/user_info.h"
#include "game/shop/offers/offer_rules.h"
#include "game/shop/store/product_grant.h"

namespace ZD {

using namespace InfoOptionalPackage;

Table<DataRewardOptionalPack> Tables::dataRewardOptionalPack("packs/optional");

void DataElementRewardOptionalPack::Fields(engine::FieldList& f) {
  f("IDPack", IDPack)("rewards_Slot1", rewards_Slot1)("rewards_Slot2", rewards_Slot2);
}

void DataRewardOptionalPack::Fields(engine::FieldList& f) { f("Pack1", Pack1)("Pack2", Pack2); }

void DataSlotOptionalPack::Fields(engine::FieldList& f) {
  f("Id", Id)("IndexRewardSlot1", IndexRewardSlot1)("IndexRewardSlot2", IndexRewardSlot2)("isPurchased", isPurchased);
}

namespace {

constexpr Lever<int> FROM_LEVEL{ESource::Service, "level_on_optionalpack", 4};
constexpr Lever<int> TO_LEVEL{ESource::Service, "level_off_optionalpack", 999};

void Save(const DataSlotOptionalPack& pack) { UserInfo::SetIndexItemOptionalPackage(pack.Id, engine::ToJson(pack)); }

// Number 1 is the first pack; every other number falls to the second.
DataSlotOptionalPack PackOf(const BoughtProduct& bought) {
  return GetPackReward(bought.Number() == 1 ? ID_OPTIONAL_PACK_1 : ID_OPTIONAL_PACK_2);
}

// The record is saved before the message goes out, because listeners read it again to show the
// pack as sold.
void Grant(const BoughtProduct& bought) {
  DataSlotOptionalPack pack = PackOf(bought);
  pack.isPurchased = true;
  Save(pack);
  bought.ClaimRewardBase();
  Messages::EVENT_PURCHASE_SUCCESS_OPTIONAL_PACK.Send();
}

PackageList Contents(const BoughtProduct& bought) {
  const DataSlotOptionalPack pack = PackOf(bought);
  // With `true` an unfilled slot still gives something: slot 1 the first choice, slot 2 the
  // second. The list needs two choices for that, or at() throws.
  return {pack.RewardSlot0(), pack.GetRewardBySlot(1, true), pack.GetRewardBySlot(2, true)};
}

const ProductGrant grant("optional_pack_", Grant, Contents);

}  // namespace

const DataElementRewardOptionalPack& DataSlotOptionalPack::Rewards() const {
  return Id == ID_OPTIONAL_PACK_1 ? Tables::dataRewardOptionalPack->Pack1 : Tables::dataRewardOptionalPack->Pack2;
}

// Gives one reward per bundle in the table's order, so a saved index fits both lists.
PackageList DataSlotOptionalPack::Choices() const {
  PackageList choices;
  for (const Package& choice : Rewards().rewards_Slot2) choices.push_back(choice.GetAvaiablePackages().at(0));
  return choices;
}

int DataSlotOptionalPack::GetIndexRewardSlot(int slot) const {
  const int index = slot == 1 ? IndexRewardSlot1 : IndexRewardSlot2;
  return index >= 0 && index < std::ssize(Rewards().rewards_Slot2) ? index : -1;
}

std::shared_ptr<BasePackage> DataSlotOptionalPack::RewardSlot0() const {
  return Rewards().rewards_Slot1.GetAvaiablePackages().at(0);
}

std::shared_ptr<BasePackage> DataSlotOptionalPack::GetRewardBySlot(int slot, bool ignoreNull) const {
  // The index has been checked against the list, so a stale one ends up below, as an empty slot.
  if (const int index = GetIndexRewardSlot(slot); index >= 0) return Choices().at(index);
  return ignoreNull ? Choices().at(slot - 1) : nullptr;
}

DataSlotOptionalPack InfoOptionalPackage::GetPackReward(const std::string& idPack) {
  DataSlotOptionalPack pack;
  const std::string saved = UserInfo::GetIndexItemOptionalPackage(idPack);
  // A failed read may have filled some fields already, so the pack starts over.
  if (!saved.empty() && !engine::FromJson(saved, pack)) pack = {};
  // Set last, since the reset clears it and Rewards() picks the table's pack by it.
  pack.Id = idPack;
  return pack;
}

void InfoOptionalPackage::SetDataPack(const std::string& idPack, int slot, int indexRewardSelect) {
  DataSlotOptionalPack pack = GetPackReward(idPack);
  pack.SetIndexRewardSlot(slot, indexRewardSelect);
  Save(pack);
  Messages::EVENT_SELECT_OPTIONAL_PACK.Send();
}

bool InfoOptionalPackage::IsPurchasedAll() {
  return GetPackReward(ID_OPTIONAL_PACK_1).isPurchased && GetPackReward(ID_OPTIONAL_PACK_2).isPurchased;
}

// Both bounds are included: with the defaults the offer runs from 4 to 999 levels, until both
// packs are bought.
bool InfoOptionalPackage::isActiveActiveButtonOptionalPack() {
  const int levels = LevelsReached();
  return levels >= FROM_LEVEL() && levels <= TO_LEVEL() && !IsPurchasedAll();
}

}  // namespace ZD
