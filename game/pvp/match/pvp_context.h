// What the player has of versus: the battles left today, battle points and the ranks that they reach, honour points.
// Battle points are only ever the server's. All is in the store from the moment that it changes.
#pragma once

#include <optional>
#include <vector>

#include "engine/core/event.h"
#include "engine/time/date.h"
#include "game/core/clock/timed_controller.h"
#include "game/data/ids/difficulty.h"
#include "game/data/rewards/base_package.h"
#include "game/online/messages.h"
#include "game/pvp/match/pvp_messages.h"

namespace ZD {

enum class EClaimState;
enum class ERankPVP;

struct PvpModel {
  int TimePlaysModeNormal = 0;  // left today
  engine::Date NextTimeResetDays;
  int64_t timeStampNextDays = 0;

  void Reset();
  void Fields(engine::FieldList& f);
};

class PvpContext : public TimedController {
 public:
  static PvpContext& Instance();

  // --- Battles of the day

  static bool IsUnlockMode();
  int QuantityPlayPVP_Normal() const { return day.TimePlaysModeNormal; }
  bool CanPlayPvp_Normal() const { return QuantityPlayPVP_Normal() > 0; }
  void AddTimesPlayPVPMode(int plays);
  void ResetDays();
  engine::Event<> OnResetDayPvp;

  // A play and its gas are a stake until the battle begins: it comes back also after the game was killed.
  void PlayPvpNormal();
  void KeepStake();
  void RefundUnplayed();

  // The map of the match.
  int ZoneSelect = 1, WaveSelect = 1, TimePlay = 0;
  EModeCampaign ModeSelect = EModeCampaign::EASY;
  void Select(const PreparePVPMessage& match);
  void TakeResult(const EndGameData& own);  // its battle points and rewards

  // --- Points

  int GetBattlePoint() const;
  void SetBattlePoint(int points);
  ERankPVP GetPlayerRank() const;
  int GetHonorPoint() const;
  void AddHonorPoint(int amount);
  engine::Event<> OnChangeHonorPoint;

  // --- Each rank's reward, once a season

  EClaimState GetStateRewardsRank(ERankPVP rank) const;
  bool IsRankInSeason(ERankPVP rank) const;
  bool CanUpgradeRank(ERankPVP rank) const;
  std::vector<ERankPVP> GetListRankRewardsAvaiable(ERankPVP current) const;
  void ReceiveUpgradeRanking(ERankPVP rank);
  void LoadDataRewardsRank(ERankPVP current);  // of the ranks above it, after points have changed
  void ResetSeason(ERankPVP current);

  // --- The ranking

  void GetLeaderBoard(OnAnswer<LeaderBoardPVP> actionSuccess, OnError actionFalse);  // covered, and takes the points
  static void GetLeaderBoardUI(OnAnswer<LeaderBoardPVP> actionSuccess, OnError actionFalse = {});
  // When the answer tells of a season that has ended, and for the first time: begins the new one, and gives the
  // rewards that it answers, among them those of ranks that were reached and not yet paid.
  std::optional<PackageList> ChangeSeason(const DataPVPRanking& ranking);

  void LoadData() override;
  void MinusTime(float seconds) override;

 private:
  void SavePvpInfo() const;
  void RefreshRewardsRanking();
  bool Reaches(ERankPVP rank) const;

  PvpModel day;
  engine::TimeSpan TimeRemainResetDays;
};

PackageList RewardsOfRank(ERankPVP rank);  // coins, cash, honour; none for what it doesn't give
PackageList RewardsOfSeason(int place);

}  // namespace ZD
