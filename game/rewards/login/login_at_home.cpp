// How the login gifts meet the player at home: two buttons, and the first week's greeting.
#include "game/core/clock/timer_system.h"
#include "game/data/config/start_options.h"
#include "game/rewards/login/daily_login_controller.h"
#include "game/rewards/login/ui_daily_login_gift.h"
#include "game/rewards/login/ui_login_rewards_7_days.h"
#include "game/ui/home/arrival.h"
#include "game/ui/home/home_entry.h"
#include "game/ui/home/icon_notify.h"
#include "game/ui/openers.h"
#include "game/ui/window.h"

namespace ZD {

struct IconNotifyDailyLoginGift : IconNotify<IconNotifyDailyLoginGift> {
  static bool IsWaiting() { return DailyLoginController::Current().CanReceiveDailyLogin(); }
};

static const HomeEntry besideTheYard{{.name = "Calendar",
                                      .place = EHomePlace::Activities,
                                      .order = 40,
                                      .icon = "ads/calendar",
                                      .title = "btn_daily_login",
                                      .open = OpenUIDailyLoginGift,
                                      .needsLogin = true,
                                      .isWaiting = IconNotifyDailyLoginGift::IsWaiting}};
static const HomeEntry inTheMenu{besideTheYard.AlsoIn(EHomePlace::Menu, 10, "LoginGifts")};

static void LoadLoginRewards() {
  if (DailyLoginController::Current().IsLoaded()) DailyLoginController::Current().LoadDataRewards_7_Days();
}

static void OpenPopupLoginRewardsToDay() {
  if (!StartOptions::Current().teaches || !TimerSystem::IsLoginServerSuccess() || Openers::IsShowTutorials()) return;
  if (DailyLoginController::Current().CanOpenPopupRewardToDay()) Open<UILoginRewards_7_Days>(false);
}

static const HomeStep load{EHomeStep::LoadLoginRewards, LoadLoginRewards};
static const HomeStep greet{EHomeStep::CanOpenPopupRewardsToday, OpenPopupLoginRewardsToDay};

}  // namespace ZD
