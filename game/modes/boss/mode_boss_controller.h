// Boss mode between its battles: the day's plays, the stages that are open, each one's missions and best time, and
// their leaderboards. A stage is a "level", from 1.
#pragma once

#include <array>

#include "game/core/clock/timed_controller.h"
#include "game/data/rewards/base_package.h"
#include "game/modes/ranking/ranking_messages.h"

namespace ZD {

struct ModeBossInfo {
  engine::Date NextTime;  // of older saves
  int CounterPlayFree = 0, CounterPlayAds = 0;
  int UnlockStage = 1;
  int64_t timeStamp_NextDays = 0;  // when the plays are new
  void Fields(engine::FieldList& f);
};

struct StageModeBossInfo {
  using Missions = std::array<bool, 3>;
  Missions receiveRewardMission{};
  float BestMiliseconds = 0;  // 0 until it is won
  int counterPlay = 0;
  void Fields(engine::FieldList& f);
};

struct BossWin {
  int level = 0;
  float seconds = 0;      // as the battle's clock shows them, for missions
  float miliseconds = 0;  // for the leaderboard
};

class ModeBossController : public TimedController, public RankingClient {
 public:
  using Reply = engine::Reply<>;
  static constexpr int MAX_LEVEL_BOSS = 52;

  static ModeBossController& Current();
  void LoadData() override;
  void MinusTime(float seconds) override;

  int PlayCurrentLevel = -1;  // being played, or chosen last
  engine::Event<> OnChangeValueTimer, OnResetModeBoss;

  // --- The day's plays: first the free ones, then one for each video
  static bool IsUnlockModeBoss();
  bool CanPlayFree() const;
  bool CanPlayByAds() const;
  bool CanPlay() const;                                               // also for who is shown no videos
  bool IsWaiting() const { return CanPlay() && IsUnlockModeBoss(); }  // for dots
  int GetCounterPlayFree() const { return modeBossInfo.CounterPlayFree; }
  int GetCounterPlayByAds() const { return modeBossInfo.CounterPlayAds; }
  void SetCounterPlayBossMode();  // counts one
  void ResetModeBoss();

  // --- Stages
  int GetMaxUnlockLevel() const { return modeBossInfo.UnlockStage; }
  bool IsUnlockLevel(int level, bool checkCondition) const;
  static bool IsUnlockConditional(int level);  // its boss has been beaten in the campaign
  static bool HasMap(int level);
  void SetUnlockLevel(int level);  // never lowers it
  void SetPlayLevel(int level);

  static bool IsPassMission(int level, int index);
  static bool IsPassMissionStage(int level);  // all three
  static int GetCounterPlayLevel(int level);
  static float GetBestMiliSeconds(int level);
  static void SetMission(int level, const StageModeBossInfo::Missions& passed);
  static void SaveBestMiliSeconds(int level, float time);

  // --- A win that beats the best time is sent, and counted once the server has taken it
  static bool CanSendRequestTopScore(int level, float time);
  void SendTopScore(int level, float time, Reply done, Reply failed);
  void SendWin(const BossWin& win, Reply done, Reply failed);  // sent twice, it counts once
  PackageList CountWin(const BossWin& win);                    // gives what its new missions pay, and answers that
  PackageList Earned;                                          // by the last battle

  GetTopScoreSurvivalResponse UserRanking;  // the last one that came
  void GetTopRanking(int level, Reply done, Reply failed);

 private:
  void Save() const;
  bool HasDay() const { return CoolDown > engine::TimeSpan(); }
  void MeasureDay();

  ModeBossInfo modeBossInfo;
  engine::TimeSpan CoolDown;  // until the plays are new
  bool isInitilized = false;
};

}  // namespace ZD
