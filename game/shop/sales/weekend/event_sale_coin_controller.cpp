/*
 * Sells each coin pack once a season and keeps the season, its packs and the purchases in one
 * saved record. LoadData compares the saved season with the configured one to start afresh, go on
 * or stay closed; MinusTime starts a waiting sale and closes one that has run out. A completed
 * purchase enters through Grant, which gives the coins and then has BuyPack record the pack. Lost
 * campaign battles are counted as well, to bring the popup back.
 */
#include "game/shop/sales/weekend/event_sale_coin_controller.h"

#include "game/core/clock/timed_controllers.h"
#include "game/core/saved_record.h"
#include "game/core/utils/comparisons.h"
#include "game/data/config/config_record.h"
#include "game/data/config/game_config_manager.h"
#include "game/data/rewards/reward_kinds.h"
#include "game/modes/campaign/campaign_news.h"
#include "game/modes/campaign/map_controller.h"
#include "game/shop/store/product_grant.h"
#include "game/ui/openers.h"
#include "game/ui/rewards/show_rewards.h"

namespace ZD {

using enum ETimeType;

namespace {

using Controller = EventSaleCoinController;

constexpr int DEFEATS_PER_POPUP = 2;

const SavedRecord<DataEventSaleCoin> PREF_DATA_EVENT_SALE_COIN("INFO_EVENT_SALE_COIN");

const Timed<EventSaleCoinController> registered;

const CampaignEnded defeat([](const QuestBattle& battle) {
  if (!battle.isWin) Controller::Current().UpdateConditionShowPopup();
});

EventSaleCoinInfo ReadConfig() { return ConfigRecord<EventSaleCoinInfo>(GameConfigManager::CONFIG_SALE_COIN()); }

bool IsUnlocked() {
  constexpr int LEVEL = GameConfigManager::LEVEL_CONDITIONAL_UNLOCK_EVENT_SALE_COIN;
  return MapController::Current().IsCompleteLevel(LEVEL, Helper::GetZoneCampaign(LEVEL), EModeCampaign::EASY);
}

// The table's bundle pays for a pack that no sale knows any more.
PackageList Coins(const BoughtProduct& bought) {
  const auto pack = Controller::GetPackSale(bought.productId);
  if (!pack) return bought.TableBundle();
  return {std::make_shared<CurrencyPackage>(EMoney::Coin, pack->valueCoin)};
}

void Grant(const BoughtProduct& bought) {
  // Worked out once, so the coins received and the coins shown are the same.
  const PackageList coins = Coins(bought);
  for (const auto& reward : coins) Utils::ReceiveBasePackage(reward.get(), PlacementLog::EventSaleCoin);
  Controller::Current().BuyPack(bought.productId);
  bought.Show(coins);
}

const ProductGrant grant("event_sale_coin_", Grant, Coins);

}  // namespace

void PackEventCoinInfo::Fields(engine::FieldList& f) { f("packID", packID)("valueCoin", valueCoin); }
void EventSaleCoinInfo::Fields(engine::FieldList& f) {
  f("IsOn", IsOn)("Title", Title)("Season", Season)("StartDate", StartDate)("EndDate", EndDate)("packInfo", packInfo);
}
void DataEventSaleCoin::Fields(engine::FieldList& f) {
  f("LastSeason", LastSeason)("packBought", packBought)("packInEvent", packInEvent);
}

Controller& Controller::Current() { return TimedControllers::Get<Controller>(); }

void Controller::LoadData() {
  if (!IsUnlocked()) return ChangeState(CLOSE);
  config = ReadConfig();
  title = config.Title;
  startDate = config.StartDate;
  endDate = config.EndDate;
  if (!config.IsOn || IsOver()) return ChangeState(CLOSE);
  if (!HasStarted()) return ChangeState(WAITING);

  dataSave = PREF_DATA_EVENT_SALE_COIN.Get();
  // A higher configured season clears the purchases: saved 3 and configured 4 starts anew, 4 and 4
  // goes on with the packs left, and 5 and 4 ends in CLOSE below.
  if (dataSave.LastSeason < config.Season) return Start();
  // Only the counts are compared, so a changed list of the same length leaves the saved amounts in
  // place. The purchases are kept either way.
  if (dataSave.packInEvent.size() != config.packInfo.size()) {
    dataSave.packInEvent = config.packInfo;
    PREF_DATA_EVENT_SALE_COIN.Set(dataSave);
  }
  ChangeState(dataSave.LastSeason > config.Season || IsEndEvent() ? CLOSE : OPEN);
}

void Controller::Start() {
  dataSave = {.LastSeason = config.Season, .packInEvent = config.packInfo};
  PREF_DATA_EVENT_SALE_COIN.Set(dataSave);
  ChangeState(OPEN);
}

bool Controller::IsEndEvent() const { return IsOver() || PacksLeft().empty(); }

void Controller::MinusTime(float /*seconds*/) {
  if (CurrentType() == WAITING && HasStarted()) Start();
  if (IsOn() && IsEndEvent()) ChangeState(CLOSE);
}

std::vector<PackEventCoinInfo> Controller::PacksLeft() const {
  std::vector<PackEventCoinInfo> left;
  for (const PackEventCoinInfo& pack : dataSave.packInEvent)
    if (CanBuyPack(pack.packID)) left.push_back(pack);
  return left;
}

std::optional<PackEventCoinInfo> Controller::GetPackSale(const std::string& productId) {
  // The saved packs come first, so a saved amount wins over a newer configured one. Both lists are
  // read from their sources and not from members, so no load is needed.
  for (const auto& packs : {PREF_DATA_EVENT_SALE_COIN.Get().packInEvent, ReadConfig().packInfo})
    for (const PackEventCoinInfo& pack : packs)
      if (pack.packID == productId) return pack;
  return {};
}

bool Controller::CanBuyPack(const std::string& productId) const {
  // Looks at the purchases alone, not at the sale's state or whether it has the product.
  return std::ranges::count(dataSave.packBought, productId) == 0;
}

void Controller::BuyPack(const std::string& productId) {
  // Read again, so that a purchase before the first load adds to the saved record instead of
  // replacing it.
  dataSave = PREF_DATA_EVENT_SALE_COIN.Get();
  if (!CanBuyPack(productId)) return;
  dataSave.packBought.push_back(productId);
  PREF_DATA_EVENT_SALE_COIN.Set(dataSave);
  if (IsOn() && IsEndEvent()) ChangeState(CLOSE);
}

bool Controller::CanOpenShowPopup() const {
  // Once isFirstOpen is set it takes two losses: a count of 1 is not enough, 2 is, and
  // AutoShowPopup then sets it back to 0.
  return IsOn() && !Openers::IsShowTutorials() && (!isFirstOpen || counterDieToShowPopup >= DEFEATS_PER_POPUP);
}

void Controller::AutoShowPopup() {
  if (!CanOpenShowPopup()) return;
  // The count is cleared after the base call, so CanOpenShowPopup still sees it in full while that
  // runs.
  WeekendSale::AutoShowPopup();
  counterDieToShowPopup = 0;
}

}  // namespace ZD
