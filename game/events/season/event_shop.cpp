/*
 * Counts what was taken from the season's shop and decides what can still be had. One map holds
 * the records of the table's packs and of the bundles. Loading adds a record for each pack of the
 * table, and without a record a pack can't be bought. Every purchase is saved at once; rewards are
 * given here only for videos, while paid products are paid by their grants.
 */
#include "game/events/season/event_shop.h"

#include <algorithm>

#include "game/core/clock/server_time.h"
#include "game/core/saved_record.h"
#include "game/events/season/data_event_generality.h"
#include "game/events/season/event_gifts.h"
#include "game/events/season/messages.h"

namespace ZD {

static auto Records() {
  return SavedRecord<engine::Map<std::string, InfoEventShop>>(GetDataEventGenerality().PREF_BUY_IAP);
}
static const DataEventShop* PackOf(const std::string& id) { return GetDataEventGenerality().GetDataPack(id); }
// The moment itself hasn't passed yet. A new record holds 0, so its first video needs no wait.
static bool HasPassed(int64_t moment) { return ServerTime::SecondsUntil(moment) < 0; }

void InfoEventShop::Fields(engine::FieldList& f) {
  f("dataID", dataID)("boughtCount", boughtCount)("nextDays", nextDays)("countOnDay", countOnDay);
  f("nextDaysCache", nextDaysCache);
}

void EventShop::LoadDataShopBought() {
  dictShopBoughtEvent = Records().Get();
  InitDataShopPack();
  InitResetAdsOnDay();
}

void EventShop::InitDataShopPack() {
  // Touches only dataID, so counts that were loaded stay as they are.
  for (const auto& [id, pack] : GetDataEventGenerality().Packs()) dictShopBoughtEvent[id].dataID = id;
}

void EventShop::InitResetAdsOnDay() {
  for (auto& [id, record] : dictShopBoughtEvent)
    if (HasPassed(record.nextDaysCache)) record.countOnDay = 0;
}

void EventShop::SaveDataShopBought() const {
  // An empty map means nothing was loaded, and writing it would erase the saved purchases.
  if (!dictShopBoughtEvent.Empty()) Records().Set(dictShopBoughtEvent);
}

// Empties only the save; the load that follows brings this into memory.
void EventShop::ResetNewSeason() { Records().Set({}); }

bool EventShop::IsMaxBought(const std::string& id) const {
  // The first two tests matter: for an unknown pack both counts are 0, and 0 >= 0 would call it
  // sold out.
  return GetInfoSaveShopPack(id) && PackOf(id) && GetCountBuyPackInShop(id) >= GetMaxCountBought(id);
}

bool EventShop::CanBuyPack(const std::string& id) const {
  const InfoEventShop* record = GetInfoSaveShopPack(id);
  // Paid packs have no wait, only their limit.
  return record && PackOf(id) && !IsMaxBought(id) && (PackOf(id)->IsIAP() || HasPassed(record->nextDays));
}

int EventShop::CountOnDayPackAds(const std::string& id) const {
  const InfoEventShop* record = GetInfoSaveShopPack(id);
  return record ? VIDEOS_A_DAY - record->countOnDay : 0;
}

int EventShop::GetMaxCountBought(const std::string& id) const {
  return GetInfoSaveShopPack(id) && PackOf(id) ? PackOf(id)->GetMaxCountBuy() : 0;
}

int EventShop::GetCountBuyPackInShop(const std::string& id) const {
  const InfoEventShop* record = GetInfoSaveShopPack(id);
  return record ? record->boughtCount : 0;
}

bool EventShop::BoughtAllIAP() const {
  // An empty table answers true.
  return std::ranges::all_of(GetDataEventGenerality().Packs(),
                             [this](const auto& entry) { return IsMaxBought(entry.first); });
}

void EventShop::BuyPack(const std::string& id) {
  InfoEventShop* record = dictShopBoughtEvent.Find(id);
  // Limits and waits aren't checked here, so a caller who needs them asks CanBuyPack() first.
  if (!record || !PackOf(id)) return;
  ++record->boughtCount;
  if (!PackOf(id)->IsIAP()) {
    record->nextDaysCache = ServerTime::NextDay();
    // The first video of a day makes the count 1 and sets a wait of 3 * 60 = 180 seconds; the
    // second makes it 2 and sets the wait to the next day.
    if (record->countOnDay < VIDEOS_A_DAY)
      record->nextDays =
          ++record->countOnDay < VIDEOS_A_DAY ? ServerTime::In(MINUTES_BETWEEN_VIDEOS * 60) : ServerTime::NextDay();
  }
  SaveDataShopBought();
  Messages::EVENT_BUY_PACK_SUCCESS.Send();
}

PackageList EventShop::TakeForVideo(const std::string& id) {
  if (!CanBuyPack(id) || PackOf(id)->IsIAP()) return {};
  // Counted and saved before the rewards are given.
  BuyPack(id);
  return GiveForEvent(PackOf(id)->GetAllRewards());
}

void EventShop::UpdateDataShop(const std::string& key) {
  // Creates the record at the first purchase, since InitDataShopPack() makes none for bundles.
  InfoEventShop& record = dictShopBoughtEvent[key];
  record.dataID = key;
  ++record.boughtCount;
  SaveDataShopBought();
}

}  // namespace ZD
