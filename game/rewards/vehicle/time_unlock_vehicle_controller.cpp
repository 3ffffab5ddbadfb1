/*
 * Keeps the saved progress towards one vehicle: videos watched in all, those of today, the end of
 * the server's day and the end of the wait between two videos. LoadData reads the record, or
 * leaves info empty when the vehicle is owned; empty info makes CanWatch false and the counts
 * zero. MinusTime then begins a new day when the stored one has ended, while OpenAds counts a
 * video, starts the next wait, saves and tells the listeners.
 */
#include "game/rewards/vehicle/time_unlock_vehicle_controller.h"

#include "game/core/clock/server_time.h"
#include "game/core/clock/timed_controllers.h"
#include "game/core/saved_record.h"
#include "game/data/config/game_config_manager.h"
#include "game/profile/player.h"

namespace ZD {

using Controller = TimeUnlockVehicleController;

static const Timed<Controller> registered;
static const SavedRecord<InfoUnlockVehicleAds> INFO("PREF_UNLOCK_VEHICLE_DESERT_PATROL_VEHICLE");

static bool IsOwned() { return Player::Instance->HasTank(Controller::VEHICLE); }

void InfoUnlockVehicleAds::Fields(engine::FieldList& f) {
  f("openAdsToday", openAdsToday)("totalAdsOpen", totalAdsOpen)("timestampNextDays", timestampNextDays);
  f("NextDays", NextDays)("NextTimeClaimAds", NextTimeClaimAds);
}

Controller& Controller::Current() { return TimedControllers::Get<Controller>(); }

void Controller::LoadData() {
  info.reset();
  if (IsOwned()) return;
  info = INFO.Get();
  // Taken over once and zeroed, so that a later load can't start the same wait again: 90 stored
  // seconds become a moment 90 seconds from now. A new record has 0 here and so begins without a
  // wait.
  const double olderWait = std::exchange(info->timestampNextDays, 0);
  if (info->NextTimeClaimAds == 0) info->NextTimeClaimAds = ServerTime::In(olderWait);
  if (info->NextDays == 0 && !TimerSystem::Instance->IsNewDayServer) info->NextDays = ServerTime::NextDay();
  ServerTime::LimitDay(info->NextDays);
  ServerTime::LimitWait(info->NextTimeClaimAds, GameConfigManager::TIME_DELAY_ADS_UNLOCK_DESERT_PATROL_VEHICLE());
  if (ServerTime::HasCome(info->NextDays)) ResetTime();
  // Makes up for a total that was reached without the vehicle being added, as when the game closed
  // right after OpenAds had saved, or when the configured number was lowered to what the player
  // already has.
  if (CanUnlockVehicle()) Player::Instance->AddTank(VEHICLE);
}

void Controller::SaveData() {
  if (info) INFO.Set(*info);
}

void Controller::MinusTime(float /*seconds*/) {
  if (!IsCounting()) return;
  // Comes before the message, because a new day also ends the wait and the message can then go out
  // in the same tick.
  if (ServerTime::HasCome(info->NextDays)) ResetTime();
  if (IsWatingOpenAds()) Messages::EVENT_UNLOCK_EVEHICLE_BY_ADS.Send(VEHICLE);
}

// Leaves totalAdsOpen alone, so progress carries over from day to day. Needs info to be present;
// both callers make sure of it.
void Controller::ResetTime() {
  info->openAdsToday = 0;
  info->NextDays = ServerTime::NextDay();
  info->NextTimeClaimAds = ServerTime::In(0);
  SaveData();
}

bool Controller::IsCounting() const { return info && !IsOwned(); }
bool Controller::IsWatingOpenAds() const { return IsCounting() && ServerTime::HasCome(info->NextTimeClaimAds); }
int Controller::GetMaximumVideoUnlock() {
  return GameConfigManager::MAXIMUM_ADS_UNLOCK_VEHICLE_DESERT_PATROL_VEHICLE();
}
int Controller::GetAdsToday() const {
  return info ? GameConfigManager::MAXIMUM_OPEN_ADS_VEHICLE_DESERT_PATROL_VEHICLE() - info->openAdsToday : 0;
}
std::string Controller::GetCoolDown() const {
  // With none left today the next video comes with the new day, so the countdown runs to NextDays
  // instead of the end of the wait.
  return info ? ServerTime::Countdown(IsMaxOpenAdsToDays() ? info->NextDays : info->NextTimeClaimAds) : "";
}

bool Controller::OpenAds() {
  if (!CanWatch()) return false;
  ++info->openAdsToday;
  ++info->totalAdsOpen;
  info->NextTimeClaimAds = ServerTime::In(GameConfigManager::TIME_DELAY_ADS_UNLOCK_DESERT_PATROL_VEHICLE());
  // Saved before the event, so listeners meet a count and a wait that are already stored.
  SaveData();
  OnOpenAds.Raise();
  return CanUnlockVehicle();
}

}  // namespace ZD
