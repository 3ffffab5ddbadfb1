/*
 * Connects the device's shop with the game: it offers the table's products, remembers who waits
 * for which purchase, and turns each payment into a reward, points and statistics. Buy stores a
 * waiter and a note, and the shop's answer comes to PurchaseSuccess or, on failure, to Forget. A
 * payment that can't be granted yet is counted on the disk and comes back through GrantLate, in
 * this run or a later one. Offer must have run before the shop is asked to sell, so Buy calls it
 * as well.
 */
#include "game/shop/store/iap_manager.h"

#include <algorithm>
#include <utility>

#include "engine/core/log.h"
#include "engine/device/purchases.h"
#include "engine/device/service.h"
#include "engine/store/store.h"
#include "engine/time/format.h"
#include "game/core/server_session.h"
#include "game/core/utils/sale_price.h"
#include "game/data/tables/products.h"
#include "game/events/season/event_generaity_context.h"
#include "game/profile/player.h"
#include "game/profile/quests/daily_quest_manager.h"
#include "game/profile/user_info.h"
#include "game/services/analytics/analytics.h"
#include "game/shop/sales/spending/event_inapp_controller.h"
#include "game/shop/store/data_exchange_curentcy.h"
#include "game/shop/store/product_grant.h"
#include "game/shop/vip/data_vip.h"
#include "game/shop/vip/vip_controller.h"
#include "game/ui/rewards/reward_look.h"
#include "game/ui/toast/toast_manager.h"

