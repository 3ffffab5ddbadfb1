// The quests of a newcomer's first seven days. Each day opens some; all of them count from the first day on, and one
// that is finished stays so. Who sees the player earn, kill or change equipment tells it; without a week that is lost:
//   Quest7DaysController::Current().CheckProgress();
#pragma once

#include <vector>

#include "engine/core/event.h"
#include "engine/time/date.h"
#include "game/core/clock/timed_controller.h"
#include "game/data/offer_states.h"
#include "game/data/rewards/base_package.h"
#include "game/rewards/flags.h"

namespace ZD {

class Package;
enum class EShopChest;
struct Quest7DBaseConfig;

struct Quest7DaysControllerConfig {
  static constexpr int DAYS = 7;

  int64_t endTime = 0;  // in seconds since 1970
  Flags revicedMilstone, questComplete, questReviced;
  int totalCoin = 0, totalCash = 0, totalKill = 0, totalGoldenChest = 0;
  int currentExp = 0;

  int CurrentDay() const;  // from 1
  engine::TimeSpan CountDown7Days() const;
  void Fields(engine::FieldList& f);
};

struct Quest7DaysConfigElement {
  const Quest7DBaseConfig* configBase;
  bool completed, recived;
  int targetValue, currentValue = 0;
};

struct Quest7DaysConfigMileStoneElement {
  const Package* reward;
  int idInList, unlockValue;
  bool recived, completed = false;

  EClaimState State() const { return ClaimState(completed, recived); }
};

class Quest7DaysController : public TimedController {
 public:
  static Quest7DaysController& Current();
  void LoadData() override;
  void MinusTime(float seconds) override;

  bool CanShowPopup() const;  // it has begun and not ended
  bool CanShowNoti() const;   // something waits to be claimed
  bool IsWaitingOn(int day) const;
  const Quest7DaysControllerConfig& Config() const { return config; }
  // In the table's order. Each login makes them anew: keep an index.
  const std::vector<Quest7DaysConfigElement>& Quests() const { return quests; }
  const std::vector<Quest7DaysConfigMileStoneElement>& MileStones() const { return mileStones; }
  EClaimState QuestState(int index) const;  // finished, it still waits for its day

  void CheckProgress();  // equipment or talents have changed
  void UpdateKillCount(int kills);
  void UpdateTotalCoin(int change);  // what is spent doesn't count
  void UpdateTottalCash(int change);
  void UpdateGoldenChest(EShopChest chest);
  void ReciveExp(int exp);

  // A claim checks, marks and gives in one step. It answers what to show: nothing when it wasn't available.
  PackageList ReciveQuestReward(int index);
  PackageList RecivedMileStoneReward(int index, const BasePackage* chosen = nullptr);  // in place of its own reward

  // For testers.
  void HackDays();
  void HackKill() { UpdateKillCount(1000); }

  engine::Event<bool, int> OnNotiDays;  // a quest of that day is finished, or with false claimed
  engine::Event<bool> OnChangeNotify;   // ask CanShowNoti again
  engine::Event<> OnChangeTime;         // each second
  engine::Event<> OnChangeDays, OnExpChange, OnQuestChange, OnMileStoneChange;
  engine::Event<> OnCloseEvent;  // each second after its end

 private:
  bool LoadOrBegin();
  bool IsRunning() const;
  bool IsCounting() const;
  void Count(int& total, int amount);
  void CheckAllQuest();
  void CheckQuest(int index);
  void CheckMileStone();
  void CheckAndSave();

  Quest7DaysControllerConfig config;  // saved as it changes
  std::vector<Quest7DaysConfigElement> quests;
  std::vector<Quest7DaysConfigMileStoneElement> mileStones;
  bool isInitialised = false;
  int currentDay = 1;  // as of the last tick
};

}  // namespace ZD
