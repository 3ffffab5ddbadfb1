#include "game/captains/merge_captain.h"

#include <algorithm>

#include "game/captains/captain_inventory.h"
#include "game/captains/tables/merge_tables.h"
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

int MergeCaptainController::QuantityADNNeed(ECaptain captain) {
  const CaptainMergeElement* recipe = Tables::dataMergeCaptain->GetMergeCapInfo(captain);
  return recipe ? recipe->ADNNeed : 0;
}

int MergeCaptainController::QuantityPieceNeed(ECaptain captain) {
  const CaptainMergeElement* recipe = Tables::dataMergeCaptain->GetMergeCapInfo(captain);
  return recipe ? recipe->PieceNeed : 0;
}

EMergeState MergeCaptainController::CheckRequire2Captain(ECaptain captain) {
  const CaptainMergeElement* recipe = Tables::dataMergeCaptain->GetMergeCapInfo(captain);
  const CaptainInventory& roster = CaptainInventory::Current();
  const auto isFilled = [&](int slot) {
    const InfoCaptain* info = roster.GetInfoCaptain(recipe->GetEcaptainSlot(slot));
    return info && info->LevelCaptain >= recipe->GetLevelSlot(slot) &&
           info->LevelSkill >= recipe->GetLevelSkillSlot(slot);
  };
  if (!recipe || !isFilled(0) || !isFilled(1)) return EMergeState::LacksCaptains;
  const int souls = roster.GetQuantityCaptainResource(EResourceCaptain::Piece_of_Soul);
  return souls < recipe->PieceNeed || QuantityADN() < recipe->ADNNeed ? EMergeState::LacksResources
                                                                      : EMergeState::Ready;
}

void MergeCaptainController::Load() {
  ADNCapResource.SetQuantity(std::max(0, INVENTORY.Get().QuantityADN));
  INVENTORY.Set({ADNCapResource.Quantity()});
}

}  // namespace ZD
