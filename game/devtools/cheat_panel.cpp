// The testers' panel: it gives anything that a player can have, and skips through the campaign.
#include "engine/core/enum_names.h"
#include "engine/core/object.h"
#include "engine/ui/drop_down.h"
#include "engine/ui/text_input.h"
#include "game/battle/gameplay_manager.h"
#include "game/captains/captain_inventory.h"
#include "game/core/game_manager.h"
#include "game/core/saved.h"
#include "game/data/config/game_config_manager.h"
#include "game/data/data_system.h"
#include "game/data/ids/captain_ids.h"
#include "game/data/ids/equipment_ids.h"
#include "game/data/ids/item_ids.h"
#include "game/data/ids/talent_ids.h"
#include "game/devtools/campaign_cheats.h"
#include "game/devtools/tester.h"
#include "game/events/season/event_generaity_context.h"
#include "game/events/season/messages.h"
#include "game/garage/messages.h"
#include "game/garage/talents/page_talent.h"
#include "game/online/cloud/device_key.h"
#include "game/profile/player.h"
#include "game/shop/sales/progress/sales_progress_controller.h"
#include "game/shop/vip/vip_controller.h"
#include "game/ui/home/home_entry.h"
#include "game/ui/loading/waiting_canvas.h"
#include "game/ui/toast/toast_manager.h"
#include "game/ui/window.h"

namespace ZD {
namespace {

constexpr PlacementLog CHEAT = PlacementLog::Tester_Cheat;
// One more than the highest rarity, as counting starts at 0: a highest value of 4 would make 5
// rarities.
constexpr int RARITIES = static_cast<int>(GameConfigManager::MAX_RARITY_EQUIPMENT) + 1;
const Saved<int> VER_MAIL(DeviceKey("Ver_Mail"), 101517);
// Starting from -1 makes the first click without a number show sale 0, as OnClickSale adds 1.
const Saved<int> LAST_SALE("OnClickSale", -1);

using Input = engine::Ref<engine::TextInput>;
using Choice = engine::Ref<engine::DropDown>;

// Every list has the values of its enum in their order, whatever it calls them.
template <class E>
E Chosen(const Choice& list) {
  // The position in the list is taken as the value itself, so an option that is left out or put in
  // between would shift all choices after it.
  return static_cast<E>(list->Chosen());
}

// Offers the names of the values from 0 to count - 1; with a count of 3 these are 0, 1 and 2.
// Negative values are left out, since no position in a list could stand for them. For Chosen to
// give the right value, the names have to be in order and without gaps.
template <class E>
void OfferNames(const Choice& list, int count = engine::ENUM_NAMES<E>.size()) {
  std::vector<std::string> names;
  for (const auto& entry : engine::ENUM_NAMES<E>)
    if (entry.value >= 0 && entry.value < count) names.emplace_back(entry.name);
  list->SetOptions(std::move(names));
}

bool IsInBattle() { return static_cast<bool>(GameplayManager::Instance); }
// Empty in a battle as well as without a number, so methods that get their amount here do nothing
// while a battle runs.
std::optional<int> AmountAtHome(const Input& input) { return IsInBattle() ? std::nullopt : NumberIn(*input); }

void GiveEach(const std::vector<std::string>& ids, ERarity rarity) {
  for (const std::string& id : ids) Player::Instance->ReceiveEquipment(EquipmentResource::GetEquipment(id, rarity));
}
// Gives one of each id in each rarity: 20 ids in 5 rarities would make 100 pieces.
void GiveEachInAllRarities(const std::vector<std::string>& ids) {
  for (int rarity = 0; rarity < RARITIES; ++rarity) GiveEach(ids, static_cast<ERarity>(rarity));
}

}  // namespace

// Show fills the lists, Fields ties inputs, lists and methods to names, and each method then reads
// its own input or list and passes the result on to the player, the captains' inventory or a
// controller. The panel keeps nothing of what it gave. Where a call takes a placement, CHEAT marks
// the gift as a tester's.
class CheatPanel : public UIBase {
 public:
  // Fills the lists before the base shows the window. dropdownScroll and dropdownTalent aren't
  // filled here, so their options have to be there already, in the order of EScroll and
  // ETalentType.
  void Show() override {
    inputCheatVerMail->SetText(std::to_string(VER_MAIL.Get()));
    OfferNames<EItem>(dropdownItems);
    OfferNames<EEquipment>(dropdownEquipment);
    OfferNames<EEquipment>(dropRarity_Equipment);
    OfferNames<ERarity>(dropRarity_Rarity, RARITIES);
    OfferNames<EBonusCoinCampaign>(dropdownItemCoinBonus);
    // Written by hand in the order of KINDS in SubmitItemNoel; a change to one of them needs the
    // same change in the other.
    dropdownItem->SetOptions({"Season item", "Item 1", "Item 2", "Item Beech Nuts", "Item Letter", "Item_Pumpkin"});
    OfferNames<EResourceCaptain>(dropdownResourceCatpain);
    // Stops at the number of captain pieces that the inventory lists: with 12 of them, captains 0
    // to 11 are offered.
    OfferNames<ECaptain>(dropdownCaptainPiece, std::ssize(CaptainInventory::Current().GetListCaptainPieceResource()));
    UIBase::Show();
  }

