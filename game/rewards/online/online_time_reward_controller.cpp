#include "game/rewards/online/online_time_reward_controller.h"

#include <algorithm>

#include "game/core/clock/server_time.h"
#include "game/core/clock/timed_controllers.h"
#include "game/core/saved_record.h"
#include "game/profile/trade.h"
#include "game/rewards/online/online_time_reward_data.h"
#include "game/rewards/time_span_format.h"
#include "game/services/ads/ads_manager.h"

namespace ZD {

using Controller = OnlineTimeRewardController;
using engine::TimeSpan;

static const Timed<Controller> registered;
static const SavedRecord<Controller::OnlineRewardInfo> PREF_ONLINE_TIME_REWARD_NEW("PREF_ONLINE_TIME_REWARD_NEW");

void Controller::OnlineRewardInfo::Fields(engine::FieldList& f) {
  f("nextTime", nextTime)("reviceTime", reviceTime)("currentRewardindex", currentRewardindex);
  f("rewardClaimed", rewardClaimed)("adsWatched", adsWatched);
}

Controller& Controller::Current() { return TimedControllers::Get<Controller>(); }

const OnlineRewardConfig& Controller::Config(int id) {
  return Tables::onlineTImeRewardData->onlineRewardConfigs.at(id);
}
const char* Controller::PlacementOf(int id) {
  return id == FIRST_WITH_ADS ? "video_online_reward" : "video_online_reward_25m";
}

void Controller::LoadData() {
  onlineRewardInfo = PREF_ONLINE_TIME_REWARD_NEW.Get();
  onlineRewardInfo.currentRewardindex = std::clamp(GetCurrentId(), 0, REWARDS);
  rewardToClaim = GetCurrentId() < REWARDS && onlineRewardInfo.reviceTime.Ticks() <= 0;
  ServerTime::LimitDay(onlineRewardInfo.nextTime);
  if (ServerTime::HasCome(onlineRewardInfo.nextTime)) ResetDaily();
  isLoaded = true;
  OnChangeNotify.Raise(rewardToClaim);
}

void Controller::SaveData() { PREF_ONLINE_TIME_REWARD_NEW.Set(onlineRewardInfo); }

void Controller::ResetDaily() {
  onlineRewardInfo = {.nextTime = ServerTime::NextDay()};
  BeginWait();
  SaveData();
  OnChangeNotify.Raise(false);
  OnResetTime.Raise();
}

void Controller::BeginWait() {
  rewardToClaim = false;
  if (GetCurrentId() < REWARDS) onlineRewardInfo.reviceTime = TimeSpan(0, 0, Config(GetCurrentId()).minutes);
}

// Who watches a video over midnight is still paid by the old day.
void Controller::MinusTime(float /*seconds*/) {
  if (!isLoaded) return;
  if (ServerTime::HasCome(onlineRewardInfo.nextTime) && !AdsManager::IsShowingAds()) ResetDaily();
  OnValueChangeTimer.Raise();
}

void Controller::MinusTimeOnline(float seconds) {
  if (!isLoaded) return;
  if (TimeSpan& wait = onlineRewardInfo.reviceTime; wait.Ticks() > 0)
    wait = wait - TimeSpan::FromSeconds(seconds);
  else if (!rewardToClaim && GetCurrentId() < REWARDS)
    OnChangeNotify.Raise(rewardToClaim = true);
}

int Controller::MinAdsAvailId() const {
  for (int id = FIRST_WITH_ADS; id < REWARDS; ++id)
    if (isLoaded && CanWatchAds(id)) return id;
  return 0;
}

std::string Controller::ConvertCooldown() const { return Helper::TimeToString_HMS(onlineRewardInfo.reviceTime); }
std::string Controller::ConvertDailyCoolDown() const {
  return Helper::TimeToString(std::max(ServerTime::Until(onlineRewardInfo.nextTime), TimeSpan()));
}

PackageList Controller::Claim(int id) {
  Trade trade(PlacementLog::Online_Reward);
  if (trade.Require(IsReady(id)).Give(Config(id).NormalPart()).Make()) SetReviced(id);
  return trade.Given();
}

PackageList Controller::ClaimAds(int id) {
  Trade trade(PlacementLog::Online_Reward);
  if (!IsClaimed(id)) trade.Give(Config(id).NormalPart());
  if (trade.Require(IsAdsDue(id)).Give(Config(id).AdsPart()).Make()) SetRevicedAds(id);
  return trade.Given();
}

void Controller::SetRevicedAds(int id) {
  onlineRewardInfo.adsWatched.Set(id);
  SetReviced(id);
}

void Controller::SetReviced(int id) {
  onlineRewardInfo.rewardClaimed.Set(id);
  if (id == GetCurrentId()) {
    ++onlineRewardInfo.currentRewardindex;
    BeginWait();
  }
  SaveData();
  OnChangeNotify.Raise(rewardToClaim);
}

}  // namespace ZD
