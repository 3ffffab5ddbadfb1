/*
 * Keeps the day's slots in two parallel forms: info, which is saved, and packs, which BuildSlot
 * looks up from the saved ids. LoadData either restores the day or starts a new one; after that
 * MinusTime drives the daily draw and the wait for the video. A slot for cash or a video is taken
 * through the Trade from Buy, whereas one for real money is marked by Grant through SetBought.
 * Both ways end in SetBuyPack, which saves and notifies.
 */
#include "game/shop/smuggle/smuggle_pack_controller.h"

#include "engine/language/language.h"
#include "game/core/clock/server_time.h"
#include "game/core/clock/timed_controllers.h"
#include "game/core/saved_record.h"
#include "game/core/utils/time_texts.h"
#include "game/data/config/game_config_manager.h"
#include "game/profile/player.h"
#include "game/profile/trade.h"
#include "game/shop/starter_pack/pack_controller.h"
#include "game/shop/store/product_grant.h"

namespace ZD {

using engine::TimeSpan;
using enum ESmugglePack;

namespace {

// In the order of the saved record.
constexpr struct {
  // The rows do not follow the enum's values (IAP_Pack_1 is 6, Cash_Pack_6 is 8), so a slot has to
  // be reached through this field and not through the row's index.
  ESmugglePack slot;
  // A null discount means that it is not saved; BuildSlot then takes it from the pack found in the
  // table.
  const char *isTaken, *id, *discount = nullptr;
} SLOTS[SMUGGLE_SLOTS] = {{Ads_Pack, "BuyAdsPackToDay", "AdsPackID"},
                          {Cash_Pack_1, "BuyCashPack1ToDay", "CashPack1ID", "CashPack1Discount"},
                          {Cash_Pack_2, "BuyCashPack2ToDay", "CashPack2ID", "CashPack2Discount"},
                          {Cash_Pack_3, "BuyCashPack3ToDay", "CashPack3ID", "CashPack3Discount"},
                          {Cash_Pack_4, "BuyCashPack4ToDay", "CashPack4ID", "CashPack4Discount"},
                          {Cash_Pack_5, "BuyCashPack5ToDay", "CashPack5ID", "CashPack5Discount"},
                          {Cash_Pack_6, "BuyCashPack6ToDay", "CashPack6ID", "CashPack6Discount"},
                          {Cash_Pack_7, "BuyCashPack7ToDay", "CashPack7ID", "CashPack7Discount"},
                          {IAP_Pack_1, "BuySalePack1ToDay", "IapPack1ID"},
                          {IAP_Pack_2, "BuySalePack2ToDay", "IapPack2ID"},
                          {IAP_Pack_3, "BuySalePack3ToDay", "IapPack3ID"}};

const SavedRecord<NewSmugglePackInfo> RECORD("PREF_NEW_SMUGGLE_PACK_INFO");
// One value for each place, 1 to 3, so purchases begun in different places do not overwrite each
// other.
const Saved<std::string> CURRENT_PURCHASE("PREF_SMUGGLE_PACK_CURRENT_PURCHASE_");

// Among those for real money, from 1; 0 for the others.
int PlaceOf(ESmugglePack slot) { return slot == IAP_Pack_1 ? 1 : slot == IAP_Pack_2 ? 2 : slot == IAP_Pack_3 ? 3 : 0; }

ESmugglePack SlotOf(const BoughtProduct& bought) {
  if (bought.suffix.starts_with("smuggle_pack_1")) return IAP_Pack_1;
  return bought.suffix.starts_with("smuggle_pack_2") ? IAP_Pack_2 : IAP_Pack_3;
}

ConfigSmuggleShop PackOf(const BoughtProduct& bought) {
  return SmugglePackController::LoadDataBuyPack(SlotOf(bought), bought.productId);
}

// Marks the slot by the id of the pack that was paid for, which may differ from the one the slot
// shows by now.
void Grant(const BoughtProduct& bought) {
  bought.ClaimRewardBase();
  SmugglePackController::Current().SetBought(SlotOf(bought), PackOf(bought).dicID);
}

PackageList Contents(const BoughtProduct& bought) { return PackOf(bought).reward.GetAvaiablePackages(); }

const Timed<SmugglePackController> registered;
const ProductGrant grant("smuggle_pack_", Grant, Contents);

}  // namespace

void NewSmugglePackInfo::Fields(engine::FieldList& f) {
  f("NextTime", NextTime)("NextAdsTime", NextAdsTime)("adsIndex", adsIndex);
  // The loops run one after another because the record lists all taken flags first, then the
  // resets, then the ids and last the discounts.
  for (const auto& keys : SLOTS) f(keys.isTaken, (*this)[keys.slot].isTaken);
  f("MaxReset", MaxReset)("CurrentReset", CurrentReset);
  for (const auto& keys : SLOTS) f(keys.id, (*this)[keys.slot].id);
  for (const auto& keys : SLOTS)
    if (keys.discount) f(keys.discount, (*this)[keys.slot].discount);
}

SmugglePackController& SmugglePackController::Current() { return TimedControllers::Get<SmugglePackController>(); }

ESmuggleShop SmugglePackController::KindOf(ESmugglePack slot) {
  return slot == Ads_Pack ? ESmuggleShop::Ads : PlaceOf(slot) > 0 ? ESmuggleShop::Pack : ESmuggleShop::Cash;
}

// ---- The day

void SmugglePackController::LoadData() {
  info = RECORD.Get();
  isLoaded = true;
  const double left = ServerTime::SecondsUntil(info.NextTime);
  // A NextTime of 0, as in a default record, lies in the past and starts a new day. One more than
  // a day ahead cannot come from the last midnight's draw, so it starts a new day too.
  if (left <= 0 || left > TimeSpan(1, 0, 0).TotalSeconds()) return ResetSmugglePackDaily(false);
  for (const auto& keys : SLOTS) BuildSlot(keys.slot);
  adsCooldown = ServerTime::SecondsUntil(info.NextAdsTime);
  SaveData();
}

void SmugglePackController::SaveData() { RECORD.Set(info); }

void SmugglePackController::MinusTime(float seconds) {
  if (!isLoaded) return;
  // The daily draw goes first, since it sets the video's wait anew. Otherwise adsCooldown shrinks
  // only while IsAdWaiting holds, as the right side of && is skipped when it does not.
  if (ServerTime::SecondsUntil(info.NextTime) <= 0)
    ResetSmugglePackDaily(false);
  else if (IsAdWaiting() && (adsCooldown -= seconds) <= 0)
    OfferAd();
  OnValueChangeTimer.Raise();
}

void SmugglePackController::ResetSmugglePackDaily(bool resetbyAds) {
  // The new value is built in full before it replaces info, so it can still read the old one.
  // Fields not named here return to their defaults: adsIndex to 1, and each slot to free with id
  // and discount -1, which makes BuildSlot draw.
  info = {.NextTime = ServerTime::NextDay(),
          .NextAdsTime = info.NextAdsTime,
          .MaxReset = GameConfigManager::SMUGGLE_SHOP_TIME_RESET_PER_DAY(),
          .CurrentReset = resetbyAds ? info.CurrentReset + 1 : 0};
  for (const auto& keys : SLOTS) BuildSlot(keys.slot);
  // Marks the video's slot as waiting again, since the line above left it free, and saves the
  // whole draw.
  ResetSmuggleAdsItem(resetbyAds);
  OnResetTime.Raise();
}

void SmugglePackController::BuildSlot(ESmugglePack slot) {
  const DataSmuggleShop& table = *Tables::dataSmuggleShop;
  NewSmugglePackInfo::Slot& saved = info[slot];
  ConfigSmuggleShop& pack = packs[static_cast<int>(slot)];
  pack = slot == Ads_Pack    ? table.GetAdsPackage(saved.id)
         : PlaceOf(slot) > 0 ? table.GetIAPPackage(saved.id, PlaceOf(slot))
                             : table.GetCashPackage(saved.id, saved.discount);
  // Writing back what was found or drawn makes the next load build the same pack; for cash that
  // includes the drawn discount.
  saved.id = pack.dicID;
  saved.discount = pack.discount;
}

std::string SmugglePackController::ConvertTimeCooldown() const { return ServerTime::Countdown(info.NextTime); }

std::string SmugglePackController::ShortCooldown() const {
  return isLoaded ? Helper::TimeToString_HMS_TWO(ServerTime::Until(info.NextTime)) : "";
}

// ---- Taking a slot

PackageList SmugglePackController::GetReward(ESmugglePack slot) const {
  // A talent at level 0 counts as level 1, so coins are still worth something to a player without
  // it.
  const int level = std::max(Player::Instance->talents.GetLevelTalent(ETalentType::TimeReward), 1);
  return Pack(slot).GetReward(TalentService::GetValueTalent(ETalentType::TimeReward, level));
}

bool SmugglePackController::CanBuySToday(ESmugglePack slot) const {
  return slot == Ads_Pack ? AdsToday() : CanBuySmugglePack(slot);
}

// A video pays also when midnight has begun a new wait meanwhile.
Trade SmugglePackController::Buy(ESmugglePack slot) {
  Trade trade(PlacementLog::Shop_Smuggle);
  // For the video this asks whether one is left today and not whether the slot is free.
  trade.Require(CanBuySToday(slot)).Take(ECurrency::Cash, Pack(slot).saleCost()).Give(GetReward(slot));
  trade.Then([this, slot] { SetBuyPack(slot); });
  return trade;
}

void SmugglePackController::SetBuyPack(ESmugglePack slot) {
  info[slot].isTaken = true;
  if (slot == Ads_Pack) ++info.adsIndex;
  // The count has already gone up here. With three videos a day, the second one's wait uses index
  // 2, while after the third the index is 4, AdsToday fails, and the slot stays taken until the
  // next draw.
  if (slot == Ads_Pack && AdsToday()) ResetSmuggleAdsItem(false);
  SaveData();
  OnChangeNotify.Raise();
}

void SmugglePackController::SaveDataBuyPack(ESmugglePack slot) const {
  CURRENT_PURCHASE.Of(PlaceOf(slot)).Set(std::to_string(info[slot].id));
}

ConfigSmuggleShop SmugglePackController::LoadDataBuyPack(ESmugglePack slot, const std::string& productId) {
  // Text that is no number becomes -1, for which GetPackageOf gives the product's first pack.
  const auto id = engine::ParseInt(CURRENT_PURCHASE.Of(PlaceOf(slot)).Get()).value_or(-1);
  return Tables::dataSmuggleShop->GetPackageOf(productId, static_cast<int>(id));
}

void SmugglePackController::SetBought(ESmugglePack slot, int id) {
  // A purchase may be granted before LoadData has run. Without this read, SetBuyPack would save
  // the defaults over the player's record.
  if (!isLoaded) info = RECORD.Get();
  // After a redraw the slot may hold another pack, which then stays for sale.
  if (info[slot].id == id) SetBuyPack(slot);
}

// ---- The video

bool SmugglePackController::AdsToday() const { return info.adsIndex <= GameConfigManager::SMUGGLE_SHOP_TOTAL_ADS(); }

bool SmugglePackController::IsAdWaiting() const {
  return info[Ads_Pack].isTaken && PackController::IsSmuggleShopActive() && AdsToday();
}

void SmugglePackController::ResetSmuggleAdsItem(bool keepsWait) {
  // Clears the id to -1, so that BuildSlot draws another pack, while the slot counts as taken
  // during the wait.
  info[Ads_Pack] = {.isTaken = true};
  BuildSlot(Ads_Pack);
  if (!keepsWait) {
    // The wait grows with the number of the video: at 5 minutes a step, the second one takes 60 *
    // 5 * 2 = 600 seconds. NextAdsTime holds its end as a date, from which LoadData restores the
    // rest.
    adsCooldown = 60 * GameConfigManager::SMUGGLE_SHOP_ADS_TIME_CONFIG() * info.adsIndex;
    info.NextAdsTime = ServerTime::In(adsCooldown);
  }
  SaveData();
  OnAdsItemChangeTimer.Raise();
}

// Does not save. If the record still has the slot as taken, a reload finds NextAdsTime in the past
// and MinusTime comes back here.
void SmugglePackController::OfferAd() {
  info[Ads_Pack].isTaken = false;
  OnAdsItemChangeTimer.Raise();
}

void SmugglePackController::SubtractAdsTime(float seconds) {
  if (!IsAdWaiting()) return;
  info.NextAdsTime -= static_cast<int64_t>(seconds);
  adsCooldown = ServerTime::SecondsUntil(info.NextAdsTime);
  if (adsCooldown < 0) OfferAd();
}

std::string SmugglePackController::ConvertAdsCoolDown() const {
  if ((isLoaded && CanBuySmugglePack(Ads_Pack)) || !AdsToday()) return engine::Translate("lb_no_ads");
  return Helper::TimeToString_HMS(TimeSpan::FromSeconds(adsCooldown));
}

}  // namespace ZD
