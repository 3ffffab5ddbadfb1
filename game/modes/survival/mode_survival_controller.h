// Survival between its battles: the player's bests, the season as the server tells it, the day's score milestones, the
// leaderboard, and the formulas by which a battle grows harder.
#pragma once

#include "game/modes/ranking/milestone_claims.h"
#include "game/modes/ranking/season_mode.h"
#include "game/modes/ranking/season_records.h"

namespace ZD {

namespace Messages {
// The season has ended while the game ran, and the next one is there.
inline constexpr engine::Message<> EVENT_UPDATE_NEW_ROUND_SURVIVAL{"EVENT_UPDATE_NEW_ROUND_SURVIVAL"};
inline constexpr engine::Message<> EVENT_RESET_DAILY_REWARDS_SURVIVAL{"EVENT_RESET_DAILY_REWARDS_SURVIVAL"};
}  // namespace Messages

struct InfoModeSurvival {
  int bestTimer = 0, bestScoreSurvival = 0;  // of this season
  int bestKilled = 0, totalEnemyKilled = 0, totalTimePlay = 0;
  int currentRanking = 0;  // below 0 without a place
  int totalScore = 0;
  void Fields(engine::FieldList& f);
};

struct InfoDailyRewardSurvival {
  engine::Date NextTime;  // of the next reset
  int currentScore = 0;   // the day's best
  int64_t timeStamp_NextTime = -1;
  void Fields(engine::FieldList& f);
};

struct SurvivalRun {
  int score = 0, kills = 0, seconds = 0;
  int season = 0;   // in which it was kept
  int64_t day = 0;  // the end of that day; 0 for a run that has just ended
  void Fields(engine::FieldList& f);
};

using GetSurvivalInfoResponse = SeasonInfo;

class ModeSurvivalController : public SeasonMode {
 public:
  ModeSurvivalController();
  static ModeSurvivalController& Current();
  void Init();  // with the profile, and again after a cloud save

  // --- The season
  int CurrentSession = 0;  // the one to which the player's records belong
  int LastSeasonReceiveRewards = 0, LastSeasonPlayerRank = 0;
  engine::TimeSpan TimeRemainDailyRewards;
  bool IsPlayNewSession = false;  // the player has asked to play since the game started

  engine::TimeSpan TimeRemain_Survival() const;
  bool IsActived() const { return IsOpen(); }
  const std::optional<GetSurvivalInfoResponse>& GetResponseInfoSurvival() const { return season; }
  void GetSurvivalInfo(Reply done, Reply fail, bool waitsForNext = true);
  void ResetModeSurvival();

  bool IsLoadData() const override { return isInitialized; }
  void LoadFromServer(bool requestWhenEndSeason, engine::Reply<bool> loaded) override;
  void MinusTime(float seconds) override;

  // --- The player's records
  engine::Event<> UpdateScoreSurvival;  // the server has taken a score, or knows another score or rank

  const InfoModeSurvival& GetInfo() const { return info; }
  int GetBestScore() const { return info.bestScoreSurvival; }
  int GetRanking() const { return info.currentRanking; }
  int GetBestimer() const { return info.bestTimer; }
  int GetBestKilled() const { return info.bestKilled; }
  void SaveInfoSurvival() const;

  // A run that beats a best is sent, and counted once the server has taken it.
  bool IsNewBest(const SurvivalRun& run) const;
  void SendScoreSurvival(const SurvivalRun& run, Reply done, Reply fail);
  void CountRun(const SurvivalRun& run);
  void CountForDay(const SurvivalRun& run);  // all that counts of a run without a best

  // The run under way. Should the game be closed in it, or killed, it counts at the next start, for its own season and
  // day.
  void Keep(SurvivalRun run) const;

  void GetTopScoreSurvival(Reply done, Reply fail);
  const std::vector<UserRankingSurvival>& GetListTopUserLeaderboard() const { return responseTopScore.TopUser; }

  // --- Rewards
  MilestoneClaims dictRewardsSurvival;
  MilestoneClaims dictRewardsEscort;  // the escort's milestones go by the same day
  SeasonRecords rewardsRanking;

  int DayScore() const { return infoDailyRewards.currentScore; }
  void UpdateBestScoreTimeRewardsDaily(int score);
  void ResetDailyRewards();

  bool CanReceiveRewardWeek() const { return dictRewardsSurvival.CanClaim(); }
  bool CanReceiveRewardsRanking() const { return rewardsRanking.IsWaiting(); }
  bool CanReveiveRewards() const { return CanReceiveRewardsRanking() || CanReceiveRewardWeek(); }
  void ReceiveRewardsLeaderboard() { rewardsRanking.Receive(); }

  // --- Rules
  static bool IsUnlockedMode();
  static int GetGasPlayMode();
  static int MapOfSeason(int season);  // 1 to 3
  void SetMap(int index);              // 1 to 3
  int GetMap() const { return currentMap; }
  static float GetTimeDelayWave(int wave);

  // By the number of enemies sent so far.
  static float GetMulitiplierHp(int quantity);
  static float GetMulitiplierDamage(int quantity) { return GetMulitiplierHp(quantity); }
  static float GetAtkTown(int enemies);
  static float CalculatePoint(float totalHp);

 private:
  static constexpr int FIRST_MAP = 6;

  int OwnSeason() const override { return CurrentSession; }
  void BeginSeason(const SeasonInfo& next, bool wasPlaying) override;
  void CountKept();
  bool IsOfToday(const SurvivalRun& run) const;
  void TakeTopScore(const GetTopScoreSurvivalResponse& answer);
  void LoadInfoDailyRewards();
  void SetNextReset();

  InfoModeSurvival info;
  InfoDailyRewardSurvival infoDailyRewards;
  GetTopScoreSurvivalResponse responseTopScore;
  int currentMap = FIRST_MAP;
  bool isInitialized = false;
};

}  // namespace ZD
