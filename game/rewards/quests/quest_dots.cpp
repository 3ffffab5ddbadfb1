// What tells of the daily quests outside their window.
// TODO(rewards): Home/Dots/DailyQuest hangs in their tab of the quest popup, Home/Dots/DailyPoints in their button.
#include <algorithm>

#include "engine/ui/label.h"
#include "engine/ui/slider.h"
#include "game/core/clock/timer_system.h"
#include "game/home/buttons/icon_notify.h"
#include "game/rewards/quests/daily_quest_manager.h"
#include "game/rewards/quests/quest_progress_reward_config.h"

namespace ZD {

struct IconNotifyDailyQuest : IconNotify<IconNotifyDailyQuest> {
  static bool IsWaiting() { return DailyQuestManager::Current().CanShowNotify(); }
};

// Empty until the server has told which day it is.
class NotiProgressDailyQuest : public engine::Component {
 public:
  void Fields(engine::FieldList& f) override { f("labelProgress", labelProgress)("bgProgress", bgProgress); }
  void OnEnabled() override { Run(Follow()); }

 private:
  engine::Routine Follow() {
    bgProgress->SetValue(0);
    while (true) {
      if (TimerSystem::IsLoginServerSuccess() && TimerSystem::Instance->IsLoadDataTimeClientSuccess())
        OnChangeDailyPoint();
      co_await engine::RealSeconds(0.5);
    }
  }

  void OnChangeDailyPoint() {
    const int most = GetDataQuestRewardsConfig().GetMaxPoint();
    const int points = std::min(DailyQuestManager::TotalDailyPoint(), most);
    labelProgress->SetText(engine::Format("{0}/{1}", points, most));
    bgProgress->SetValue(static_cast<float>(points) / static_cast<float>(std::max(most, 1)));
  }

  engine::Ref<engine::Label> labelProgress;
  engine::Ref<engine::Slider> bgProgress;
};

static const engine::Registered<IconNotifyDailyQuest> registeredDot;
static const engine::Registered<NotiProgressDailyQuest> registeredBar;

}  // namespace ZD
