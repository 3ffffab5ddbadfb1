#include "game/profile/merge/merge_captain.h"

#include <algorithm>

#include "engine/store/record.h"
#include "game/profile/messages.h"

namespace ZD::MergeCaptainController {

namespace {

constexpr const char* KEY = "MERGE_CAPTAIN_INVENTORY";

struct MergeCaptainInventory {
  int QuantityADN = 0;
  void Fields(engine::FieldList& f) { f("QuantityADN", QuantityADN); }
};
MergeCaptainInventory Stored() {
  MergeCaptainInventory inventory;
  engine::ReadRecord(engine::Store::Current(), KEY, inventory);
  return inventory;
}

}  // namespace

int QuantityADN() { return Stored().QuantityADN; }
void AddADN(int count) {
  MergeCaptainInventory inventory = Stored();
  inventory.QuantityADN = static_cast<int>(std::clamp<int64_t>(int64_t{inventory.QuantityADN} + count, 0, INT32_MAX));
  engine::WriteRecord(engine::Store::Current(), KEY, inventory);
  Messages::EVENT_ADD_ADN.Send(inventory.QuantityADN);
}

}  // namespace ZD::MergeCaptainController
