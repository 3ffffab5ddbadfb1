/*
 * Runs the cash sale through waiting, open and closed, and saves which packs have been bought.
 * LoadData sets the state from the configuration and the saved record, after which MinusTime opens
 * or ends the sale as its dates pass. AddTempPackInEvent stores the multiplier of a purchase as it
 * begins, and BuyPack drops that entry and marks the pack. GetInfoTempPack reads the stored
 * multiplier, so it must be asked before BuyPack.
 */
#include "game/shop/sales/weekend/event_sale_cash_controller.h"

#include "game/core/clock/server_time.h"
#include "game/core/clock/timed_controllers.h"
#include "game/core/saved_record.h"
#include "game/data/config/config_record.h"
#include "game/data/config/game_config_manager.h"

namespace ZD {

using enum ETimeType;

namespace {

struct EventSaleCashConfig {
  bool isOn = false;
  std::string titleEvent, eventCash;
  int64_t startDate = 0, endDate = 0;
  std::vector<std::string> packEvent;
  void Fields(engine::FieldList& f) {
    f("isOn", isOn)("titleEvent", titleEvent)("eventCash", eventCash)("startDate", startDate)("endDate", endDate);
    f("packEvent", packEvent);
  }
};

const SavedRecord<EventSaleCashData> DATA_INFO_EVENT_CASH("DATA_INFO_EVENT_CASH");
const SavedRecord<std::vector<InfoProductBought>> DATA_PRODUCT_EVENT_BOUGHT("SALE_CASH_PRODUCT_BOUGHT");

const Timed<EventSaleCashController> registered;

// Keeps at most one pending entry for a product: the old one goes before the new one is added.
// Without a multiplier it just removes, and saves nothing if there was nothing to remove.
void SetTempPack(const std::string& productId, std::optional<ECashEvent> multiplier) {
  auto pending = DATA_PRODUCT_EVENT_BOUGHT.Get();
  const auto removed = std::erase_if(pending, [&](const auto& one) { return one.productId == productId; });
  if (multiplier) pending.push_back({productId, *multiplier});
  if (removed || multiplier) DATA_PRODUCT_EVENT_BOUGHT.Set(pending);
}

}  // namespace

void EventSaleCashData::Fields(engine::FieldList& f) {
  f("type", type)("dictInfoPack", dictInfoPack)("LastTimeComplete", LastTimeComplete)("startDate", startDate);
}
void InfoProductBought::Fields(engine::FieldList& f) { f("productId", productId)("type", type); }

EventSaleCashController& EventSaleCashController::Current() { return TimedControllers::Get<EventSaleCashController>(); }

void EventSaleCashController::LoadData() {
  isFirstOpen = false;
  saleCashData = DATA_INFO_EVENT_CASH.Get();
  const auto config = ConfigRecord<EventSaleCashConfig>(GameConfigManager::EVENT_SALE_CASH_CONFIG());
  // A name that gives no multiplier closes the sale just as the switch does.
  const auto multiplier = config.isOn ? SaleKindNamed<ECashEvent>(config.eventCash) : std::nullopt;
  if (!multiplier) return Reset(CLOSE);
  currentEvent = *multiplier;
  title = config.titleEvent;
  startDate = config.startDate;
  endDate = config.endDate;
  packEvent = config.packEvent;
  if (IsOver()) return ChangeState(CLOSE);
  HasStarted() ? LoadEvent() : Reset(WAITING);
}

void EventSaleCashController::LoadEvent() {
  const int64_t ended = saleCashData.LastTimeComplete;
  // A completion time within the dates means that this sale has already ended for the player. With
  // dates 100 to 200 and a buyout at 150 it stays closed on the next load, while a sale from 300
  // to 400 can open, as 150 lies before its start.
  if (startDate >= endDate || (ended > startDate && ended <= endDate)) return ChangeState(CLOSE);
  // The last sale may have ended while the game was off.
  if (saleCashData.type != OPEN || saleCashData.startDate != startDate) {
    saleCashData = {.type = OPEN, .LastTimeComplete = ended, .startDate = startDate};
    for (const std::string& productId : packEvent) saleCashData.dictInfoPack.Set(productId, false);
    DATA_INFO_EVENT_CASH.Set(saleCashData);
  }
  IsEndEvent() ? EndEvent() : ChangeState(OPEN);
}

// Drops the packs and saves only if the record is of an open sale. EndEvent relies on this save to
// store its completion time.
void EventSaleCashController::Reset(ETimeType state) {
  if (saleCashData.type == OPEN) {
    saleCashData = {.type = state, .LastTimeComplete = saleCashData.LastTimeComplete};
    DATA_INFO_EVENT_CASH.Set(saleCashData);
  }
  ChangeState(state);
}

// A sale that ran out unseen ended at its date: now may lie in a later sale.
void EventSaleCashController::EndEvent() {
  saleCashData.LastTimeComplete = std::min(ServerTime::Now().UnixSeconds(), endDate);
  Reset(CLOSE);
}

bool EventSaleCashController::IsEndEvent() const {
  // all_of is true for an empty map, so a sale without packs ends as soon as it is checked.
  return IsOver() || std::ranges::all_of(saleCashData.dictInfoPack, [](const auto& pack) { return pack.second; });
}

void EventSaleCashController::MinusTime(float /*seconds*/) {
  if (CurrentType() == WAITING && HasStarted()) LoadEvent();
  if (IsOn() && IsEndEvent()) EndEvent();
}

bool EventSaleCashController::CanBuyPack(const std::string& productId) const {
  const bool* isBought = saleCashData.dictInfoPack.Find(productId);
  return IsOn() && isBought && !*isBought;
}

void EventSaleCashController::AddTempPackInEvent(const std::string& productId) {
  SetTempPack(productId, CanBuyPack(productId) ? std::optional(currentEvent) : std::nullopt);
}

std::optional<InfoProductBought> EventSaleCashController::GetInfoTempPack(const std::string& productId) {
  for (const InfoProductBought& pending : DATA_PRODUCT_EVENT_BOUGHT.Get())
    if (pending.productId == productId) return pending;
  return {};
}

void EventSaleCashController::BuyPack(const std::string& productId) {
  SetTempPack(productId, {});
  // Read again, as before a load the member holds only defaults, and saving those would wipe the
  // record.
  saleCashData = DATA_INFO_EVENT_CASH.Get();
  if (bool* isBought = saleCashData.dictInfoPack.Find(productId)) {
    *isBought = true;
    DATA_INFO_EVENT_CASH.Set(saleCashData);
  }
  // Sent after the mark is saved, so a listener that asks CanBuyPack gets the new answer.
  Messages::EVENT_BUY_PACK_EVENT_SALE_CASH_SUCCESS.Send(productId);
  if (IsOn() && IsEndEvent()) EndEvent();
}

}  // namespace ZD
