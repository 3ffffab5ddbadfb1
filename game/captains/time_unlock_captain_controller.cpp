/*
 * Keeps the count of rewarded videos for one captain and hands the captain over when the total is
 * reached. The saved record holds the counts and two server-time deadlines, the end of the day and
 * the end of the wait. LoadData must run first; then MinusTime watches the deadlines, and whoever
 * calls OpenAds follows it with CheckCaptain. The limits come from the captain's condition text,
 * which is parsed anew for each question.
 */
#include "game/captains/time_unlock_captain_controller.h"

#include "game/captains/captain_inventory.h"
#include "game/captains/messages.h"
#include "game/captains/tables/captain_tables.h"
#include "game/core/clock/server_time.h"
#include "game/core/clock/timed_controllers.h"
#include "game/core/saved_record.h"
#include "game/core/utils/brace_text.h"

namespace ZD {

static const Timed<TimeUnlockCaptainController> registered;
static const SavedRecord<InfoUnlockCaptainAds> PREF_UNLOCK_KOFA_RENBRI_CAPTAIN("Kofa_Renbri_CAPTAIN");

static bool HasJoined() { return CaptainInventory::Current().HasCaptain(TimeUnlockCaptainController::CAPTAIN); }

static Helper::SubStats Condition() {
  return Helper::GetSubStats(CaptainInventory::GetBaseCaptain(TimeUnlockCaptainController::CAPTAIN).unlockCondtion);
}
static bool IsForAds() { return Condition().At("Type") == "Ads"; }
// Gives 0 for a captain with another condition, so callers must not take 0 for a limit that has
// been reached. Text that isn't a number makes stoi throw.
static int NumberOf(const char* key) { return IsForAds() ? std::stoi(Condition().At(key)) : 0; }

void InfoUnlockCaptainAds::Fields(engine::FieldList& f) {
  f("openAdsToday", openAdsToday)("totalAdsOpen", totalAdsOpen);
  f("NextDays", NextDays)("NextTimeClaimAds", NextTimeClaimAds);
}

TimeUnlockCaptainController& TimeUnlockCaptainController::Current() {
  return TimedControllers::Get<TimeUnlockCaptainController>();
}

void TimeUnlockCaptainController::LoadData() {
  info = PREF_UNLOCK_KOFA_RENBRI_CAPTAIN.Get();
  isInitilazied = true;
  ServerTime::LimitDay(info.NextDays);
  ServerTime::LimitWait(info.NextTimeClaimAds, NumberOf("TimeCooldown"));
  SaveData();
  if (ServerTime::HasCome(info.NextDays)) ResetTime();
  // Catches up when the total was saved but the captain not yet added, as OpenAds saves before
  // CheckCaptain runs.
  CheckCaptain();
}

void TimeUnlockCaptainController::SaveData() { PREF_UNLOCK_KOFA_RENBRI_CAPTAIN.Set(info); }

void TimeUnlockCaptainController::ResetTime() {
  if (HasJoined()) return;
  // Only the day's count starts over, and a running wait ends; totalAdsOpen carries on.
  info.openAdsToday = 0;
  info.NextDays = ServerTime::NextDay();
  info.NextTimeClaimAds = ServerTime::In(0);
  SaveData();
  ActionResetDay.Raise();
}

void TimeUnlockCaptainController::MinusTime(float /*seconds*/) {
  if (!isInitilazied) return;
  // Sent on every call while no wait runs, not just once when it ends, so listeners must bear
  // repeats.
  if (!IsWatingOpenAds()) Messages::EVENT_UNLOCK_CAPTAIN_BY_ADS.Send(CAPTAIN);
  if (ServerTime::HasCome(info.NextDays)) ResetTime();
}

void TimeUnlockCaptainController::OpenAds() {
  if (!IsForAds()) return;
  ++info.openAdsToday;
  ++info.totalAdsOpen;
  info.NextTimeClaimAds = ServerTime::In(NumberOf("TimeCooldown"));
  SaveData();
  ActionOpenAdsSuccess.Raise(CAPTAIN);
}

bool TimeUnlockCaptainController::CheckCaptain() {
  if (!CanUnlockCaptain() || HasJoined()) return false;
  CaptainInventory::Current().AddCaptain(CAPTAIN);
  return true;
}

bool TimeUnlockCaptainController::IsWatingOpenAds() const { return !ServerTime::HasCome(info.NextTimeClaimAds); }
bool TimeUnlockCaptainController::IsMaxOpenAdsToDays() const { return IsForAds() && GetAdsToday() <= 0; }
bool TimeUnlockCaptainController::CanUnlockCaptain() const {
  // IsForAds is needed here: for another condition the limit is 0, and 0 >= 0 would hand the
  // captain over at once.
  return IsForAds() && info.totalAdsOpen >= GetMaximumVideoUnlock();
}
int TimeUnlockCaptainController::GetMaximumVideoUnlock() const { return NumberOf("Value"); }
int TimeUnlockCaptainController::GetMaxAdsDaily() const { return NumberOf("MaxPerday"); }

std::string TimeUnlockCaptainController::GetCoolDown() const { return ServerTime::Countdown(info.NextTimeClaimAds); }
std::string TimeUnlockCaptainController::GetNextDay() const { return ServerTime::Countdown(info.NextDays); }

}  // namespace ZD
