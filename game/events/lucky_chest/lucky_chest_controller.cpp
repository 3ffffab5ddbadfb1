/*
 * Runs the lucky chest's season: it restores the saved board and counters, draws rewards for keys,
 * replaces the board for a chest and sells packs. LoadData comes first, as the rest works on the
 * members it fills. Those members are written back by SaveData, whereas keys and chests live only
 * in their own record and are written at once. An opening goes from TierWeights to Draw and
 * ReceiveReward, and two counters steer it: one picks the row of odds on this board, the other
 * raises the top tier's chance until it is won.
 */
#include "game/events/lucky_chest/lucky_chest_controller.h"

#include <algorithm>

#include "game/core/clock/server_time.h"
#include "game/core/clock/timed_controllers.h"
#include "game/core/saved_record.h"
#include "game/core/utils/random_picks.h"
#include "game/data/config/config_record.h"
#include "game/data/config/game_config_manager.h"
#include "game/data/rewards/reward_kinds.h"
#include "game/data/rewards/reward_taker.h"
#include "game/online/context.h"
#include "game/profile/held_counters.h"
#include "game/profile/player.h"
#include "game/profile/trade.h"
#include "game/shop/store/product_grant.h"
#include "game/ui/rewards/show_rewards.h"

namespace ZD {

using Controller = LuckyChestController;

namespace {

constexpr int TOP_TIER = DataEventLuckyChest::TOP_TIER;
constexpr int OPENINGS_WITHOUT_TOP_TIER = 40, ADS_A_PACK = 5;

// Each record has a key of its own, so that one which can't be read is begun anew without touching
// the others.
const SavedRecord<InfoUserLuckyChest> BOARD("PREF_SEASON_REWARD_LUCKY_CHEST");
const SavedRecord<ChestPlaces> WON("PREF_REWARD_OWNED_LUCKY_CHEST");
const SavedRecord<ChestCurrentOnLuckyChest> INVENTORY("PREF_LUCKY_CHEST_INVENTORY_CURRENT");
const SavedRecord<InfoAdsPack> ADS("PREF_LUCKY_CHEST_ADS");
// These two are stored as text and come back through CountOf, which bounds them.
const Saved<std::string> COUNT("PREF_COUNT_OPEN_LUCKY_CHEST"), COUNT_ON_BOARD("PREF_COUNT_OPEN_LUCKY_CHEST_CURRENT");
const Saved<int> SEASON("PREF_LUCKY_CHEST_SEASON"), FIRST_INIT("First_init_lucky_chest");
// What was bought for money and came between two seasons: the next one keeps it.
const SavedRecord<ChestCurrentOnLuckyChest> PAID_LATE("LUCKY_CHEST_PAID_LATE");

// For support: why something last began anew. A record that is there but can't be read has the next number.
const Saved<int> RESET_SOURCE("RESET_LUCKY_CHEST_SOURCE");
// The reasons passed to Restore, and the first run, leave the next number free for a record that
// exists but gave nothing.
enum EReason { NO_BOARD = 1, NO_WON = 3, NO_INVENTORY = 5, NO_ADS = 7, FIRST_RUN = 9, NEW_SEASON = 14 };

const DataEventLuckyChest& Rules() { return *Tables::dataLuckyChest; }

template <class T>
std::optional<T> Restore(const SavedRecord<T>& saved, EReason missing) {
  std::optional<T> record = saved.Find();
  // A board that was never saved gives 1, and one that is there but can't be read gives 2.
  if (!record) RESET_SOURCE.Set(missing + saved.Exists());
  return record;
}

int CountOf(const Saved<std::string>& saved, int most) {
  return static_cast<int>(std::clamp<int64_t>(engine::ParseInt(saved.Get()).value_or(0), 0, most));
}

// Adds in 64 bits and then clamps, so a count neither overflows nor falls below 0 when keys or
// chests are taken.
int Sum(int count, int more) { return static_cast<int>(std::clamp<int64_t>(int64_t{count} + more, 0, INT32_MAX)); }

PackageList PackRewards(const BoughtProduct& bought) {
  const ShopPackLuckyChest* pack = Rules().GetPackWithID(bought.productId);
  return pack ? PackageList{pack->GetRewards()} : PackageList{};
}

// The pack is paid for, so it is granted even when the event is closed. An unknown product has no
// rewards, and at(0) throws before anything is given.
void GrantPack(const BoughtProduct& bought) {
  const PackageList rewards = PackRewards(bought);
  const ChestCurrentOnLuckyChest before = Controller::Inventory();
  Utils::ReceiveBasePackage(rewards.at(0).get(), PlacementLog::Lucky_Chest);
  if (!Controller::Current().IsOpen()) {
    const ChestCurrentOnLuckyChest late = PAID_LATE.Get(), now = Controller::Inventory();
    // Only the difference is noted: with 2 keys before and 12 after, the next season is owed 10
    // more. Adding to what is there lets several late packs pile up.
    PAID_LATE.Set({Sum(late.chest, now.chest - before.chest), Sum(late.key, now.key - before.key)});
  }
  bought.Show(rewards);
}

const Timed<LuckyChestController> registered;
const ProductGrant grant("lucky_chest_pack_", GrantPack, PackRewards);
// The cast relies on the name: only packages of this type may be registered under it. The same
// goes for the chests below.
const RewardTaker keys("LuckyChest_KeyPack", [](const BasePackage& reward, PlacementLog) {
  Controller::Current().AddKey(static_cast<const LuckyChest_KeyPack&>(reward).quantity);
});
const RewardTaker chests("LuckyChest_ChestPack", [](const BasePackage& reward, PlacementLog) {
  Controller::Current().AddChest(static_cast<const LuckyChest_ChestPack&>(reward).quantity);
});

}  // namespace

void InfoUserLuckyChest::Fields(engine::FieldList& f) { f("dataUserOwn", dataUserOwn); }
void ChestCurrentOnLuckyChest::Fields(engine::FieldList& f) { f("chest", chest)("key", key); }

void InfoAdsPack::Fields(engine::FieldList& f) {
  f("countAdsOnDay", countAdsOnDay)("countAds", countAds)("nextAds", nextAds)("nextDay", nextDay);
}

// Members that are not named go back to their defaults, so both counts and the wait for the next
// video are cleared together.
void InfoAdsPack::ResetAll() { *this = {.nextDay = ServerTime::NextDay()}; }

void DataConfigEventLuckyChest::Fields(engine::FieldList& f) {
  f("StartDate", StartDate)("EndDate", EndDate)("Season", Season);
}

// --- The season

Controller& Controller::Current() { return TimedControllers::Get<Controller>(); }

void Controller::LoadData() {
  eventConfig =
      ConfigRecord<DataConfigEventLuckyChest>(GameConfigManager::CONFIG_EVENT_LUCKY_CHEST(), R"({"Season":0})");
  if (eventConfig.Season == 0 && !IsOpen()) return;  // no server has told of one yet
  // Comes before the resets below, which replace parts of what it has restored.
  GetDataExist();
  if (FIRST_INIT.Get() == 0)
    ResetTierData(FIRST_RUN + FIRST_INIT.Exists());
  else if (const int season = SEASON.Get(); season != 0 && season < eventConfig.Season)
    ResetTierData(NEW_SEASON);
  FIRST_INIT.Set(1);
  // The stored season only ever rises, so a config with an older number neither resets the player
  // nor lowers it.
  if (eventConfig.Season > SEASON.Get()) SEASON.Set(eventConfig.Season);
  // Must follow ResetTierData, which puts these keys and chests into the new inventory. While the
  // event is closed they are kept.
  if (IsOpen()) PAID_LATE.Set({});
  SaveData();
}

// A record that is lost costs the player no other.
void Controller::GetDataExist() {
  CountOpenChest = CountOf(COUNT, INT32_MAX);
  // The count picks a row of the odds, so it is held to OPENINGS - 1 at most. It is read before
  // RestoreBoard, because a new board sets it back to 0.
  CountOpenChestCurrentSeason = CountOf(COUNT_ON_BOARD, OPENINGS - 1);
  RestoreBoard();
  if (!Restore(INVENTORY, NO_INVENTORY)) INVENTORY.Set({});
  adsController = Restore(ADS, NO_ADS).value_or(InfoAdsPack{});
  ServerTime::LimitDay(adsController.nextDay);
  // The day has passed, so the count of videos begins again.
  if (ServerTime::SecondsUntil(adsController.nextDay) < 0) adsController.ResetAll();
}

void Controller::RestoreBoard() {
  const auto isKnown = [](const ChestPlaces& places) {
    return std::ranges::all_of(places, [](auto& place) { return Rules().Has(place); });
  };
  const std::optional<ChestPlaces> won = Restore(WON, NO_WON);
  InforChestCurrent = Restore(BOARD, NO_BOARD).value_or(InfoUserLuckyChest{});
  // A board that is too short, or names a reward the table no longer has, can't be played on and
  // is replaced whole, together with the list of what was won.
  if (std::ssize(Board()) < OPENINGS || !isKnown(Board())) return NewBoard();
  ChestPlaces marked;
  std::ranges::copy_if(Board(), std::back_inserter(marked), &ChestOwnSearson::owned);
  // The saved list keeps the order of winning, but is used only if it has as many places as the
  // board has marked. Otherwise the marked places stand in for it, in the board's order.
  dataUserOwned = won && won->size() == marked.size() && isKnown(*won) ? *won : marked;
}

void Controller::ResetTierData(int reason) {
  RESET_SOURCE.Set(reason);
  NewBoard();
  CountOpenChest = 0;
  adsController.ResetAll();
  // Replaces what was left of the old season; only what was paid for between the seasons is
  // carried over.
  INVENTORY.Set(PAID_LATE.Get());
}

// Board, list of winnings and opening number belong together and change together. CountOpenChest
// is left alone, so a fresh board does not cost the player the progress towards the top tier.
void Controller::NewBoard() {
  InforChestCurrent = {Rules().GetRandom()};
  dataUserOwned.clear();
  CountOpenChestCurrentSeason = 0;
}

void Controller::SaveData() {
  BOARD.Set(InforChestCurrent);
  WON.Set(dataUserOwned);
  COUNT.Set(std::to_string(CountOpenChest));
  COUNT_ON_BOARD.Set(std::to_string(CountOpenChestCurrentSeason));
  ADS.Set(adsController);
  // Listeners hear of it only after all the records are written.
  ChangeKeyOrChest.Raise();
}

ETimeType Controller::StatusEvent() const {
  // The last second still belongs to the season, as 0 seconds left counts as running.
  const bool runs = ServerTime::HasCome(eventConfig.StartDate) && ServerTime::SecondsUntil(eventConfig.EndDate) >= 0;
  return runs ? ETimeType::OPEN : ETimeType::CLOSE;
}

std::string Controller::CountDown() const {
  return Helper::TimeToString_HMS_TWO(ServerTime::Until(eventConfig.EndDate));
}

// --- Keys and chests

ChestCurrentOnLuckyChest Controller::Inventory() { return INVENTORY.Get(); }

void Controller::AddKey(int quantity) {
  // Unpacked by position, so the order of chest and key here has to follow the struct.
  const auto [chest, key] = Inventory();
  INVENTORY.Set({chest, Sum(key, quantity)});
  ChangeKeyOrChest.Raise();
}

void Controller::AddChest(int quantity) {
  const auto [chest, key] = Inventory();
  INVENTORY.Set({Sum(chest, quantity), key});
  ChangeKeyOrChest.Raise();
}

// --- Openings

// The top tier's share is taken from the likeliest one.
engine::Map<int, float> Controller::TierWeights() const {
  // The weights cover every tier on the board, including those already emptied; Draw picks out the
  // ones that still have places.
  const RateTier& rates = Rules().dataRate.at(CountOpenChestCurrentSeason);
  engine::Map<int, float> weights;
  for (const ChestOwnSearson& place : Board()) weights.Set(place.tireOwn, rates.RateTierIndex(place.tireOwn));
  if (CountOpenChest > OPENINGS_WITHOUT_TOP_TIER && weights.Has(TOP_TIER)) {
    const float share = Rules().RateWithCount(CountOpenChest);
    // Taking the share from the largest weight keeps the total the same. Weights of 50, 30, 15, 5
    // and 0 with a share of 30 become 20, 30, 15, 5 and 30.
    std::ranges::max_element(weights, {}, [](auto& tier) { return tier.second; })->second -= share;
    weights.Set(TOP_TIER, share);
  }
  return weights;
}

// Draws in two steps, first a tier by its weight and then one of its open places at random. So the
// number of places left in a tier does not change that tier's chance. At least one place must
// still be open.
ChestOwnSearson& Controller::Draw() {
  engine::Map<int, std::vector<ChestOwnSearson*>> left;  // by tier
  for (ChestOwnSearson& place : InforChestCurrent.dataUserOwn)
    if (!place.owned) left[place.tireOwn].push_back(&place);
  std::vector<float> weights;
  // Weights are pushed in the order of the map, so that the drawn index also finds the tier in it.
  // A negative index falls back to the first tier.
  for (const auto all = TierWeights(); const auto& [tier, places] : left) weights.push_back(all.At(tier));
  return *Utils::Random(left.begin()[std::max(0, engine::RandomByWeight(weights))].second);
}

std::optional<ChestOpening> Controller::ChoiceReward() {
  if (!IsOpen() || !CanOpenChest()) return {};
  ChestOwnSearson& place = Draw();
  // Built before the keys are taken, because a reward that can't be read throws and must not cost
  // anything.
  const PackageList reward{Rules().GetPackageIndex(place)};
  AddKey(-KeyRequire());
  // Marks the place and saves it before the reward is handed over, so the same place can't be
  // drawn again.
  ReceiveReward(place);
  ChestOpening opening{place};
  HeldCounters::During([&] { opening.given = Context::Recieve(reward, PlacementLog::Lucky_Chest); });
  Player::Instance->SaveData();
  return opening;
}

void Controller::ReceiveReward(ChestOwnSearson& place) {
  place.owned = true;
  dataUserOwned.push_back(place);
  // Winning the top tier starts its count again; any other prize brings it one step nearer.
  CountOpenChest = place.tireOwn == TOP_TIER ? 0 : Sum(CountOpenChest, 1);
  // Wraps to 0 after the last opening, so it stays a valid row of the odds.
  CountOpenChestCurrentSeason = (CountOpenChestCurrentSeason + 1) % OPENINGS;
  SaveData();
}

// Pays one chest for a new board. Nothing is taken when the event is closed or CanReset refuses.
bool Controller::ResetRewardChest() {
  if (!IsOpen() || !CanReset()) return false;
  NewBoard();
  AddChest(-1);
  SaveData();
  return true;
}

std::string Controller::TestRate() const {
  return engine::Format("{0}\n{1}", engine::ToJson(TierWeights()), CountOpenChest);
}

void Controller::HackRate() {
  // With the default table 100 lies above the upper bound of 85, so the top tier gets its full
  // weight.
  CountOpenChest = 100;
  SaveData();
}

// --- Packs

PackageList Controller::BuyByCash(const ShopPackLuckyChest& pack) {
  Trade trade(PlacementLog::Lucky_Chest);
  trade.Require(IsOpen() && pack.IsCash()).Take(ECurrency::Cash, pack.CostCash()).Give(*pack.GetRewards()).Make();
  return trade.Given();
}

bool Controller::IsMaxAds() const { return adsController.countAdsOnDay >= Rules().maxAdsOnDay; }
bool Controller::CanBuyAdsPack() const { return ServerTime::HasCome(adsController.nextAds); }
std::string Controller::CountDownAds() const {
  return Helper::TimeToString_HMS_TWO(ServerTime::Until(adsController.nextAds));
}

PackageList Controller::WatchAdsPack(const ShopPackLuckyChest& pack) {
  Trade trade(PlacementLog::Lucky_Chest);
  // Worked out before the count changes: with 4 videos behind, the fifth brings the rewards and
  // sets the count to 0. The earlier ones make a trade that gives nothing and only moves the
  // counters.
  const bool isLast = adsController.countAds + 1 >= ADS_A_PACK;
  if (isLast) trade.Give(*pack.GetRewards());
  trade.Require(!IsMaxAds()).Then([&] {
    ++adsController.countAdsOnDay;
    adsController.countAds = isLast ? 0 : adsController.countAds + 1;
    // TimeAds is in minutes, hence the 60.
    adsController.nextAds = ServerTime::In(Rules().TimeAds * 60);
    SaveData();
  });
  trade.Make();
  return trade.Given();
}

}  // namespace ZD
