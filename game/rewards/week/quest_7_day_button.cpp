// Leads from the home screen to the first week's quests, as long as they last.
#include "engine/core/object.h"
#include "game/data/config/game_config_manager.h"
#include "game/modes/campaign/map_controller.h"
#include "game/online/context.h"
#include "game/rewards/week/quest_7_days_controller.h"
#include "game/rewards/week/ui_quest_7_days_popup.h"
#include "game/ui/home/home_entry.h"
#include "game/ui/widgets/notify_dot.h"
#include "game/ui/window.h"

namespace ZD {

static bool IsWaiting() { return Quest7DaysController::Current().CanShowNoti(); }

// With the test value 1 the icon waits until level 1, 3 of the easy campaign is complete; with
// other values it shows as soon as the week can be shown.
static bool CheckActiveIconQuest7Days() {
  if (!Quest7DaysController::Current().CanShowPopup()) return false;
  return GameConfigManager::AB_TEST_PROGRESS_UI() != 1 ||
         MapController::Current().IsCompleteLevel(1, 3, EModeCampaign::EASY);
}

class Quest7DayButton : public engine::Component {
 public:
  void Fields(engine::FieldList& f) override { f("noti", noti)("ShowPopup", &Quest7DayButton::ShowPopup); }
  // The flag that comes with the event isn't used. A claim raises it with false although other
  // rewards may still wait, so Refresh asks CanShowNoti for the whole picture.
  void OnCreated() override { Quest7DaysController::Current().OnChangeNotify.Add(this, &Quest7DayButton::Refresh); }
  void OnStarted() override { noti->Watch(IsWaiting); }

 private:
  void Refresh() { noti->Set(IsWaiting()); }

  // The login may find that the week is over.
  void ShowPopup() {
    Context::LoginServer([] {
      if (Quest7DaysController::Current().CanShowPopup()) Open<UIQuest7DaysPopup>();
    });
  }

  engine::Ref<NotifyDot> noti;
};

static const engine::Registered<Quest7DayButton> registered;
// Takes the functions themselves, not their results, so the answers can change while the game
// runs. IsWaiting also feeds the button's dot, which keeps the two in agreement.
static const HomeEntry entry{{.name = "FirstWeek",
                              .place = EHomePlace::Activities,
                              .order = 15,
                              .isShown = CheckActiveIconQuest7Days,
                              .isWaiting = IsWaiting,
                              .look = "Rewards/Week/HomeButton"}};

}  // namespace ZD
