/*
 * Draws what chests hold, gives it to the player and takes the payment for them. OpenChest goes
 * through Receive, which rolls, gives, counts and saves, and only then opens a window on contents
 * already given. Paying stands apart: OpenChest checks no payment, so its caller must have one of
 * the PayBy functions succeed first. Rolling a golden chest also moves its luck on, so Roll is no
 * mere preview.
 */
#include "game/shop/chests/chests.h"

#include <algorithm>

#include "game/data/config/chest_luck.h"
#include "game/data/rewards/chest_rolls.h"
#include "game/events/season/event_quests.h"
#include "game/profile/player.h"
#include "game/profile/quests/daily_quest_manager.h"
#include "game/profile/trade.h"
#include "game/profile/user_info.h"
#include "game/rewards/week/quest_7_days_controller.h"
#include "game/services/ads/ads_manager.h"
#include "game/shop/chests/ui_open_boxes.h"
#include "game/shop/chests/ui_open_chest.h"
#include "game/shop/free/time_free_chest_iap_controller.h"
#include "game/shop/sales/open_chest/event_open_chest_controller.h"
#include "game/shop/store/iap_item_configs.h"
#include "game/shop/store/product_grant.h"
#include "game/ui/window.h"

namespace ZD {

namespace {

using enum EShopChest;
using Helper::ChestRoll;
using Boxes = std::vector<WoodenBoxReward>;

// Every chest but the golden one maps to the silver key, so Keys asks HasFreeOpenings before it
// comes here.
ECurrency KeyOf(EShopChest chest) { return chest == Golden_Chest ? ECurrency::GoldenKey : ECurrency::SilverKey; }

ChestRoll RollGolden() {
  InfoOpenChest_X10 luck = InfoOpenChest_X10::GetData();
  ChestRoll roll = Helper::RandomGoldenChest();
  // The allowance only raises a roll. Without one the drawn rarity stands, which may be epic by
  // chance.
  if (luck.GetMaxEpic(false) > 0) roll.rarity = ERarity::Epic;
  luck.UpdateCounter(false);
  return roll;
}

// The tenth is always epic. The nine before it may hold the rest of the allowance, and with luck they do.
std::vector<ChestRoll> RollTenGolden() {
  InfoOpenChest_X10 luck = InfoOpenChest_X10::GetData();
  // One epic is set aside for the tenth: an allowance of 3 leaves 2 for the nine before it.
  int epicsLeft = luck.GetMaxEpic(true) - 1;
  std::vector<ChestRoll> rolls;
  while (rolls.size() < 9) {
    const ChestRoll roll = Helper::RandomGoldenChest();
    // An epic beyond the allowance is drawn again, not lowered, so the loop runs until nine rolls
    // are kept.
    if (roll.rarity == ERarity::Epic && epicsLeft < 1) continue;
    epicsLeft -= roll.rarity == ERarity::Epic;
    rolls.push_back(roll);
  }
  // Only the kind is drawn here; the rarity is fixed.
  rolls.push_back({Helper::RandomGoldenChest().kind, ERarity::Epic});
  // Raises rolls from the front until the allowance is spent. With 2 left and the third roll epic
  // by itself, 1 remains, the first roll is raised, and the tenth makes three.
  if (luck.IsLucky(true))
    for (ChestRoll& roll : rolls)
      if (roll.rarity != ERarity::Epic && epicsLeft-- > 0) roll.rarity = ERarity::Epic;
  luck.UpdateCounter(true);
  return rolls;
}

std::vector<std::shared_ptr<EquipmentResource>> GetRandomRewards(EShopChest chest) {
  if (Chests::IsOfEvent(chest)) return EventOpenChestController::Current().GetRandomRewards(chest);
  std::vector<ChestRoll> rolls;
  if (chest == Silver_Chest) rolls = {Helper::RandomSilverChest()};
  if (chest == Golden_Chest) rolls = {RollGolden()};
  if (chest == Golden_Chest_Combo_10) rolls = RollTenGolden();
  std::vector<std::shared_ptr<EquipmentResource>> pieces;
  // A roll for which no piece is found is left out, so there may be fewer pieces than rolls.
  for (const ChestRoll& roll : rolls)
    if (auto piece = Helper::GetEquipment_OpenChest(roll.kind, roll.rarity)) pieces.push_back(std::move(piece));
  return pieces;
}

Boxes GetWoodenBoxRewards(const char* table, int count) {
  const engine::Asset<DataChestWoodenBox> contents(table);
  Boxes boxes(count);
  // Each box draws from the table anew, and the packages of all its rewards end up in one flat
  // list.
  for (WoodenBoxReward& box : boxes)
    for (const auto& reward : contents->GetRandomChest())
      for (const auto& drawn : reward->GetRandomizedPackages()) box.listRewards.push_back(drawn);
  return boxes;
}

Boxes GetCaptainChestRewards(int count) {
  Boxes boxes(count);
  for (WoodenBoxReward& box : boxes) box.listRewards = Tables::dataCaptainChest->GetReward(1).GetAvaiablePackages();
  return boxes;
}

Boxes BoxesOf(EShopChest chest) {
  switch (chest) {
    case Wooden_Box_Material:
      return GetWoodenBoxRewards("Data/Wooden Box/Data Shop Chest Wooden_Box_Material", 1);
    case Wooden_Box_Material_X_10:
      return GetWoodenBoxRewards("Data/Wooden Box/Data Shop Chest Wooden_Box_Material_X_10", 10);
    case Wooden_Box_Material_X_10_Pack:
      // Eleven boxes, whatever the name says.
      return GetWoodenBoxRewards("Data/Wooden Box/Data Shop Chest Wooden_Box_Material_X_10_Pack", 11);
    case Captain_Chest:
      return GetCaptainChestRewards(1);
    case Captain_Chest_X_10:
      return GetCaptainChestRewards(10);
    // Equipment chests land here, and any box without a case of its own: their contents simply
    // have no boxes.
    default:
      return {};
  }
}

// A purchase that is awaited gets the full opening. Otherwise the boxes are received here without
// a scene and shown as one list. Either way Receive runs once.
const ProductGrant cartload("wooden_box_x10_pack", [](const BoughtProduct& bought) {
  if (bought.isAwaited) return Chests::OpenChest(Wooden_Box_Material_X_10_Pack);
  PackageList given;
  for (const WoodenBoxReward& box : Chests::Receive(Wooden_Box_Material_X_10_Pack).boxes)
    given.insert(given.end(), box.listRewards.begin(), box.listRewards.end());
  bought.Show(given);
});

}  // namespace

const IAPChestConfig& Chests::Config(EShopChest chest) {
  const IAPChestConfig* config = Tables::iapItemConfigs->GetIapChestConfig(chest);
  // A chest without a config throws here, so callers may use the reference unchecked.
  if (!config) engine::ThrowMissing(engine::NameOf(chest));
  return *config;
}

bool Chests::HasFreeOpenings(EShopChest chest) { return chest == Silver_Chest || chest == Golden_Chest; }
bool Chests::IsOfEvent(EShopChest chest) { return chest == Event_Chest || chest == Event_Chest_Combo_10; }
int Chests::Keys(EShopChest chest) { return HasFreeOpenings(chest) ? Player::Instance->Amount(KeyOf(chest)) : 0; }
// At least one key is needed even where the config asks for 0. Chests that take no keys have 0 of
// them and so fail here as well.
bool Chests::HasKeys(EShopChest chest) { return Keys(chest) >= std::max(1, Config(chest).KeyFreeOpen); }
bool Chests::AreAdsRemoved() { return UserInfo::GetRemoveAds(TypeRemoveAds::RM_OpenChest_Ads); }

bool Chests::PayByKey(EShopChest chest) {
  return HasKeys(chest) && Trade(PlacementLog::Open_Chest).Take(KeyOf(chest), Config(chest).KeyFreeOpen).Make();
}

bool Chests::PayByVideo(EShopChest chest) {
  TimeFreeChestIAPController& waits = TimeFreeChestIAPController::Current();
  // Checked again at payment, since the button may have been pressed some time ago: a second video
  // within one wait opens nothing.
  if (!waits.CanOpenChest_ByAds(chest)) return false;
  waits.ClickButton_ClaimByAds(chest);
  return true;
}

bool Chests::PayByCash(int price, PlacementLog placement) {
  return Trade(placement).Take(ECurrency::Cash, price).Make();
}

void Chests::AfterVideo(std::function<void()> then) {
  // With ads removed, then runs before this function returns; otherwise it is handed to the ad.
  AreAdsRemoved() ? then() : AdsManager::ShowVideo(std::move(then), "video_shop_chest");
}

ChestContents Chests::Roll(EShopChest chest) { return {chest, GetRandomRewards(chest), BoxesOf(chest)}; }

static void CountForEvent(EShopChest chest) {
  using enum E_EventQuestType;
  // This range and the comparison with Captain_Chest below rest on the order of the values in
  // EShopChest. A new chest in the wrong place would count for the wrong quest.
  const bool isBox = chest >= Wooden_Box_Material && chest <= Wooden_Box_Material_X_10_Pack;
  const bool isTen = chest == Golden_Chest_Combo_10 || chest == Event_Chest_Combo_10 || chest == Captain_Chest_X_10 ||
                     chest == Wooden_Box_Material_X_10 || chest == Wooden_Box_Material_X_10_Pack;
  ReportToEventQuests(chest == Silver_Chest    ? Open_Sliver_Chest
                      : chest >= Captain_Chest ? Open_Captain_Chest
                      : isBox                  ? Open_Chest_Resource
                                               : Open_Golden_Chest,
                      isTen ? 10 : 1);
}

ChestContents Chests::Receive(EShopChest chest) {
  const ChestContents contents = Roll(chest);
  Player& player = *Player::Instance;
  // Groups all the giving, so the equipment inventory is saved once and not for each piece.
  player.equipmentInventory.SaveOnceAfter([&] {
    for (const auto& piece : contents.equipment) player.ReceiveEquipment(piece);
    for (const WoodenBoxReward& box : contents.boxes)
      for (const auto& reward : box.listRewards) reward->Receive(PlacementLog::Open_Box);
  });
  if (!contents.equipment.empty()) Quest7DaysController::Current().UpdateGoldenChest(chest);
  CountForEvent(chest);
  // Saved before any window opens, so leaving in the middle of the reveal loses nothing.
  player.SaveData();
  return contents;
}

void Chests::OpenChest(EShopChest chest, bool isByCash) {
  const ChestContents contents = Receive(chest);
  if (chest == Captain_Chest || chest == Captain_Chest_X_10) {
    Open<UIOpenCaptainChest>(contents);
  } else if (chest >= Wooden_Box_Material && chest <= Wooden_Box_Material_X_10_Pack) {
    Open<UIOpenWoodenBox>(contents);
  } else {
    // Boxes and captain chests move no daily quest. Here silver has its own and the rest count as
    // golden, by 1 even for a tenfold chest, which event quests count as 10.
    DailyQuestManager::UpdateProgressDailyQuest(
        chest == Silver_Chest ? EDailyQuestId::OPEN_SILVER_CHEST : EDailyQuestId::OPEN_GOLDEN_CHEST, 1);
    Open<UIOpenChest>(contents, isByCash);
  }
}

}  // namespace ZD