namespace ZD {

using engine::Store;

namespace {

constexpr int LOGIN_PATIENCE = 10;  // seconds

engine::Purchases& Shop() { return engine::Service<engine::Purchases>(); }

// The point keeps it out of the cloud save: a purchase completes on the device where it began.
std::string NoteKey(const std::string& productId) { return "purchases.note." + productId; }

// How many of it have been paid for and can't be granted yet. On this device too.
std::string LateKey(const std::string& productId) { return "purchases.late." + productId; }

// The table's prices are US dollars: "$4.99".
engine::Product ToOffer(const RewardIAP& row) {
  // The comparison gives 1 or 0, which is how many characters are skipped: "$4.99" and "4.99" both
  // become 4.99. Text that is no number becomes 0.
  const double dollars = engine::ParseFloat(row.price.substr(row.price.starts_with('$'))).value_or(0);
  return {row.productId, static_cast<engine::EProduct>(row.productType), row.price, dollars, "USD"};
}

// The caller names the column, the price or the one before a sale.
std::string TablePrice(const std::string& productId, std::string RewardIAP::*price) {
  const RewardIAP* row = Tables::dataInappProducts->Find(productId);
  return row ? row->*price : "?";
}

// What is in it, as the shop's question puts it: a vehicle first.
std::string TitleOf(const BoughtProduct& product) {
  constexpr size_t LINES = 5;
  PackageList rewards = product.Rewards();
  // Stable, so apart from the vehicles moving to the front the table's order stays.
  std::ranges::stable_partition(rewards, [](const auto& reward) { return reward->Kind() == EPackage::Tank; });
  std::string title;
  // Five rewards are all named; of six only four are, and the fifth line is the ellipsis.
  const size_t named = rewards.size() > LINES ? LINES - 1 : rewards.size();
  for (size_t i = 0; i < named; ++i) {
    const RewardLook look = Utils::LookOf(*rewards[i]);
    title += (i > 0 ? "\n" : "") + look.name + " " + look.label;
  }
  if (rewards.size() > named) title += "\n…";
  return title.empty() ? product.suffix : title;
}

void AddVipPoint(const std::string& packID) {
  const int points = Tables::dataVip->GetVipPointByPack(packID);
  if (points > 0) VipController::Current().SetPointBonus(points, PlacementLog::VIP_IAP);
}

// The analytics get the price as the shop reported it, while the spending event and the running
// total get it in dollars.
void CountRevenue(const engine::Product& product) {
  Analytics::CheckFirstPurchase(product);
  Analytics::LogEventIAP(product);
  const float dollars = static_cast<float>(product.price) * ConvertToUSD(product.currency);
  EventInappController::Current().SetInappEvent(dollars);
  UserInfo::Save_ARPU_IAP(UserInfo::Get_ARPU_IAP() + dollars, true);
}

}  // namespace

IAPManager& IAPManager::Current() { return engine::World::Current().Part<IAPManager>(); }

void IAPManager::Start() { engine::RunApart(OfferAfterLogin()); }

// A login may bring a newer save, which would take the place of what was granted before it.
engine::Routine IAPManager::OfferAfterLogin() {
  // Goes on as soon as the save has loaded, or after ten seconds without it, so a player who is
  // offline still gets the shop.
  for (int second = 0; second < LOGIN_PATIENCE && !ServerSession::Current().IsLoadDataSuccess; ++second)
    co_await engine::RealSeconds(1);
  Offer();
}

void IAPManager::Offer() {
  // Both the routine after login and the first purchase come here; whichever is first does the
  // work, and listeners are added only once.
  if (std::exchange(isOffered, true)) return;
  Shop().PricesKnown.Add(this, [] { Messages::EVENT_INIT_IAP_SUCCESS.Send(); });
  Shop().Bought.Add(this, &IAPManager::PurchaseSuccess);
  Shop().Failed.Add(this, [this](const std::string& productId, engine::EPurchaseFailure why) {
    if (why == engine::EPurchaseFailure::UnknownProduct) engine::LogError("the shop doesn't sell " + productId);
    Forget(productId);
  });
  std::vector<engine::Product> products;
  for (const RewardIAP& row : Tables::dataInappProducts->All()) {
    products.push_back(ToOffer(row));
    // One routine for each payment owed. Each takes its own copy of the product, so the growing
    // list can't leave it with a dangling reference.
    for (int late = Store::Current().GetInt(LateKey(row.productId)); late > 0; --late)
      engine::RunApart(GrantLate(products.back()));
  }
  Shop().Offer(std::move(products));
}

// What a season sells waits for the login that tells the season, perhaps over several runs.
engine::Routine IAPManager::GrantLate(engine::Product product) {
  co_await engine::Until([&] { return ProductGrant::CanGrant(product.id); });
  const std::string key = LateKey(product.id);
  // Read again after the wait, since other routines may have lowered it meanwhile. A count of 2
  // becomes 1; a count of 1 removes the key.
  const int others = Store::Current().GetInt(key) - 1;
  others > 0 ? Store::Current().SetQuietly(key, others) : Store::Current().Delete(key);
  PurchaseSuccess(product);
}

std::string IAPManager::GetPrice(const std::string& productId) {
  const engine::Product* known = Shop().Find(productId);
  return known ? known->priceText : TablePrice(productId, &RewardIAP::price);
}

// The percentage matters only with a price from the shop; the table has its own column for the old
// price.
std::string IAPManager::GetPriceFake(const std::string& productId, float salePercent) {
  const engine::Product* known = Shop().Find(productId);
  return known ? Helper::GetFakePrice(known, salePercent) : TablePrice(productId, &RewardIAP::priceSale);
}

void IAPManager::PurchaseNew(const std::string& productId, engine::Reply<> onUpdateUI, const std::string& note) {
  Current().Buy(productId, {std::move(onUpdateUI), false}, note);
}
void IAPManager::Purchase(const std::string& productId, engine::Reply<> grant, const std::string& note) {
  Current().Buy(productId, {std::move(grant), true}, note);
}

// A second tap while the shop still asks changes nothing.
void IAPManager::Buy(const std::string& productId, Waiting waiter, const std::string& note) {
  // The emplace fails when the product is already waited for. Returning here also keeps the first
  // tap's note and waiter.
  if (!waiting.emplace(productId, std::move(waiter)).second) return;
  if (note.empty())
    Store::Current().Delete(NoteKey(productId));  // of one that a killed game left unpaid
  else
    Store::Current().SetQuietly(NoteKey(productId), note);
  Offer();
  // The note goes along, so the question names the pack that the player chose.
  Shop().Buy(productId, TitleOf(BoughtProduct(productId, note)));
}

void IAPManager::Forget(const std::string& productId) {
  waiting.erase(productId);
  Store::Current().Delete(NoteKey(productId));
}

void IAPManager::PurchaseSuccess(const engine::Product& product) {
  if (!ProductGrant::CanGrant(product.id)) {
    // The count is written before the wait begins, so that a later start finds it. The note is
    // left on the disk, because GrantLate returns to this method, which reads it then.
    const std::string key = LateKey(product.id);
    Store::Current().SetQuietly(key, Store::Current().GetInt(key) + 1);
    engine::RunApart(GrantLate(product));
    if (waiting.erase(product.id) > 0) ToastManager::ShowKey("lb_paid_comes_later");
    return;
  }
  BoughtProduct bought(product.id, Store::Current().GetText(NoteKey(product.id)));
  // The check with contains comes first, since the brackets would add an entry.
  bought.isAwaited = waiting.contains(product.id) && waiting[product.id].action.IsWanted();
  // A copy, because Forget erases the entry. A purchase from an earlier run has none and gets a
  // default one, whose grants is false, so the usual grant runs.
  const Waiting waiter = waiting[product.id];
  Forget(product.id);

  DailyQuestManager::UpdateProgressDailyQuest(EDailyQuestId::PURCHASE_INAPP_1, 1);
  if (Season().IsExchangeOpen()) Season().ActiveRestoreIAP();
  // Skipped only when the asker grants by itself and still lives. After PurchaseNew the reward is
  // given here and the action only refreshes; if the window of a Purchase has gone, the reward is
  // given here too.
  if (!waiter.grants || !bought.isAwaited) ProductGrant::SetReward(bought);
  waiter.action();
  AddVipPoint(product.id);
  CountRevenue(product);
  // Comes last, so the save holds the reward, the points and the total together.
  Player::Instance->SaveData();
}

}  // namespace ZD
