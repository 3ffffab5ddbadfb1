/*
 * Runs the popup with three tabs over the daily, weekly and monthly controllers. Show subscribes
 * to their events and then fills the tab; from there, taps on the tab bar and changes in a
 * controller lead to FillTab, while timer ticks lead only to ShowCountdown. currentTap is the
 * shared state: it selects the title and the controller whose time is shown.
 */
#include "game/shop/daily/ui_daily_pack_popup.h"

#include "engine/ui/label.h"
#include "engine/ui/tab_bar.h"
#include "game/core/game_manager.h"
#include "game/data/config/game_config_manager.h"
#include "game/data/tables/daily_quests.h"
#include "game/modes/campaign/map_controller.h"
#include "game/online/context.h"
#include "game/shop/daily/daily_pack_controller.h"
#include "game/shop/daily/period_pack_controller.h"
#include "game/shop/daily/timed_pack_items.h"
#include "game/ui/dialog/notices.h"
#include "game/ui/home/home_entry.h"
#include "game/ui/home_pages.h"
#include "game/ui/window.h"

namespace ZD {

namespace {

using engine::Translate;
using GameConfigManager::ZONE_UNLOCK_FEATURE_MONTHLY_PACK;

// The values are indexes of the tab bar and of the title array in FillTab, so the three orders
// must agree. DAILY is 0, the starting value of currentTap.
enum { DAILY, WEEKLY, MONTHLY };

const RegisteredWindow<UIDailyPackPopup> registered{"Shop/Daily/Popup", {.opener = UIDailyPackPopup::OpenAfterLogin}};

DailyPackController& Daily() { return DailyPackController::Current(); }

// Any tab but WEEKLY gives the monthly controller, so callers have to deal with DAILY first.
PeriodPackController& PeriodOf(int tab) {
  if (tab == WEEKLY) return WeeklyPackController::Current();
  return MonthlyPackController::Current();
}

const HomeEntry buttonDailyPack{{.name = "DailyPack",
                                 .place = EHomePlace::Offers,
                                 .order = 45,
                                 .icon = "ads/parcel",
                                 .title = "btn_daily_pack",
                                 .open = UIDailyPackPopup::OpenAfterLogin,
                                 .isWaiting = [] { return Daily().CanBuyDailyPack(EDailyPackType::SUPPORT); },
                                 .timeLeft = [] { return Daily().ShortCooldown(); }}};

}  // namespace

void UIDailyPackPopup::OpenAfterLogin() {
  Context::LoginServer([] {
    // The test sits inside the callback, so it sees a popup that was opened while the login was
    // still under way.
    if (!FindOpen<UIDailyPackPopup>()) Open<UIDailyPackPopup>();
  });
}

void UIDailyPackPopup::Fields(engine::FieldList& f) {
  UIBase::Fields(f);
  f("tabs", tabs)("txtTitle", txtTitle)("txtCountdown", txtCountdown)("gTest", gTest);
  f("TestNewPeriod", &UIDailyPackPopup::TestNewPeriod)("TestHasten", &UIDailyPackPopup::TestHasten);
}

void UIDailyPackPopup::Show() {
  // This one timer drives the countdown of all three tabs, since ShowCountdown picks the
  // controller by currentTap.
  Daily().OnValueChangeTimer.Add(this, &UIDailyPackPopup::ShowCountdown);
  Daily().OnChangeNotify.Add(this, &UIDailyPackPopup::FillTab);
  for (int tab : {WEEKLY, MONTHLY}) {
    PeriodOf(tab).OnResetTime.Add(this, &UIDailyPackPopup::FillTab);
    PeriodOf(tab).OnPurchaseSuccess.Add(this, &UIDailyPackPopup::FillTab);
  }
  tabs->OnChange.Add(this, &UIDailyPackPopup::OnTab);
  gTest->SetActive(GameManager::IsTesterVarlok());
  UIBase::Show();
  FillTab();
}

// The monthly tab opens only after its zone is complete on EASY; the other tabs are free.
// currentTap changes only for a permitted tab, so it can serve as the place to return to.
void UIDailyPackPopup::OnTab(int index) {
  if (index != MONTHLY ||
      MapController::Current().IsCompleteZone(ZONE_UNLOCK_FEATURE_MONTHLY_PACK, EModeCampaign::EASY)) {
    currentTap = index;
    return FillTab();
  }
  // Puts the bar back on the last permitted tab. Should this raise OnChange, OnTab gets a
  // permitted index and merely fills the tab again.
  tabs->Select(currentTap);
  TellAndLead(Translate("lb_condition_unlock_zone", ZONE_UNLOCK_FEATURE_MONTHLY_PACK,
                        GameConfigManager::LEVEL_UNLOCK_FEATURE_MONTHLY_PACK),
              [popup = engine::Ref(this)] {
                // The notice can outlast the popup, hence the test of the Ref.
                if (popup) popup->Hide();
                OpenMainPage(EQuestLinkOpen::PLAY_CAMPAIGN);
              });
}

void UIDailyPackPopup::FillTab() {
  txtTitle->SetKey(std::array{"daily_pack_title", "tit_weekly", "month_pack_title"}.at(currentTap));
  std::vector<TimedPackItem*> shown;
  object.Collect(shown);
  // Rows need no sorting by tab, as each one knows its own controller.
  for (TimedPackItem* item : shown) item->ShowPack();
  ShowCountdown();
}

void UIDailyPackPopup::ShowCountdown() {
  const std::string left =
      currentTap == DAILY ? Daily().ConvertTimeCooldown() : PeriodOf(currentTap).ConvertTimeCooldown();
  txtCountdown->SetText(engine::Format("{0}: {1}", Translate("daily_pack_time_left"), left));
}

void UIDailyPackPopup::TestNewPeriod() {
  currentTap == DAILY ? Daily().ResetDailyPack() : PeriodOf(currentTap).ResetPack();
}
// Acts on the daily controller, whichever tab is open.
void UIDailyPackPopup::TestHasten() { Daily().Hasten(6000); }

}  // namespace ZD
