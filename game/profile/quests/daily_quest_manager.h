// Today's progress of the daily quests, and the milestones that their points open. All of it lives in the store and
// begins anew at the server's midnight. Who sees the player do something that a quest counts, tells it:
//   DailyQuestManager::UpdateProgressDailyQuest(EDailyQuestId::OPEN_SILVER_CHEST, 1);
#pragma once

#include <string>

#include "engine/core/bus.h"
#include "engine/core/event.h"
#include "game/core/clock/timed_controller.h"
#include "game/data/ids/daily_quest_ids.h"
#include "game/data/offer_states.h"
#include "game/data/rewards/base_package.h"

namespace ZD {

class Package;

namespace Messages {
inline constexpr engine::Message<> EVENT_UPDATE_DAILY_POINT{"EVENT_UPDATE_DAILY_POINT"};
}

struct DailyQuestRecord {
  EDailyQuestId dailyQuestID = EDailyQuestId::LOGIN_GAME;
  bool isReceiveRewards = false;
  int progress = 0;  // may pass the target
  void Fields(engine::FieldList& f);
};

struct DataRewardsDailyPoint {
  int point = 0;
  bool isReceiveRewards = false;
  void Fields(engine::FieldList& f);
};

class DailyQuestManager : public TimedController {
 public:
  static DailyQuestManager& Current();
  void LoadData() override;
  void MinusTime(float seconds) override;

  static void UpdateProgressDailyQuest(EDailyQuestId questId, int value);  // lost while nobody is logged in

  static DailyQuestRecord GetDailyRecord(EDailyQuestId questId);
  static EClaimState QuestState(EDailyQuestId questId);
  static int TotalDailyPoint();  // of the quests claimed today

  // Milestones go by their points.
  static DataRewardsDailyPoint GetRewardsDailyPoint(int point);
  static bool CanReceiveRewardsDailyPoint(int point) { return TotalDailyPoint() >= point; }
  static EClaimState MilestoneState(int point);

  // A claim checks, marks and gives in one step. It answers what to show: nothing when it wasn't available.
  PackageList ClaimDailyQuest(EDailyQuestId questId);
  PackageList UpdateMilestoneProgress(int point);

  bool CanAvaiable() const;    // some quest is finished, claimed or not
  bool CanShowNotify() const;  // something waits to be claimed
  std::string ConvertTimeCoolDown() const;

  engine::Event<bool> OnChangeNotifyRewardsDailyQuest;  // ask CanShowNotify again
  engine::Event<> OnChangeValuetimer;                   // each second
  engine::Event<> OnResetDailyQuest;                    // at midnight

 private:
  void Reset();
  void ResetNextTime();
  PackageList Give(const Package& rewards);

  int64_t NextTime = 0;  // of the next reset, in seconds since 1970
  bool isActived = false;
};

}  // namespace ZD
