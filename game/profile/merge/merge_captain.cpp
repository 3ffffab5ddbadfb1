/*
 * Holds the captain DNA as a part of the player's profile, and stores the new total in a record of
 * its own at each AddADN.
 */
#include "game/profile/merge/merge_captain.h"

#include <algorithm>

#include "game/core/saved_record.h"
#include "game/profile/player.h"

namespace ZD {

namespace {

struct MergeCaptainInventory {
  int QuantityADN = 0;
  void Fields(engine::FieldList& f) { f("QuantityADN", QuantityADN); }
};
const SavedRecord<MergeCaptainInventory> INVENTORY("MERGE_CAPTAIN_INVENTORY");

const InProfile<MergeCaptainController> registered("mergeCaptain");

}  // namespace

ADNCaptainResource& MergeCaptainController::GetResourceADN() {
  return Player::Instance->Part<MergeCaptainController>().ADNCapResource;
}

void MergeCaptainController::AddADN(int count) {
  GetResourceADN().AddQuantity(count);
  INVENTORY.Set({QuantityADN()});
}

void MergeCaptainController::Load() {
  // A negative stored amount counts as 0, and the corrected one is written back at once.
  ADNCapResource.SetQuantity(std::max(0, INVENTORY.Get().QuantityADN));
  INVENTORY.Set({ADNCapResource.Quantity()});
}

}  // namespace ZD
