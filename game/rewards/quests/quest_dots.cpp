// The quests' button at home, and the dots that lead to what waits behind it.
#include <algorithm>

#include "engine/ui/label.h"
#include "engine/ui/slider.h"
#include "game/core/clock/timer_system.h"
#include "game/profile/quests/daily_quest_manager.h"
#include "game/profile/quests/quest_progress_reward_config.h"
#include "game/rewards/achievements/achievement_manager.h"
#include "game/ui/home/home_entry.h"
#include "game/ui/home/icon_notify.h"

namespace ZD {

struct IconNotifyDailyQuest : IconNotify<IconNotifyDailyQuest> {
  static bool IsWaiting() { return DailyQuestManager::Current().CanShowNotify(); }
};

struct IconNotifyAchievement : IconNotify<IconNotifyAchievement> {
  static bool IsWaiting() { return AchievementManager::Current().CanShowNotify(); }
};

struct IconNotifyQuest : IconNotify<IconNotifyQuest> {
  static bool IsWaiting() {
    return TimerSystem::Instance->IsLoadDataTimeClientSuccess() &&
           (IconNotifyDailyQuest::IsWaiting() || IconNotifyAchievement::IsWaiting());
  }
};

// Empty until the server has told which day it is.
class NotiProgressDailyQuest : public engine::Component {
 public:
  void Fields(engine::FieldList& f) override { f("labelProgress", labelProgress)("bgProgress", bgProgress); }

  void OnStarted() override {
    Messages::EVENT_UPDATE_DAILY_POINT.Listen(this, &NotiProgressDailyQuest::OnChangeDailyPoint);
    TimerSystem::Instance->OnLoginSuccess.Add(this, &NotiProgressDailyQuest::OnChangeDailyPoint);
    DailyQuestManager::Current().OnResetDailyQuest.Add(this, &NotiProgressDailyQuest::OnChangeDailyPoint);
    OnChangeDailyPoint();
  }

 private:
  void OnChangeDailyPoint() {
    if (!TimerSystem::IsLoginServerSuccess() || !TimerSystem::Instance->IsLoadDataTimeClientSuccess()) return;
    const int most = GetDataQuestRewardsConfig().GetMaxPoint();
    const int points = std::min(DailyQuestManager::TotalDailyPoint(), most);
    labelProgress->SetText(engine::Format("{0}/{1}", points, most));
    bgProgress->SetValue(static_cast<float>(points) / static_cast<float>(std::max(most, 1)));
  }

  engine::Ref<engine::Label> labelProgress;
  engine::Ref<engine::Slider> bgProgress;
};

static const engine::Registered<IconNotifyDailyQuest> registeredDot;
static const engine::Registered<IconNotifyAchievement> registeredAchievementDot;
static const engine::Registered<IconNotifyQuest> registeredQuestDot;
static const engine::Registered<NotiProgressDailyQuest> registeredBar;

static const HomeEntry entry{{.name = "Quests",
                              .place = EHomePlace::Activities,
                              .order = 10,
                              .isWaiting = IconNotifyQuest::IsWaiting,
                              .look = "Rewards/Quests/HomeButton"}};

}  // namespace ZD
