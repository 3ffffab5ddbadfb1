// Two packs that are bought once: each has a fixed reward, and two slots that the player fills from its list.
#pragma once

#include "engine/core/bus.h"
#include "game/data/rewards/package.h"
#include "game/data/tables/table.h"

namespace ZD {

namespace Messages {
inline constexpr engine::Message<> EVENT_SELECT_OPTIONAL_PACK{"EVENT_SELECT_OPTIONAL_PACK"};
inline constexpr engine::Message<> EVENT_PURCHASE_SUCCESS_OPTIONAL_PACK{"EVENT_PURCHASE_SUCCESS_OPTIONAL_PACK"};
}  // namespace Messages

// Only the first reward of each bundle counts.
struct DataElementRewardOptionalPack {
  std::string IDPack;
  Package rewards_Slot1;               // the fixed one
  std::vector<Package> rewards_Slot2;  // the choices for both slots
  void Fields(engine::FieldList& f);
};

struct DataRewardOptionalPack {
  DataElementRewardOptionalPack Pack1, Pack2;
  void Fields(engine::FieldList& f);
};

namespace Tables {
extern Table<DataRewardOptionalPack> dataRewardOptionalPack;
}

// One pack as it is saved. Its slots are 1 and 2.
struct DataSlotOptionalPack {
  std::string Id;
  int IndexRewardSlot1 = -1, IndexRewardSlot2 = -1;
  bool isPurchased = false;

  const DataElementRewardOptionalPack& Rewards() const;
  PackageList Choices() const;
  int GetIndexRewardSlot(int slot) const;  // -1 too for a choice that the list no longer has
  void SetIndexRewardSlot(int slot, int index) { (slot == 1 ? IndexRewardSlot1 : IndexRewardSlot2) = index; }
  std::shared_ptr<BasePackage> RewardSlot0() const;
  // An empty slot has none; with `ignoreNull` the first choice, or the second.
  std::shared_ptr<BasePackage> GetRewardBySlot(int slot, bool ignoreNull) const;

  void Fields(engine::FieldList& f);
};

namespace InfoOptionalPackage {

inline constexpr const char *ID_OPTIONAL_PACK_1 = "ID_OPTIONAL_PACK_1", *ID_OPTIONAL_PACK_2 = "ID_OPTIONAL_PACK_2";

DataSlotOptionalPack GetPackReward(const std::string& idPack);
void SetDataPack(const std::string& idPack, int slot, int indexRewardSelect);
bool IsPurchasedAll();
bool isActiveActiveButtonOptionalPack();  // it is on offer

}  // namespace InfoOptionalPackage

}  // namespace ZD