  void Fields(engine::FieldList& f) override {
    using P = CheatPanel;
    // The base binds its own fields; without this call they would be missing.
    UIBase::Fields(f);
    f("inputSubmitCoin_Gas_Cash", inputSubmitCoin_Gas_Cash)("SubmitCoin", &P::SubmitCoin)("SubmitCash", &P::SubmitCash);
    f("SubmitExp", &P::SubmitExp)("SubmitGas", &P::SubmitGas)("SubmitTitanium", &P::SubmitTitanium);
    f("inputQuantityScroll", inputQuantityScroll)("dropdownScroll", dropdownScroll)("SubmitScroll", &P::SubmitScroll);
    f("dropdownItems", dropdownItems)("SubmitItems", &P::SubmitItems);
    f("dropdownEquipment", dropdownEquipment)("SubmitOneType_Equipment", &P::SubmitOneType_Equipment);
    f("dropRarity_Equipment", dropRarity_Equipment)("dropRarity_Rarity", dropRarity_Rarity);
    f("Submit_Equipment_FollowRarity", &P::Submit_Equipment_FollowRarity)("AddAllEquipment", &P::AddAllEquipment);
    f("dropdownTalent", dropdownTalent)("SubmitTalent", &P::SubmitTalent);
    f("inputFieldEnterWave", inputFieldEnterWave)("SubmitNextWave", &P::SubmitNextWave)("NextWave", &P::NextWave);
    f("inputCheatZone", inputCheatZone)("inputCheatLevel", inputCheatLevel)("CheatZone", &P::CheatZone);
    f("inputCheatVerMail", inputCheatVerMail)("CheatVerMail", &P::CheatVerMail);
    f("inputFieldNumberFreeRevival", inputFieldNumberFreeRevival)("EnterFreeRevival", &P::EnterFreeRevival);
    f("inputSubmitItemCoinBonus", inputSubmitItemCoinBonus)("dropdownItemCoinBonus", dropdownItemCoinBonus);
    f("SubmitItemCoinBonus", &P::SubmitItemCoinBonus);
    f("inputSubmitItem", inputSubmitItem)("dropdownItem", dropdownItem)("SubmitItemNoel", &P::SubmitItemNoel);
    f("inputSubmitResourceCaptain", inputSubmitResourceCaptain)("dropdownResourceCatpain", dropdownResourceCatpain);
    f("SubmitItemResourceCaptain", &P::SubmitItemResourceCaptain);
    f("inputSubmitCaptainPiece", inputSubmitCaptainPiece)("dropdownCaptainPiece", dropdownCaptainPiece);
    f("SubmitCaptainPiece", &P::SubmitCaptainPiece);
    f("inputSubmitSalesProgress", inputSubmitSalesProgress)("OnClickSale", &P::OnClickSale);
    f("inputSubmitVip", inputSubmitVip)("SubmitVip", &P::SubmitVip);
  }

 private:
  // One input serves all four currencies and, in SubmitExp, the experience; the button that is
  // pressed decides which.
  void Give(ECurrency kind) {
    if (const auto amount = AmountAtHome(inputSubmitCoin_Gas_Cash)) Player::Instance->AddCurrency(kind, *amount, CHEAT);
  }
  void SubmitCash() { Give(ECurrency::Cash); }
  void SubmitGas() { Give(ECurrency::Gas); }
  void SubmitTitanium() { Give(ECurrency::Titanium); }

