// The testers' controls on the captains' screens. They act on the captain who is shown.
#include "engine/core/object.h"
#include "engine/ui/text_input.h"
#include "game/captains/captain_inventory.h"
#include "game/captains/merge_captain.h"
#include "game/captains/tables/merge_tables.h"
#include "game/captains/ui/roster_items.h"
#include "game/devtools/tester.h"

namespace ZD {

// Keeps no state but the two references: each method asks the roster for its selection when it is
// called and changes the shared inventory. The screen doesn't learn of added resources by itself,
// so the methods that give them raise OnSelect at the end.
class CaptainCheats : public engine::Component {
 public:
  void Fields(engine::FieldList& f) override {
    f("roster", roster)("getQuantityTest", getQuantityTest)("GiveCaptain", &CaptainCheats::GiveCaptain);
    f("GiveResources", &CaptainCheats::GiveResources)("FulfilRecipe", &CaptainCheats::FulfilRecipe);
  }

 private:
  ECaptain Shown() const { return roster->Selected().Captain(); }

  void GiveCaptain() { CaptainInventory::Current().AddCaptain(Shown()); }

  void GiveResources() {
    const std::optional<int> quantity = NumberIn(*getQuantityTest);
    if (!quantity) return;
    using enum EResourceCaptain;
    CaptainInventory& owned = CaptainInventory::Current();
    // The quantity isn't divided: 50 gives 50 of each resource and 50 of the shown captain's
    // pieces.
    for (EResourceCaptain kind : {Dog_Tag, Medal, Piece_of_Soul}) owned.AddQuantityResource(kind, *quantity);
    owned.AddQuantityCaptainPiece(Shown(), *quantity);
    roster->OnSelect.Raise(Shown());  // the screen fills itself anew
  }

  void FulfilRecipe() {
    const ECaptain shown = Shown();
    const CaptainMergeElement& recipe = *Tables::dataMergeCaptain->GetMergeCapInfo(shown);
    CaptainInventory& owned = CaptainInventory::Current();
    // Both slots ask for a captain with a rank, a level and a skill level. The captain is added
    // first, so that there is one to look up and upgrade.
    for (int slot : {0, 1}) {
      const ECaptain captain = recipe.GetEcaptainSlot(slot);
      owned.AddCaptain(captain);
      // Takes a fresh copy for each test, because the upgrades change the numbers that the loops
      // compare. Each upgrade has to raise its number, or its loop wouldn't end. A captain who is
      // already past the mark gets none.
      const auto info = [&] { return *owned.GetInfoCaptain(captain); };
      while (info().IDRank < recipe.GetERankSlot(slot)) owned.UpgradeRankCaptain(captain);
      while (info().LevelCaptain < recipe.GetLevelSlot(slot)) owned.UpgradeLevelCaptain(captain);
      while (info().LevelSkill < recipe.GetLevelSkillSlot(slot)) owned.UpgradeLevelSkillCaptain(captain);
    }
    // The full need is added on top of what is owned, so it is enough even from an empty stock.
    owned.AddQuantityResource(EResourceCaptain::Piece_of_Soul, recipe.PieceNeed);
    MergeCaptainController::AddADN(recipe.ADNNeed);
    roster->OnSelect.Raise(shown);
  }

  engine::Ref<CaptainRoster> roster;
  engine::Ref<engine::TextInput> getQuantityTest;
};

static const engine::Registered<CaptainCheats> registered;

}  // namespace ZD
