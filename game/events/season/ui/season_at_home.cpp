// How the season meets the player at home: the decorated yard, two buttons, and the exchange that opens by itself.
#include "engine/anim/animator.h"
#include "engine/language/language.h"
#include "engine/ui/image.h"
#include "engine/ui/label.h"
#include "game/core/clock/timer_system.h"
#include "game/core/scene_switch.h"
#include "game/data/config/start_options.h"
#include "game/events/season/event_generaity_context.h"
#include "game/events/season/messages.h"
#include "game/events/season/ui/event_window.h"
#include "game/events/season/ui/season_windows.h"
#include "game/home/main_ui.h"
#include "game/online/context.h"
#include "game/ui/home/arrival.h"
#include "game/ui/home/home_entry.h"
#include "game/ui/home/icon_notify.h"
#include "game/ui/openers.h"
#include "game/ui/toast/toast_manager.h"
#include "game/ui/ui_manager.h"

namespace ZD {
namespace {

// A plain function, so that it can be handed to the home entries as isShown. Yard, buttons and
// entries thus follow one and the same test.
bool IsExchangeOpen() { return Season().IsExchangeOpen(); }

// --- The yard

class HomeEventUI : public engine::Component {
 public:
  void Fields(engine::FieldList& f) override {
    f("decor", decor)("leftBar", leftBar)("rightBar", rightBar)("bgEventDecor1", bgEventDecor1);
    f("bgEventDecor2", bgEventDecor2)("btnPvpBg", btnPvpBg)("btnPlayBg", btnPlayBg);
  }
  void OnCreated() override {
    TimerSystem::Instance->OnChangeValueTimer.Add(this, &HomeEventUI::Follow);
    Messages::EVENT_LOAD_DATA_SUCCESS.Listen(this, &HomeEventUI::Follow);
    Follow();
  }

 private:
  void Follow() {
    // Null stands for a closed exchange, so one pointer tells both whether to decorate and with
    // which edition.
    const ItemConfigData* edition = IsExchangeOpen() ? &GetDataEventGenerality().itemConfig : nullptr;
    // Runs on each tick but dresses the yard only when the pointer changes. When the exchange
    // opens, null becomes an edition and the pictures are set; the following ticks find the same
    // address and do nothing; when it closes, the pointer returns to null and the decoration is
    // hidden.
    if (edition != std::exchange(shown, edition)) InitDecor(edition);
  }

  void InitDecor(const ItemConfigData* edition) {
    decor->SetActive(edition);
    // Hiding the parent is enough when there is no edition, and there would be nothing to read the
    // pictures from.
    if (!edition) return;
    ShowOrHide(*leftBar, edition->leftBar);
    ShowOrHide(*rightBar, edition->rightBar);
    // The bars' animators run only in editions that ask for it; in others the bars stand still.
    for (const auto& bar : {leftBar, rightBar})
      bar->object.Need<engine::Animator>().SetEnabled(edition->CheckAnimation);
    ShowOrHide(*bgEventDecor1, edition->bgDecor1);
    ShowOrHide(*bgEventDecor2, edition->bgDecor2);
    ShowOrHide(*btnPvpBg, edition->bgBtnHome);
    ShowOrHide(*btnPlayBg, edition->bgBtnHome);
  }

  const ItemConfigData* shown = nullptr;
  engine::Ref<engine::Object> decor;  // all of it, with the falling petals
  engine::Ref<engine::Image> leftBar, rightBar, bgEventDecor1, bgEventDecor2, btnPvpBg, btnPlayBg;
};

// --- Buttons

struct NotifyEventExchange : IconNotify<NotifyEventExchange> {
  // True when a login reward, a quest or an exchange row can be taken. With the exchange closed
  // nothing counts as waiting, whatever is left unclaimed. The home entry uses this same function,
  // so both dots agree.
  static bool IsWaiting() {
    const EventGeneraityContext& season = Season();
    return season.IsExchangeOpen() &&
           (season.login.CanClaimAny() || season.quests.CanClaimQuest() || season.ledger.CanExchangeItem());
  }
};

class ButtonEventMainUI : public engine::Component {
 public:
  void Fields(engine::FieldList& f) override {
    f("titleCooldown", titleCooldown)("txtNameEvent", txtNameEvent)("PackCheck", PackCheck)("IconButton", IconButton);
    f("ShowUIExChangeRewards", &ButtonEventMainUI::ShowUIExChangeRewards);
    f("OpenEventPack", &ButtonEventMainUI::OpenEventPack);
  }
  void OnCreated() override { TimerSystem::Instance->OnChangeValueTimer.Add(this, &ButtonEventMainUI::Refresh); }
  // Fills the button as soon as it appears; otherwise it would keep old text until the next tick.
  void OnEnabled() override { Refresh(); }

