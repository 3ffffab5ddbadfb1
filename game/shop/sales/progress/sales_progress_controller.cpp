/*
 * Offers packs for a limited time after certain campaign battles. CheckShowPopupSale decides by
 * the configured cycle, ShowPopupSale picks a pack that fits the player's zone and the running
 * offers, and Add saves it with its end. The list in memory holds what still runs, while the saved
 * list may also keep offers that are over until the next Add writes it.
 */
#include "game/shop/sales/progress/sales_progress_controller.h"

#include "game/core/clock/server_time.h"
#include "game/core/clock/timed_controllers.h"
#include "game/core/saved_record.h"
#include "game/core/utils/random_picks.h"
#include "game/data/config/config_record.h"
#include "game/data/config/game_config_manager.h"
#include "game/data/config/lever.h"
#include "game/profile/player.h"
#include "game/profile/user_info.h"
#include "game/shop/sales/progress/ui_sale_progress.h"
#include "game/shop/store/product_grant.h"
#include "game/ui/openers.h"

namespace ZD {

Table<DataSalesProgress> Tables::dataSalesProgress("sales/progress");

namespace {

using Controller = SalesProgressController;

struct ConfigSalesProgress {
  static constexpr int OFFER = 2;
  int ZoneShowAds = 0;
  std::vector<int> Config;  // what follows on each battle, in turn
  void Fields(engine::FieldList& f) { f("ZoneShowAds", ZoneShowAds)("Config", Config); }
};

// In this default the 2 stands third of five, so an offer falls due on battles 3, 8, 13 and so on.
// NO_OFFERS has no 2 and so brings none.
constexpr Lever<std::string> CONFIG{ESource::Service, "sale_ads_config", R"({"ZoneShowAds":1,"Config":[0,0,2,0,0]})"};
constexpr const char* NO_OFFERS = R"({"ZoneShowAds":1,"Config":[0,0,0,0]})";

const SavedRecord<std::vector<InfoPackSale>> OFFERS("pro_sale");
const Saved<bool> CAN_CHECK("check_sale_pro");

const Timed<SalesProgressController> registered;

const ProductGrant grant("salesprogress_", [](const BoughtProduct& bought) {
  bought.ClaimRewardBase();
  Controller::Current().MarkPurchased(bought.productId);
});

int PackCount() { return std::ssize(Tables::dataSalesProgress->PackId_Group); }
bool IsKnown(const InfoPackSale& offer) { return offer.IndexPack >= 0 && offer.IndexPack < PackCount(); }
// IsKnown comes first because a saved index may no longer fit the table.
bool IsGone(const InfoPackSale& offer) { return !IsKnown(offer) || offer.IsPurchased || offer.SecondsLeft() <= 0; }

// Zones below 6 use the first group, 6 to 10 the second, and 11 and up the third.
const std::vector<int>& GroupOf(int zone) {
  const DataSalesProgress& table = *Tables::dataSalesProgress;
  return zone < 6 ? table.PackId_Group1 : zone < 11 ? table.PackId_Group2 : table.PackId_Group3;
}

}  // namespace

void DataElementSalesProgress::Fields(engine::FieldList& f) {
  f("typeSalesProgress", typeSalesProgress)("ProductId", ProductId)("Des", Des)("Sprite", Sprite);
}
void DataSalesProgress::Fields(engine::FieldList& f) {
  f("PackId_Group", PackId_Group)("PackId_Group1", PackId_Group1)("PackId_Group2", PackId_Group2);
  f("PackId_Group3", PackId_Group3)("Icon", Icon);
}
void InfoPackSale::Fields(engine::FieldList& f) {
  f("IndexPack", IndexPack)("TimeRemain", TimeRemain)("IsPurchased", IsPurchased);
}

// TimeRemain holds the moment at which the offer ends, not a duration.
double InfoPackSale::SecondsLeft() const { return ServerTime::SecondsUntil(TimeRemain); }

Controller& Controller::Current() { return TimedControllers::Get<Controller>(); }

void Controller::LoadData() {
  offers = OFFERS.Get();
  std::erase_if(offers, IsGone);
  isLoadData = true;
  OnReloadInfoSaleActive.Raise();
}

void Controller::RefressPackActive() {
  if (std::erase_if(offers, IsGone) > 0) OnReloadInfoSaleActive.Raise();
}

void Controller::SetCanCheck(bool canCheck) { CAN_CHECK.Set(canCheck); }

void Controller::CheckShowPopupSale(bool isShowPopup) {
  if (!isLoadData || !CAN_CHECK.Get()) return;
  const auto config = ConfigRecord<ConfigSalesProgress>(CONFIG(), NO_OFFERS);
  const int battle = UserInfo::GetCountPlayCampaign() - 1;
  // Leaves the check armed when it cannot be made yet. It also keeps the modulo below from an
  // empty list and a negative battle.
  if (config.Config.empty() || Player::Instance->MaxUnlockedZone < config.ZoneShowAds || battle < 0) return;
  // Spent whatever the outcome, so the same battle is not checked twice. With 8 battles played,
  // battle is 7, and 7 % 5 = 2 picks the third entry.
  SetCanCheck(false);
  if (config.Config[battle % config.Config.size()] == config.OFFER &&
      UserInfo::GetCountShowSalesProgress() < GameConfigManager::MAX_SHOW_PACK_JSON_DAILY())
    ShowPopupSale(isShowPopup && !Openers::IsShowTutorials());
}

void Controller::ShowPopupSale(bool isShowPopup) {
  // With no room for another, a running offer is shown again; this does not add to the count of
  // shows.
  if (std::ssize(offers) >= MAX_PACK_ACTIVE) {
    if (isShowPopup) OpenPopupSale(Utils::Random(offers));
    return;
  }
  std::vector<int> candidates = GroupOf(Player::Instance->MaxUnlockedZone);
  for (const InfoPackSale& running : offers)
    std::erase_if(candidates, [&](int index) {
      // Two offers of one type do not run together, so candidates of a running type are removed.
      // The temporary InfoPackSale serves to look up the pack by its index.
      return InfoPackSale{index}.GetPack().typeSalesProgress == running.GetPack().typeSalesProgress;
    });
  if (candidates.empty()) return;
  Add(Utils::Random(candidates));
  if (isShowPopup) OpenPopupSale(offers.back());
  UserInfo::SetCountShowSalesProgress(UserInfo::GetCountShowSalesProgress() + 1);
}

void Controller::Add(int index) {
  offers.push_back({index, ServerTime::In(TIME_SHOW * 3600)});
  OFFERS.Set(offers);
  OnReloadInfoSaleActive.Raise();
}

void Controller::MarkPurchased(const std::string& productId) {
  // Works on the saved list, because a purchase may arrive before LoadData has filled offers.
  // Reloading then drops the bought offer from memory and tells the listeners.
  std::vector<InfoPackSale> saved = OFFERS.Get();
  for (InfoPackSale& offer : saved) offer.IsPurchased |= IsKnown(offer) && offer.GetPack().ProductId == productId;
  if (!saved.empty()) OFFERS.Set(saved);
  if (isLoadData) LoadData();
}

void Controller::ShowSaleTest(int index) {
  offers.clear();
  // Brings any index into the table's range, negative ones too: with 5 packs, -1 becomes 4.
  Add((index % PackCount() + PackCount()) % PackCount());
  ClosePopupSale();
  OpenPopupSale(offers.back());
}

}  // namespace ZD
