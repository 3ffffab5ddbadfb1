/*
 * Runs the idle pile against the server clock and pays out its two claims. LoadData restores the
 * record and counts the time away, after which MinusTime passes each elapsed step to Count, which
 * grows the pile, shortens both waits and raises the events that the screens listen to. Both
 * claims end in Claim, which pays first and only then closes the claim and saves.
 */
#include "game/rewards/idle/time_rewards_online_controller_server.h"

#include <algorithm>
#include <cmath>

#include "game/core/clock/timed_controllers.h"
#include "game/core/clock/timer_system.h"
#include "game/core/utils/time_texts.h"
#include "game/data/config/game_config_manager.h"
#include "game/profile/quests/daily_quest_manager.h"
#include "game/profile/trade.h"

namespace ZD {

using Controller = TimeRewardsOnlineControllerServer;

static const Timed<Controller> registered;

static std::string Text(double seconds) { return Helper::TimeToString_HMS(engine::TimeSpan::FromSeconds(seconds)); }

Controller& Controller::Current() { return TimedControllers::Get<Controller>(); }

// The time away is counted and saved in the frame in which the clock forgets it.
void Controller::LoadData() {
  rewardsData = TimeRewardsOfflineData::GetData();
  // The odd seconds aren't saved but derived: 200 seconds used put the counter 20 seconds into its
  // next minute.
  counterSecond = static_cast<int>(std::max(0.0, rewardsData.SecondsUsed())) % 60;
  // Set before Count, because listeners to its events ask the CanClaim methods, which answer false
  // until then.
  isInitilized = true;
  Count(TimerSystem::Instance->TotalTimeOffline_Server);
  SaveData();
}

void Controller::SaveData() { rewardsData.SaveData(); }

void Controller::MinusTime(float seconds) {
  if (isInitilized && TimerSystem::IsLoginServerSuccess()) Count(seconds);
}

void Controller::Count(double seconds) {
  if (double& left = rewardsData.totalTimePlayGame; left > 0) {
    // Time beyond the end of the window earns nothing. With the counter at 50, a step of 75
    // seconds makes 125: two minutes are paid and 5 seconds stay.
    counterSecond += static_cast<int>(std::ceil(std::min(seconds, left)));
    rewardsData.CalculateTimeRewardOnline(counterSecond / 60);
    counterSecond %= 60;
    left -= seconds;
  }
  for (double* wait : {&rewardsData.NextTimeClaim_Ads, &rewardsData.NextTimeClaim_Normal}) {
    // A wait that has already run out is skipped, so the opening of a claim is announced once and
    // not on every tick.
    if (*wait <= 0) continue;
    *wait = std::max(0.0, *wait - seconds);
    if (*wait == 0) OnShowNotifyReceiveRewards.Raise(true);
  }
  OnValueChangeTimer.Raise();
}

int Controller::GetQuantityScroll(EScroll scroll) const {
  return rewardsData.dictScrollReceive.Has(scroll) ? rewardsData.dictScrollReceive.At(scroll) : 0;
}
float Controller::ShareUsed() const {
  return static_cast<float>(rewardsData.SecondsUsed() / GameConfigManager::TIME_REWARD_MAX_COUNTER_TIME);
}
std::string Controller::ConvertTimeReceiveRewards() const { return Text(rewardsData.SecondsUsed()); }
std::string Controller::ConvertTimeCooldown_ClaimNormal() const { return Text(rewardsData.NextTimeClaim_Normal); }
std::string Controller::ConvertTimeCoolDown_ClaimAds() const { return Text(rewardsData.NextTimeClaim_Ads); }

PackageList Controller::ClaimRewards_Normal() {
  if (!CanClaimRewards_Normal()) return {};
  counterSecond = 0;
  return Claim(rewardsData.Pile(), &TimeRewardsOfflineData::ClaimRewardNormal);
}

PackageList Controller::ClaimRewards_Ads() {
  if (!CanClaimRewards_ByAds()) return {};
  return Claim(TimeRewardsOfflineData::DrawBonus(), &TimeRewardsOfflineData::ClaimRewardAds);
}

// The rewards are a finished package by now, so close may wipe the pile they came from. If the
// trade fails, the claim stays open.
PackageList Controller::Claim(const Package& rewards, void (TimeRewardsOfflineData::*close)()) {
  Trade trade(PlacementLog::Offline_Reward);
  if (!trade.Give(rewards).Make()) return {};
  (rewardsData.*close)();
  SaveData();
  // The clock's own mark too: else a killed game would count the hours before the claim again, as time away.
  TimerSystem::Instance->SaveData();
  DailyQuestManager::UpdateProgressDailyQuest(EDailyQuestId::CLAIM_TIME_REWARD, 1);
  OnShowNotifyReceiveRewards.Raise(false);
  return trade.Given();
}

}  // namespace ZD