  void SubmitCoin() {
    // Besides the typed coins, a press gives one of each chest and coin bonus below, whatever the
    // number is. Only the coins depend on being out of battle, through Give.
    if (!NumberIn(*inputSubmitCoin_Gas_Cash)) return;
    Give(ECurrency::Coin);
    Player& player = *Player::Instance;
    player.SetGlory_Chest(player.Glory_Chest() + 1);
    player.SetVip_Glory_Chest(player.Vip_Glory_Chest() + 1);
    player.SetRubikChest(player.RubikChest() + 1);
    using enum EBonusCoinCampaign;
    for (EBonusCoinCampaign bonus : {X2_120, X2_60, X3_30}) player.coinBonusCampaign.AddQuantity(bonus, 1);
  }

  void SubmitExp() {
    engine::World& world = object.world;
    // The word FPS in place of a number puts a copy of the frame rate's display into the world and
    // keeps it there. The return ends the method, so no experience is added.
    if (inputSubmitCoin_Gas_Cash->Entry() == "FPS") return world.Keep(world.Copy(*world.Template("Testers/FrameRate")));
    if (const auto amount = AmountAtHome(inputSubmitCoin_Gas_Cash))
      Player::Instance->SetExp(Player::Instance->Exp() + static_cast<float>(*amount));
  }

  void SubmitScroll() {
    if (const auto amount = AmountAtHome(inputQuantityScroll))
      Player::Instance->AddScroll(Chosen<EScroll>(dropdownScroll), *amount, CHEAT);
  }
  // One item for each press, as there is no input for an amount; it works in a battle too.
  void SubmitItems() { Player::Instance->AddItem(Chosen<EItem>(dropdownItems), 1, CHEAT); }
  void EnterFreeRevival() {
    // Asks NumberIn directly and not AmountAtHome, so that revivals can be added during a battle.
    if (const auto count = NumberIn(*inputFieldNumberFreeRevival))
      Player::Instance->AddItem(EItem::Reviral, *count, CHEAT);
  }
  void SubmitItemCoinBonus() {
    if (const auto amount = AmountAtHome(inputSubmitItemCoinBonus))
      Player::Instance->coinBonusCampaign.AddQuantity(Chosen<EBonusCoinCampaign>(dropdownItemCoinBonus), *amount);
  }

  void SubmitItemNoel() {
    using enum EItemEventGenerality;
    // Same order as the options that Show sets: "Item 2" is at position 2 and gives ItemEvent_2. A
    // position outside the array makes at() throw below.
    static constexpr std::array KINDS{SEASON_ITEM, ItemEvent_1, ItemEvent_2, Item_Beech_nuts, Item_Leter, Item_Pumpkin};
    const auto amount = AmountAtHome(inputSubmitItem);
    // These items are given only while the season's exchange is open.
    if (!amount || !Season().IsExchangeOpen()) return;
    Player::Instance->itemEventGeneralityInventory.AddQuantity(KINDS.at(dropdownItem->Chosen()), *amount);
    // Sent after the amount is added, so that listeners who read the inventory find the new one.
    Messages::EVENT_ADD_ITEM_EVENT.Send();
  }

  void SubmitOneType_Equipment() {
    if (!IsInBattle()) GiveEachInAllRarities(DataSystem::GetListEquipment(Chosen<EEquipment>(dropdownEquipment)));
  }
  void Submit_Equipment_FollowRarity() {
    if (IsInBattle()) return;
    GiveEach(DataSystem::GetListEquipment(Chosen<EEquipment>(dropRarity_Equipment)),
             Chosen<ERarity>(dropRarity_Rarity));
  }
  void AddAllEquipment() {
    // Three copies of each id in each rarity; with 5 rarities that makes 15 for an id.
    for (int copies = 0; copies < 3; ++copies) GiveEachInAllRarities(DataSystem::GetAllIDEquipment());
  }

  void SubmitTalent() {
    if (IsInBattle()) return;
    const auto type = Chosen<ETalentType>(dropdownTalent);
    // Raises the talent by one: from level 3 it asks for level 4.
    Player::Instance->AddTalent(type, Player::Instance->talents.GetLevelTalent(type) + 1);
    if (type == ETalentType::TimeReward) Messages::EVENT_TALENT_TIME_REWARD_UPGRADE.Send();
    // The page exists only while it is in the world, so it is looked for and told of the new level
    // when found. The level itself is already stored by then.
    if (auto page = object.world.Find<PageTalent>()) page->UpgradeTalentSuccess(type);
  }

