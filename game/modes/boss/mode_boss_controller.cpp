/*
 * Keeps the progress of boss mode in saved records and talks to the server about scores. LoadData
 * must run first, since Save and the countdown do nothing before it. One record holds the day's
 * counters and the highest open stage; each stage has its own record of missions, best time and
 * plays. A win travels from SendWin to the server, and only its answer leads to CountWin, which
 * marks missions, opens the next stage and gives the rewards.
 */
#include "game/modes/boss/mode_boss_controller.h"

#include <algorithm>
#include <iterator>

#include "game/core/clock/server_time.h"
#include "game/core/clock/timed_controllers.h"
#include "game/core/saved_record.h"
#include "game/data/config/ads_config_manager.h"
#include "game/data/config/game_config_manager.h"
#include "game/data/items/avatars.h"
#include "game/data/tables/data_zone.h"
#include "game/modes/boss/boss_stages.h"
#include "game/modes/campaign/map_controller.h"
#include "game/profile/player.h"
#include "game/services/ads/ab_test_ads_controller.h"

namespace ZD {

using engine::Date;
using engine::TimeSpan;

namespace {

// Score carries the time in milliseconds, so a lower one is better; BossIndex is the stage counted
// from 1.
struct UpdateBossScoreRequest {
  static constexpr const char* NAME = "UPDATE_BOSS_SCORE";
  int BossIndex = 0;
  double Score = 0;
  std::string Avatar;
  void Fields(engine::FieldList& f) { f("BossIndex", BossIndex)("Score", Score)("Avatar", Avatar); }
};
struct GetBossTopScoreRequest {
  static constexpr const char* NAME = "GET_BOSS_TOPSCORE";
  using Answer = GetTopScoreSurvivalResponse;
  int BossIndex = 0;
  void Fields(engine::FieldList& f) { f("BossIndex", BossIndex); }
};

const SavedRecord<ModeBossInfo> INFO("PREF_MODE_BOSS_INFO");
const SavedRecord<StageModeBossInfo> STAGES("PREF_INFO_MODE_BOSS_STAGE_");

StageModeBossInfo Stage(int level) { return STAGES.Of(level).Get(); }

// Reads the whole record, edits a copy and writes it back. Calls must follow one another: a change
// nested in another would be overwritten by the outer one.
template <class Change>
void ChangeStage(int level, Change change) {
  StageModeBossInfo stage = Stage(level);
  change(stage);
  STAGES.Of(level).Set(stage);
}

// False when it had one.
bool MakeRecord(int level) {
  if (STAGES.Of(level).Exists()) return false;
  STAGES.Of(level).Set({});
  return true;
}

int64_t ResetDate() { return ServerTime::NextDay(); }

}  // namespace

static const Timed<ModeBossController> registered;

void ModeBossInfo::Fields(engine::FieldList& f) {
  f("NextTime", NextTime)("CounterPlayFree", CounterPlayFree)("CounterPlayAds", CounterPlayAds);
  f("UnlockStage", UnlockStage)("timeStamp_NextDays", timeStamp_NextDays);
}

void StageModeBossInfo::Fields(engine::FieldList& f) {
  f("receiveRewardMission", receiveRewardMission)("BestMiliseconds", BestMiliseconds)("counterPlay", counterPlay);
}

ModeBossController& ModeBossController::Current() { return TimedControllers::Get<ModeBossController>(); }

void ModeBossController::LoadData() {
  isInitilized = true;
  modeBossInfo = INFO.Get();
  // The top value is 53, one past the last stage, and means that stage 52 has been won.
  modeBossInfo.UnlockStage = std::clamp(modeBossInfo.UnlockStage, 1, MAX_LEVEL_BOSS + 1);
  for (int level = 1; level <= modeBossInfo.UnlockStage; ++level) MakeRecord(level);
  // Saves without a timestamp carry the old NextTime over, so their day goes on.
  if (modeBossInfo.timeStamp_NextDays < 1) modeBossInfo.timeStamp_NextDays = modeBossInfo.NextTime.UnixSeconds();
  MeasureDay();
  // A reset more than a day away is pulled back to the next day. If it lies 30 hours ahead, it
  // moves to NextDay and the counters stay as they are.
  if (CoolDown.TotalHours() > 24) modeBossInfo.timeStamp_NextDays = ResetDate();
  // Below zero the day has passed and the counters start anew. Otherwise the time is measured
  // again, because the line above may have moved the reset.
  CoolDown < TimeSpan() ? ResetModeBoss() : MeasureDay();
  Save();
}

void ModeBossController::Save() const {
  if (isInitilized) INFO.Set(modeBossInfo);
}

// --- The day's plays

void ModeBossController::MeasureDay() {
  // CoolDown is derived from the saved timestamp and is not saved itself, so it must be measured
  // again after each change of the timestamp.
  CoolDown = Date::FromUnix(modeBossInfo.timeStamp_NextDays) - ServerTime::Now();
}

void ModeBossController::MinusTime(float seconds) {
  if (!isInitilized || !TimerSystem::IsLoginServerSuccess()) return;
  // The reset comes one call after the time runs out: with 0.5 seconds left, a call with 1 leaves
  // -0.5, and the next one resets. In between HasDay is false and nothing can be played.
  if (HasDay()) {
    CoolDown = CoolDown - TimeSpan::FromSeconds(seconds);
  } else {
    ResetModeBoss();
    OnResetModeBoss.Raise();
  }
  OnChangeValueTimer.Raise();
}

void ModeBossController::ResetModeBoss() {
  modeBossInfo.timeStamp_NextDays = ResetDate();
  modeBossInfo.CounterPlayFree = modeBossInfo.CounterPlayAds = 0;
  MeasureDay();
  Save();
}

bool ModeBossController::IsUnlockModeBoss() {
  return MapController::Current().IsUnlockedBy(GameConfigManager::ZONE_UNLOCK_MODE_BOSS);
}

bool ModeBossController::CanPlayFree() const {
  return HasDay() && GetCounterPlayFree() < GameConfigManager::MAX_FREE_PLAY_MODE_BOSS();
}

bool ModeBossController::CanPlayByAds() const {
  // Unlike CanPlay, this also turns down users for whom IsUserNewActive is set.
  return HasDay() && GetCounterPlayByAds() < AdsConfigManager::MAX_ADS_PLAY_MODE_BOSS &&
         !ABTestAdsController::Current().IsUserNewActive;
}

bool ModeBossController::CanPlay() const {
  return CanPlayFree() || (HasDay() && GetCounterPlayByAds() < AdsConfigManager::MAX_ADS_PLAY_MODE_BOSS);
}

void ModeBossController::SetCounterPlayBossMode() {
  // The play goes to the first kind that is still open, so the video counter moves only once
  // CanPlayFree says no.
  if (CanPlayFree())
    ++modeBossInfo.CounterPlayFree;
  else if (CanPlayByAds())
    ++modeBossInfo.CounterPlayAds;
  Save();
}

// --- Stages

bool ModeBossController::IsUnlockLevel(int level, bool checkCondition) const {
  // Without checkCondition only the order of stages counts; with it the campaign's boss must be
  // beaten as well.
  return GetMaxUnlockLevel() >= level && (!checkCondition || IsUnlockConditional(level));
}

bool ModeBossController::IsUnlockConditional(int level) {
  // Stage 7 asks for level 5 of zone 4 (7 % 2 + 7 / 2 = 1 + 3), stage 8 for level 10 of the same
  // zone.
  return MapController::Current().IsCompleteLevel(DataConfigModeBoss::ConvertLevelInCampaign(level),
                                                  DataConfigModeBoss::ConvertZoneInCampaign(level),
                                                  EModeCampaign::EASY);
}

bool ModeBossController::HasMap(int level) {
  return DataZone::HasMap(DataConfigModeBoss::ConvertZoneInCampaign(level),
                          DataConfigModeBoss::ConvertLevelInCampaign(level));
}

void ModeBossController::SetUnlockLevel(int level) {
  modeBossInfo.UnlockStage = std::max(modeBossInfo.UnlockStage, level);
  // The stage needs a record of its own before missions and times are written to it; one that
  // exists is left untouched.
  MakeRecord(level);
  Save();
}

void ModeBossController::SetPlayLevel(int level) {
  PlayCurrentLevel = level;
  if (!MakeRecord(level)) ChangeStage(level, [](StageModeBossInfo& stage) { ++stage.counterPlay; });
  Save();
}

bool ModeBossController::IsPassMission(int level, int index) {
  // The range is tested first, so an index outside 0 to 2 answers false and never reaches the
  // array.
  return index >= 0 && index < StageModeBossData::MISSIONS && Stage(level).receiveRewardMission[index];
}

bool ModeBossController::IsPassMissionStage(int level) {
  return std::ranges::all_of(Stage(level).receiveRewardMission, std::identity());
}

int ModeBossController::GetCounterPlayLevel(int level) { return Stage(level).counterPlay; }
float ModeBossController::GetBestMiliSeconds(int level) { return Stage(level).BestMiliseconds; }

void ModeBossController::SetMission(int level, const StageModeBossInfo::Missions& passed) {
  ChangeStage(level, [&](StageModeBossInfo& stage) { stage.receiveRewardMission = passed; });
}

void ModeBossController::SaveBestMiliSeconds(int level, float time) {
  if (CanSendRequestTopScore(level, time))
    ChangeStage(level, [&](StageModeBossInfo& stage) { stage.BestMiliseconds = time; });
}

// --- Wins

bool ModeBossController::CanSendRequestTopScore(int level, float time) {
  const float best = GetBestMiliSeconds(level);
  // A best below 1 means no time yet, so any time beats it. Against 65000, a time of 64000 passes
  // and an equal 65000 does not.
  return best < 1 || time < best;
}

void ModeBossController::SendTopScore(int level, float time, Reply done, Reply failed) {
  Send(
      UpdateBossScoreRequest{level, time, Helper::ConvertAvatarToServer()}, [done](const MessageResponse&) { done(); },
      failed);
}

void ModeBossController::SendWin(const BossWin& win, Reply done, Reply failed) {
  // The win is captured by value because the answer comes later, when the caller's own may be
  // gone. If the request fails, nothing is marked or paid.
  const auto taken = [=, this] {
    std::ranges::move(CountWin(win), std::back_inserter(Earned));
    done();
  };
  SendTopScore(win.level, win.miliseconds, taken, failed);
}

PackageList ModeBossController::CountWin(const BossWin& win) {
  const DataConfigModeBoss& table = *Tables::dataConfigModeBoss;
  StageModeBossInfo::Missions passed = Stage(win.level).receiveRewardMission;
  PackageList earned;
  for (int i = 0; i < StageModeBossData::MISSIONS; ++i) {
    // Missions already passed are skipped, which is why counting the same win twice pays once.
    // With the first one passed before and a time that meets the first two, only the second pays.
    if (passed[i] || !table.IsCompleteMission(win.level, i, win.seconds)) continue;
    passed[i] = true;
    std::ranges::move(table.GetPackageMission(win.level, i).Copies(), std::back_inserter(earned));
  }
  SetMission(win.level, passed);
  SaveBestMiliSeconds(win.level, win.miliseconds);
  // Replaying an earlier stage opens nothing; winning stage 52 while it is the highest moves the
  // mark to 53.
  if (win.level == GetMaxUnlockLevel()) SetUnlockLevel(win.level + 1);
  // The missions are already saved as passed when the rewards are given, and the player's data is
  // saved after all of them.
  for (const auto& reward : earned) reward->Receive(PlacementLog::Misssion_BossMode);
  Player::Instance->SaveData();
  return earned;
}

void ModeBossController::GetTopRanking(int level, Reply done, Reply failed) {
  const auto answered = [this, done](const GetTopScoreSurvivalResponse& answer) {
    // The answer is stored before done runs, so that done can read UserRanking.
    UserRanking = answer;
    done();
  };
  Send(GetBossTopScoreRequest{level}, answered, failed);
}

}  // namespace ZD
