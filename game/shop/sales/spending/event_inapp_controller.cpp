/*
 * Keeps the spending event's sum and tells which gifts are due. Two things are saved, the dollars
 * spent and a claimed mark per gift index; a gift's state is worked out from them whenever it is
 * asked for. Payments come in through SetInappEvent, and Claim gives a due gift and marks it.
 * Listeners hear OnChangeInapp when the sum changes or is reset, and OnEndEvent when the last gift
 * is claimed.
 */
#include "game/shop/sales/spending/event_inapp_controller.h"

#include <algorithm>
#include <cmath>

#include "engine/time/format.h"
#include "game/core/clock/timed_controllers.h"
#include "game/profile/trade.h"
#include "game/ui/rewards/show_rewards.h"

namespace ZD {

Table<DataEventInapp> Tables::dataEventInapp("sales/spending");

static const Saved<float> SPENT("inapp_ev");
static const Saved<bool> CLAIMED("claim_ev_inapp");

static const Timed<EventInappController> registered;

static const auto& Packs() { return Tables::dataEventInapp->ListElement; }

void DataElementEventInapp::Fields(engine::FieldList& f) {
  f("index", index)("ListResources", ListResources)("InappRequire", InappRequire);
}
void DataEventInapp::Fields(engine::FieldList& f) { f("ListElement", ListElement); }

EventInappController::EventInappController()
    : BaseTimerEvent("Config_Event_Inapp", "season_ev_inapp",
                     R"({"IsActive":0,"Season":1,"Version":0,"TimeStart":1663239694,"TimeEnd":1664103694})") {}

EventInappController& EventInappController::Current() { return TimedControllers::Get<EventInappController>(); }

// Sum and marks are cleared before listeners hear of it, so they read a consistent state. Clearing
// a mark can't raise OnEndEvent, since that gift is then unclaimed.
void EventInappController::ResetEvent() {
  SPENT.Set(0);
  for (const auto& pack : Packs()) SetClaim(pack.index, false);
  OnChangeInapp.Raise();
}

float EventInappController::GetInappEvent() { return SPENT.Get(); }

// A payment made while the event isn't open is dropped, not kept for later.
void EventInappController::SetInappEvent(float bonus) {
  if (!IsOpen()) return;
  SPENT.Set(SPENT.Get() + bonus);
  OnChangeInapp.Raise();
}

std::string EventInappController::GetPriceUSD(float amount) { return "$" + engine::NumberText(amount, "0.##"); }

bool EventInappController::IsClaimEvent(int index) { return CLAIMED.Of(index).Get(); }

// The mark is saved before the check, so the last gift counts itself.
void EventInappController::SetClaim(int index, bool isClaimed) {
  CLAIMED.Of(index).Set(isClaimed);
  if (CheckIsClaimedAll()) OnEndEvent.Raise();
}

// In cents, as the player reads them: a sum of floats may fall a hair short.
EClaimState EventInappController::StateOf(const DataElementEventInapp& pack) {
  // A sum such as 4.9899998 becomes 499 cents and meets a requirement of 4.99, which a plain
  // comparison could miss.
  return ClaimState(std::lround(SPENT.Get() * 100) >= std::lround(pack.InappRequire * 100), IsClaimEvent(pack.index));
}

void EventInappController::Claim(const DataElementEventInapp& pack) {
  // Also stops a second tap: once marked, the gift is no longer due.
  if (StateOf(pack) != EClaimState::Avaiable) return;
  Trade trade(PlacementLog::Event_Inapp);
  trade.Give(pack.ListResources).Then([&] { SetClaim(pack.index, true); }).Make();
  Utils::ShowRewardBasePackage(trade.Given());
}

// An empty list counts as fully claimed.
bool EventInappController::CheckIsClaimedAll() {
  return std::ranges::all_of(Packs(), IsClaimEvent, &DataElementEventInapp::index);
}

int EventInappController::NumPackCanClaim() {
  // StateOf is applied to each pack, and the results equal to Avaiable are counted.
  return static_cast<int>(std::ranges::count(Packs(), EClaimState::Avaiable, StateOf));
}

}  // namespace ZD
