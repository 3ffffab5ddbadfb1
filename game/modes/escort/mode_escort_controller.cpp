#include "game/modes/escort/mode_escort_controller.h"

#include <algorithm>

#include "engine/language/language.h"
#include "game/core/clock/server_time.h"
#include "game/core/clock/timed_controllers.h"
#include "game/data/config/config_records.h"
#include "game/data/config/game_config_manager.h"
#include "game/data/ids/daily_quest_ids.h"
#include "game/data/items/avatars.h"
#include "game/data/rewards/reward_kinds.h"
#include "game/modes/campaign/map_controller.h"
#include "game/modes/escort/escort_tables.h"
#include "game/modes/ranking/ui_leaderboard.h"
#include "game/profile/player.h"
#include "game/profile/quests/daily_quest_manager.h"
#include "game/profile/trade.h"

namespace ZD {

using GameConfigManager::ConfigEscortMode;

namespace {

constexpr const char* BOARD = "Escort";

struct GetEscortInfoRequest : SeasonRequest {
  static constexpr const char* NAME = "GET_ESCORT_INFO";
  using Answer = GetEscortInfoResponse;
};
struct UpdateScoreEscortRequest : ScoreRequest {
  static constexpr const char* NAME = "UPDATE_SCORE_ESCORT";
};
struct GetTopScoreEscortRequest : LeaderboardRequest {
  static constexpr const char* NAME = "GET_TOPSCORE_ESCORT";
  using Answer = GetTopScoreSurvivalResponse;
};

const SavedRecord<InfoDataEscort> PREF_INFO_ESCORT("INFO_ESCORT");

}  // namespace

static const Timed<ModeEscortController> registered;

void InfoDataEscort::Fields(engine::FieldList& f) {
  f("alliesPoint", alliesPoint)("timeStampNextDay", timeStampNextDay)("currentSeason", currentSeason);
  f("freePlayIndays", freePlayIndays)("maxLevelUnlock", maxLevelUnlock);
}

void GetEscortInfoResponse::Fields(engine::FieldList& f) {
  SeasonInfo::Fields(f);
  f("Version", Version);
}

int64_t InfoDataEscort::GetTimestampNextDay() { return ServerTime::NextDay(); }

void InfoDataEscort::ResetSeason() {
  alliesPoint = 0;
  ResetDaily();
}

void InfoDataEscort::ResetDaily() {
  timeStampNextDay = GetTimestampNextDay();
  freePlayIndays = 0;
}

ModeEscortController::ModeEscortController()
    : recordEscortRanking({"RECORD_ESCORT_LAST_SEASON", PlacementLog::Escort,
                           GameConfigManager::MAX_SEASON_RECEIVE_REWARDS_ESCORT,
                           []() -> const RewardRows& { return Tables::dataRewardsModeEscort->rewardsLeaderboard; }}) {}

ModeEscortController& ModeEscortController::Current() { return TimedControllers::Get<ModeEscortController>(); }

void ModeEscortController::LoadData() {
  infoData = PREF_INFO_ESCORT.Get();
  infoData.maxLevelUnlock = std::clamp(infoData.maxLevelUnlock, 1, MAX_LEVEL_ESCORT);
  if (infoData.GetNextDays() < ServerTime::Now()) infoData.ResetDaily();
  recordEscortRanking.Load();
  loadDataSuccess = true;
  if (!IsActived() || infoData.currentSeason == season->Season) return;
  // A save from the server, of another season: its place in that one is asked for.
  infoData.ResetSeason();
  SaveData();
  TimerSystem::Instance->LoadDataEscort(false);
}

void ModeEscortController::SaveData() {
  if (loadDataSuccess) PREF_INFO_ESCORT.Set(infoData);
}

// --- The season

bool ModeEscortController::IsActived() const { return IsOpen() && ConfigEscortMode().isActive; }
std::string ModeEscortController::GetStringCooldown() const { return IsKnown() ? EndsInText(TimeLeft()) : "00:00"; }

void ModeEscortController::LoadFromServer(bool requestWhenEndSeason, engine::Reply<bool> loaded) {
  GetEscortInfo([loaded] { loaded(true); }, FirstFailure(loaded), requestWhenEndSeason);
}

void ModeEscortController::GetEscortInfo(Reply done, Reply fail, bool requestWhenEndSeason) {
  AskSeason(GetEscortInfoRequest{{.LeaderBoardName = BOARD}}, done, fail, requestWhenEndSeason);
}

void ModeEscortController::BeginSeason(const SeasonInfo& next, bool /*wasPlaying*/) {
  recordEscortRanking.Leave(infoData.currentSeason, next);
  infoData.currentSeason = next.Season;
  infoData.ResetSeason();
  SaveData();
  Messages::EVENT_RESET_SEASON_ESCORT.Send();
}

void ModeEscortController::MinusTime(float seconds) {
  if (!IsActived()) return;
  const bool isOver = CountDown(seconds);
  if (ServerTime::Now() > infoData.GetNextDays()) ResetDaily();
  if (!isOver) return;
  TimerSystem::Instance->LoadDataEscort(true);
  Messages::EVENT_END_SEASON_ESCORT_MODE.Send();
}

// --- Who may ride

bool ModeEscortController::IsUnlockedMode() {
  return MapController::Current().IsUnlockedBy(ConfigEscortMode().requireZoneUnlock);
}

std::string ModeEscortController::GetTitleStringUnlock() {
  return engine::Translate("desc_clear_zone_to_unlock", ConfigEscortMode().requireZoneUnlock);
}

int ModeEscortController::GetGasPlayMode() { return ConfigEscortMode().gasRequire; }
float ModeEscortController::GetTimeBattle() { return static_cast<float>(ConfigEscortMode().timeBattle); }
int ModeEscortController::GetMaxEscortPerday() { return ConfigEscortMode().GetCounterFreeInDays(); }

bool ModeEscortController::IsWaiting() const {
  return loadDataSuccess && (CanReceiveRewardsRanking() || (IsUnlockedMode() && CanCounterPlayBattle()));
}

void ModeEscortController::ResetDaily() {
  infoData.ResetDaily();
  SaveData();
  Messages::EVENT_RESET_DAILY_ESCORT.Send();
}

// --- A battle

void ModeEscortController::StartBattle() {
  ++infoData.freePlayIndays;
  Trade(PlacementLog::None).Take(ECurrency::Gas, std::min(GetGasPlayMode(), Player::Instance->Gas())).Make();
  SaveData();
}

int ModeEscortController::MAXScore(int indexMap) { return indexMap >= 1 && indexMap <= 4 ? 2 + 8 * indexMap : 42; }

EscortPayout ModeEscortController::PayoutFor(float hpPercent) const {
  EscortPayout payout{.opensNextMap = hpPercent >= ConfigEscortMode().hpPercentRequireNextMap};
  for (const auto& milestone : Tables::dataRewardsModeEscort->GetListMilestoneRewards(currentMap, hpPercent)) {
    payout.rewards.push_back(milestone.package.GetAvaiablePackages().at(0)->Copy());
    payout.rewards.push_back(std::make_shared<PointPackage>(EPoint::Allies_Points, milestone.alliesPoint));
    payout.points += milestone.alliesPoint;
  }
  payout.points = std::min(payout.points, MAXScore(currentMap));
  return payout;
}

void ModeEscortController::SendScore(int points, Reply done, Reply fail) {
  if (isEndSeason) return GetEscortInfo([=, this] { SendScore(points, done, fail); }, fail, false);
  Send(
      UpdateScoreEscortRequest{{.Score = points + GetTotalScore(),
                                .LeaderBoardName = BOARD,
                                .Avatar = Helper::ConvertAvatarToServer(),
                                .Season = infoData.currentSeason}},
      [done](const MessageResponse&) { done(); }, fail);
}

void ModeEscortController::Pay(const EscortPayout& payout) {
  if (IsPaid()) return;
  for (const auto& reward : payout.rewards)
    if (reward->Kind() != EPackage::Point) reward->Receive(PlacementLog::Escort);
  UpdateAlliesPoint(payout.points, payout.opensNextMap);
  DailyQuestManager::UpdateProgressDailyQuest(EDailyQuestId::PLAY_ESCORT_1_TIME, 1);
  Player::Instance->SaveData();
}

void ModeEscortController::UpdateAlliesPoint(int alliesPoint, bool canUnlockMap) {
  if (!std::exchange(addPointCheck, true)) infoData.alliesPoint += alliesPoint;
  if (canUnlockMap && currentMap == infoData.maxLevelUnlock && currentMap < MAX_LEVEL_ESCORT) ++infoData.maxLevelUnlock;
  SaveData();
}

// --- The leaderboard

void ModeEscortController::ClearAlliesPoint() {
  infoData.alliesPoint = 0;
  SaveData();
}

void ModeEscortController::GetTopScoreEscort(Reply done, Reply fail) {
  const auto answered = [this, done](const GetTopScoreSurvivalResponse& answer) {
    TakeTopScore(answer);
    done();
  };
  Send(GetTopScoreEscortRequest{{BOARD}}, answered, fail);
}

void ModeEscortController::TakeTopScore(const GetTopScoreSurvivalResponse& answer) {
  responseTopScore = answer;
  const float score = answer.YourScore.Score;
  if (score <= 0 || score == static_cast<float>(infoData.alliesPoint)) return;
  infoData.alliesPoint = answer.YourScore.NearestScore();
  SaveData();
  UpdateScoreEscort.Raise();
}

void ModeEscortController::ReceiveRewardsLeaderboard() {
  recordEscortRanking.Receive([] { Messages::EVENT_ESCORT_RECEIVE_REWARDS_RANKING.Send(); });
}

}  // namespace ZD