  void SubmitItemResourceCaptain() {
    if (const auto amount = AmountAtHome(inputSubmitResourceCaptain))
      CaptainInventory::Current().AddQuantityResource(Chosen<EResourceCaptain>(dropdownResourceCatpain), *amount);
  }
  void SubmitCaptainPiece() {
    if (const auto amount = AmountAtHome(inputSubmitCaptainPiece))
      CaptainInventory::Current().AddQuantityCaptainPiece(Chosen<ECaptain>(dropdownCaptainPiece), *amount);
  }

  void NextWave() { CampaignCheats::NextWave(); }
  void SubmitNextWave() {
    // GotoLevel does the checking: it ignores levels that don't exist and calls outside a campaign
    // battle.
    if (const auto level = NumberIn(*inputFieldEnterWave)) CampaignCheats::GotoLevel(*level);
  }
  void CheatZone() {
    const auto zone = AmountAtHome(inputCheatZone), level = AmountAtHome(inputCheatLevel);
    // Starts only with both numbers and a goal that lies ahead, so a wrong entry doesn't bring up
    // the waiting canvas.
    if (zone && level && CampaignCheats::LevelsUntil(*zone, *level) > 0) Run(SkipTo(*zone, *level));
  }
  // Completes one level a turn, with a pause of 0.1 real seconds after each, so 20 levels take at
  // least 2 seconds. The numbers are taken by value because the routine goes on after CheatZone
  // has returned.
  static engine::Routine SkipTo(int zone, int level) {
    WaitingCanvas::Instance()->Show(15);
    // The distance is measured anew on each turn and not counted down. A battle that begins
    // meanwhile ends the loop too: NextWave does nothing then, so the distance would never shrink.
    while (CampaignCheats::LevelsUntil(zone, level) > 0 && !IsInBattle()) {
      CampaignCheats::NextWave();
      co_await engine::RealSeconds(0.1f);
    }
    WaitingCanvas::Instance()->Hide();
  }

  void CheatVerMail() {
    // An entry that isn't a number is saved as 0.
    VER_MAIL.Set(NumberIn(*inputCheatVerMail).value_or(0));
    ToastManager::ShowMessage("Save Verion Mail Sucesss");
  }
  void OnClickSale() {
    // A typed number is shown and remembered, and an empty input goes on to the next: after 4
    // comes 5. Text that isn't a number counts as 0.
    const bool isTyped = !inputSubmitSalesProgress->Entry().empty();
    LAST_SALE.Set(isTyped ? NumberIn(*inputSubmitSalesProgress).value_or(0) : LAST_SALE.Get() + 1);
    SalesProgressController::Current().ShowSaleTest(LAST_SALE.Get());
  }
  void SubmitVip() {
    if (const auto points = NumberIn(*inputSubmitVip)) VipController::Current().SetPointBonus(*points, CHEAT);
  }

  Input inputSubmitCoin_Gas_Cash, inputQuantityScroll, inputFieldEnterWave, inputCheatZone, inputCheatLevel;
  Input inputCheatVerMail, inputFieldNumberFreeRevival, inputSubmitItemCoinBonus, inputSubmitResourceCaptain;
  Input inputSubmitCaptainPiece, inputSubmitSalesProgress, inputSubmitVip, inputSubmitItem;
  Choice dropdownScroll, dropdownItems, dropdownEquipment, dropRarity_Equipment, dropRarity_Rarity, dropdownTalent;
  Choice dropdownItemCoinBonus, dropdownResourceCatpain, dropdownCaptainPiece, dropdownItem;
};

// For players who aren't testers this does nothing.
static void OpenForTesters() {
  if (GameManager::IsTesterVarlok()) Open<CheatPanel>();
}
static const RegisteredWindow<CheatPanel> registered{"Canvas_Cheat", {.opener = OpenForTesters}};

static void OpenCheatPanel() { GameManager::OpenCanvasCheat(); }
// isShown gets the function itself and not its answer, so the menu can ask when it needs to. An
// answer taken here would be fixed when the program starts.
static const HomeEntry entry{{.name = "Testers",
                              .place = EHomePlace::Menu,
                              .order = 99,
                              .icon = "home/survey",
                              .title = "title_testers",
                              .open = OpenCheatPanel,
                              .isShown = GameManager::IsTesterVarlok}};

}  // namespace ZD