 private:
  void Refresh() {
    // The configuration is read only while the exchange is open. After that the button keeps its
    // last look, and the home entries use the same test to decide whether they are shown.
    if (!IsExchangeOpen()) return;
    const ItemConfigData& edition = GetDataEventGenerality().itemConfig;
    IconButton->picture = PackCheck ? edition.IconButtonPack : edition.IconButtonEvent;
    // The name label is optional in the layout, unlike the icon and the countdown, which are used
    // without a test.
    if (txtNameEvent) txtNameEvent->SetKey(edition.NameEventKey);
    // Counts down to the end of the event while it runs, and afterwards to the end of the
    // exchange.
    titleCooldown->SetText(Season().IsOpen() ? Season().ConverTimeEvent() : Season().ConverTimeExchangeRewards());
  }

  void ShowUIExChangeRewards() {
    // The exchange opens from the callback of LoginServer, not directly on the press. The shop
    // below needs no such step and opens at once.
    Context::LoginServer({this, [] { ShowUIExchangeRewardsEvent(); }});
  }
  void OpenEventPack() { ShowUIPackIAPEvent(); }

  bool PackCheck = false;  // it is the shop's
  engine::Ref<engine::Label> titleCooldown, txtNameEvent;
  engine::Ref<engine::Image> IconButton;
};

class ButtonUnlockVehicleEventGenerality : public engine::Component {
 public:
  void Fields(engine::FieldList& f) override { f("ShowEvent", &ButtonUnlockVehicleEventGenerality::ShowEvent); }

 private:
  void ShowEvent() {
    IsExchangeOpen() ? GoToExchange() : ToastManager::ShowMessageMiddle(engine::Translate("lb_not_event_join"));
  }
};

const engine::Registered<HomeEventUI> registeredYard;
const engine::Registered<NotifyEventExchange> registeredDot;
const engine::Registered<ButtonEventMainUI> registeredButton;
const engine::Registered<ButtonUnlockVehicleEventGenerality> registeredVehicle;

// Both entries are shown under the same condition, but only this one has isWaiting, since what can
// be claimed lies behind this button and not in the shop.
const HomeEntry event{{.name = "SeasonEvent",
                       .place = EHomePlace::Header,
                       .order = 10,
                       .isShown = IsExchangeOpen,
                       .isWaiting = NotifyEventExchange::IsWaiting,
                       .look = "Events/Season/HomeButton"}};
const HomeEntry shop{{.name = "SeasonShop",
                      .place = EHomePlace::Offers,
                      .order = 25,
                      .isShown = IsExchangeOpen,
                      .look = "Events/Season/ShopButton"}};

// --- Arrival

// The home screen asks before its windows can open, and before a guided step has begun.
engine::Routine ShowPopupSaleEvent() {
  // The conditions are checked after both waits, because the season, the tutorial or the purchases
  // may have changed in the meantime.
  co_await engine::Until([] { return UIManager::IsAtHome(); });
  co_await engine::Seconds(0.1);
  EventGeneraityContext& season = Season();
  if (!season.checkIAP || !season.IsExchangeOpen() || Openers::IsShowTutorials() || season.shop.BoughtAllIAP())
    co_return;
  // The flag is raised only after the other conditions have passed, so an attempt stopped by a
  // tutorial does not use up the single showing. From then on the old value is true and the
  // routine ends here.
  if (std::exchange(season.ShowFirstPopup, true)) co_return;
  // When restoreIAP fires, the popup is hidden again. The window may fail to open, hence the test
  // for null.
  if (UIBase* popup = ShowUIExchangeRewardsEvent()) season.restoreIAP.Add(popup, &UIBase::Hide);
}

engine::Routine Reopen() {
  if (IsExchangeOpen()) ShowUIExchangeRewardsEvent();
  // Lets one frame pass after the window is opened before the routine ends. It is also what makes
  // this function a coroutine.
  co_await engine::NextFrame();
}

const HomeStep load{EHomeStep::LoadSeasonalEvent, [] { Season().LoadData(); }};
// The routine is started on MainUI and not awaited, so this step returns at once. Waiting in here
// for the player to be at home would hold up the very steps that lead there.
const HomeStep greet{EHomeStep::ShowPopupSaleEvent, [] {
                       if (StartOptions::Current().teaches) MainUI::Instance->Run(ShowPopupSaleEvent());
                     }};
const HomeReturn afterBoss{EUIReturnHome::EventBossSelect, Reopen};

}  // namespace
}  // namespace ZD
