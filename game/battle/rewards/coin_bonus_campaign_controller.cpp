/*
 * Keeps one running coin buff, made of a class and an end time, and saves it at each change.
 * UseItem starts or prolongs it, LoadData restores it or clears it if it has run out, and
 * MinusTime ends it and tells listeners. The remaining time is worked out from the server's clock,
 * so nothing is counted down.
 */
#include "game/battle/rewards/coin_bonus_campaign_controller.h"

#include <cmath>

#include "game/core/clock/server_time.h"
#include "game/core/clock/timed_controllers.h"
#include "game/core/clock/timer_system.h"
#include "game/core/saved_record.h"

namespace ZD {

using InfoCoinBonus = CoinBonusCampaignController::InfoCoinBonus;

static const Timed<CoinBonusCampaignController> registered;
static const SavedRecord<InfoCoinBonus> PREF_DATA_COIN_BONUS("DATA_COIN_BONUS_CA");

void InfoCoinBonus::Fields(engine::FieldList& f) { f("type", type)("endTime", endTime); }
void InfoCoinBonus::Save() const { PREF_DATA_COIN_BONUS.Set(*this); }

void InfoCoinBonus::UseItem(EBonusCoinCampaign item) {
  // While a buff runs, an item of another class changes nothing.
  if (type >= 0 && type != CoinBonus::ClassOf(item)) return;
  type = CoinBonus::ClassOf(item);
  const int64_t start = std::max(endTime, ServerTime::Now().UnixSeconds());
  // Time is added to whichever is later, the old end or now, and cut to whole minutes. From second
  // 125, 30 minutes end at (2 + 30) * 60 = 1920.
  endTime = (start / 60 + CoinBonus::Minutes(item)) * 60;
  Save();
}

CoinBonusCampaignController& CoinBonusCampaignController::Current() {
  return TimedControllers::Get<CoinBonusCampaignController>();
}

double CoinBonusCampaignController::SecondsLeft() const {
  return infoRuntime.type < 0 ? 0 : ServerTime::SecondsUntil(infoRuntime.endTime);
}

std::string CoinBonusCampaignController::GetTitleBuff() const {
  return infoRuntime.type < 0 ? "" : engine::Format("X{0}", infoRuntime.type + 2);
}

std::string CoinBonusCampaignController::ConvertStringCooldown(bool withSuffix) const {
  const double left = SecondsLeft();
  if (left <= 0) return {};
  const bool inMinutes = left >= 60;
  // 1800 seconds show as 31, and 59.5 seconds as 60.
  const int number = static_cast<int>(inMinutes ? std::ceil(left / 60) + 1 : std::ceil(left));
  return engine::Format("{0}{1}", number, !withSuffix ? "" : inMinutes ? "m" : "s");
}

void CoinBonusCampaignController::LoadData() {
  infoRuntime = PREF_DATA_COIN_BONUS.Get();
  if (!IsActive() || infoRuntime.type > CoinBonus::ClassOf(EBonusCoinCampaign::X3_30)) End();
  EventLoadDataSuccess.Raise();
}

void CoinBonusCampaignController::MinusTime(float /*seconds*/) {
  // With no buff SecondsLeft is 0 and not below it, so an idle controller doesn't send the message
  // again and again.
  if (!TimerSystem::IsLoginServerSuccess() || SecondsLeft() >= 0) return;
  End();
  Messages::EVENT_END_TIME_COIN_BONUS_CAMPAIGN.Send();
}

void CoinBonusCampaignController::End() {
  infoRuntime = {};
  infoRuntime.Save();
}

}  // namespace ZD
