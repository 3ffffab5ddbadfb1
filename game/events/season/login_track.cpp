/*
 * Counts the days played in a season and remembers which daily gifts were taken on the free and
 * the bought track, in two saved records. Load must come first: before it no day counts, no gift
 * can be claimed and Save writes nothing. A claim is marked and saved before its gift is given. A
 * reset rewrites the records alone, so memory holds the old season until the next Load.
 */
#include "game/events/season/login_track.h"

#include <algorithm>

#include "game/core/clock/server_time.h"
#include "game/core/saved_record.h"
#include "game/events/season/data_event_generality.h"
#include "game/events/season/event_gifts.h"
#include "game/profile/messages.h"

namespace ZD {

static SavedRecord<LoginInfo> Days() { return SavedRecord<LoginInfo>(GetDataEventGenerality().keyLoginEvent); }
static SavedRecord<InfoRewardLoginEvent> Claims() {
  return SavedRecord<InfoRewardLoginEvent>(GetDataEventGenerality().PREF_RECEIVE_LOGIN_REWARDS_EVENT);
}
static LoginInfo FirstDay() { return {.NextDays = ServerTime::NextDay()}; }

void LoginInfo::Fields(engine::FieldList& f) { f("Day", Day)("NextDays", NextDays); }
void InfoRewardLoginEvent::Fields(engine::FieldList& f) {
  f("canReceiveIAP", canReceiveIAP)("claimRewardsNormal", claimRewardsNormal)("claimRewardsIAP", claimRewardsIAP);
}

bool LoginInfo::CalculateDay() {
  // Time away adds one day, however long it was: after four days Day goes from 1 to 2, because
  // NextDays is then set anew from the server's clock.
  if (ServerTime::SecondsUntil(NextDays) >= 0) return false;
  ++Day;
  NextDays = ServerTime::NextDay();
  return true;
}

void LoginTrack::Load() {
  loginInfo = Days().Find().value_or(FirstDay());
  ServerTime::LimitDay(loginInfo.NextDays);
  infoRewards = Claims().Get();
  // The claim checks use at(), which throws past the end, so a shorter record is filled up with
  // unclaimed days.
  infoRewards.claimRewardsNormal.resize(InfoRewardLoginEvent::DAYS);
  infoRewards.claimRewardsIAP.resize(InfoRewardLoginEvent::DAYS);
  isLoaded = true;
  CountDay();
  Save();
}

void LoginTrack::Save() const {
  if (!isLoaded) return;
  Days().Set(loginInfo);
  Claims().Set(infoRewards);
}

void LoginTrack::ResetNewSeason() {
  Days().Set(FirstDay());
  Claims().Set({});
}

void LoginTrack::CountDay() {
  if (!isLoaded || !loginInfo.CalculateDay()) return;
  Save();
  Messages::EVENT_CHECK_NOTIFY.Send(SEASON_ITEM);  // quests count the days too
}

bool LoginTrack::CanClaimAny() const {
  return std::ranges::any_of(GetDataEventGenerality().rewardsLogin, [this](const RewardsLoginEvent& day) {
    return CanClaimRewardsNormal(day.days) || CanClaimRewardsIAP(day.days);
  });
}

PackageList LoginTrack::ClaimRewardsNormal(const RewardsLoginEvent& day) {
  if (!CanClaimRewardsNormal(day.days)) return {};
  infoRewards.claimRewardsNormal.at(day.days - 1) = true;
  Save();
  return GiveForEvent({day.GetAllRewards().at(0)});
}

PackageList LoginTrack::ClaimRewardsIAP(const RewardsLoginEvent& day) {
  if (!CanClaimRewardsIAP(day.days)) return {};
  infoRewards.claimRewardsIAP.at(day.days - 1) = true;
  Save();
  return GiveForEvent(day.PaidRewards());
}

void LoginTrack::BuyRewardsIAP() {
  infoRewards.canReceiveIAP = true;
  Save();
}

}  // namespace ZD
