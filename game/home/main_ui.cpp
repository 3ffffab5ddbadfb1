/*
 * Builds the home screen and keeps the scroller, the bottom bar and the page that GameManager
 * remembers in step. Page changes from the opener, a tab or a swipe meet in BottomBarTabChanged,
 * and lastIndexPage tells a real change from an echo. OnStarted copies the pages, picks the
 * opening one, then either reopens the window that GetUIReturn asks for or greets the player. Both
 * paths run DisableCanvasFading, which lifts the curtain if it is down and then lets the counters
 * catch up.
 */
#include "game/home/main_ui.h"

#include "engine/ui/pages.h"
#include "game/core/clock/timer_system.h"
#include "game/core/game_manager.h"
#include "game/core/sound/sound_manager.h"
#include "game/data/config/remote_config.h"
#include "game/data/rewards/reward_type.h"
#include "game/home/main_bottom_bar.h"
#include "game/home/main_scroll_page.h"
#include "game/home/page_holder.h"
#include "game/home/ui_home_manager.h"
#include "game/ui/currency_button.h"
#include "game/ui/dialog/notices.h"
#include "game/ui/home/arrival.h"
#include "game/ui/openers.h"
#include "game/ui/rewards/earn_effect.h"

namespace ZD {

static const engine::Registered<MainUI> registered;
// Does nothing while there is no home screen to switch.
static const Binding binding{Openers::BottomBarTabChanged, [](int index) {
                               if (MainUI::Instance) MainUI::Instance->BottomBarTabChanged(index);
                             }};

void MainUI::Fields(engine::FieldList& f) {
  UIBase::Fields(f);
  f("mainScrollSnap", mainScrollSnap)("bottomBar", bottomBar)("holder", holder)("counters", counters);
}

void MainUI::OnCreated() {
  Instance = this;
  // The subscription below would miss a login that has already succeeded, so its work is done here
  // at once.
  if (TimerSystem::Instance->IsLoadDataTimeClientSuccess()) Instance_OnLoginSuccess();
  TimerSystem::Instance->OnLoginSuccess.Add(this, &MainUI::Instance_OnLoginSuccess);
  LoadEvent();
  Messages::EVENT_LOAD_CONFIG_SUCCESS.Listen(this, &MainUI::LoadEvent);
}

void MainUI::Instance_OnLoginSuccess() { Arrival::LoadAfterLogin(); }
void MainUI::LoadEvent() { Arrival::LoadEvents(); }

// After a scene change the curtain is still down: what opens on arrival opens behind it.
void MainUI::OnStarted() {
  GameManager& game = *GameManager::Instance;
  AddPages();
  // Needs the holders from AddPages: a remembered page that has none gives way to BATTLE.
  // isFirstTimeFocusPage is still true here, so the scroller jumps there without the swipe sound.
  BottomBarTabChanged(HolderOf(game.CurrentPageMainUI) ? game.CurrentPageMainUI : HomePage::BATTLE);
  isFirstTimeFocusPage = false;
  bottomBar->m_OnSelectionPageChangedEvent.Add(this, &MainUI::OnTabSelected);
  mainScrollSnap->OnChange.Add(this, &MainUI::OnSwiped);
  if (game.GetUIReturn() != EUIReturnHome::None) {
    Run(WaitForGoToPage(game.GetUIReturn()));
    return;
  }
  Run(DisableCanvasFading());
  Arrival::Greet(game.IsFading());
}

// --- Pages

void MainUI::AddPages() {
  for (int index = 0; index < HomePage::COUNT; ++index) {
    // Skipped pages leave no gap in mainPages, so a position in it can differ from the HomePage
    // index.
    if (!PageType::At(index).path) continue;
    mainPages.emplace_back(object.world.Copy(holder->object, &mainScrollSnap->object).Need<PageHolder>());
    mainPages.back()->Hold(index);
  }
}

PageHolder* MainUI::HolderOf(int index) const {
  for (const auto& page : mainPages)
    if (page->Index() == index) return page.Get();
  return nullptr;
}

void MainUI::BottomBarTabChanged(int index) {
  PageHolder* page = HolderOf(index);
  if (!page) return OpenUIComingSoon();
  // Choosing the page already in front must hide nothing, or the loop below would show and hide
  // the same holder.
  PageHolder* left = index == lastIndexPage ? nullptr : HolderOf(lastIndexPage);
  // Set before the scroller and the bar are moved, so that OnTabSelected recognises their reports
  // as the current page and drops them.
  GameManager::Instance->CurrentPageMainUI = lastIndexPage = index;
  if (isFirstTimeFocusPage) {
    mainScrollSnap->JumpTo(page->object.SiblingIndex());
  } else {
    SoundManager::PlaySoundFx(SoundData::sound_Swipe);
    mainScrollSnap->GoTo(page->object.SiblingIndex());
  }
  for (const auto& each : mainPages) {
    if (each.Get() == page) page->Show();
    if (each.Get() == left) left->Hide();
  }
  bottomBar->OnPageChanged(index);
}

// Bar and scroller also report changes that were made from here.
void MainUI::OnTabSelected(int index) {
  if (index != lastIndexPage) BottomBarTabChanged(index);
}
// The place counts holders, not HomePage values: if only page 1 had no path, place 1 would hold
// page 2.
void MainUI::OnSwiped(int place) { OnTabSelected(mainPages.at(place)->Index()); }

MainBottomBar& MainUI::BottomBar() const { return *bottomBar; }
MainScrollPage& MainUI::PageAt(int index) const { return *HolderOf(index)->object.GetInChildren<MainScrollPage>(true); }

// --- Arrival

engine::Routine MainUI::WaitForGoToPage(EUIReturnHome returnHome) {
  co_await engine::NextFrame();
  // Awaited before the curtain is lifted, so that the window is already there when home comes into
  // view.
  co_await Arrival::Reopen(returnHome);
  Run(DisableCanvasFading());
  GameManager::Instance->UpdatePageGameReturn(EUIReturnHome::None);
  Arrival::AfterReturn();
}

engine::Routine MainUI::DisableCanvasFading() {
  if (!GameManager::Instance->IsFading()) co_return;
  co_await engine::Seconds(0.5);
  GameManager::Instance->ShowFading(false, [](UIFadingScene&) { GameManager::Instance->HideFading(); });
  co_await engine::Seconds(0.4);
  for (const auto& counter : counters) CountIn(*counter);
}

// What a battle paid flies from the middle of the screen, where the vehicle stands, unless the map covers the counters
// or a window the vehicle: it would seem to pay.
void MainUI::CountIn(CurrencyButton& counter) {
  const UIHomeManager& home = *UIHomeManager::Instance;
  if (counter.Missing() <= 0 || !home.IsUIShown() || !home.OpenPopups().empty()) return counter.CatchUp();
  const bool isCash = counter.currency == ERewardType::Cash;
  SoundManager::PlaySoundFx(isCash ? SoundData::sound_GetCash : SoundData::sound_GetCoin);
  // The effect may outlast the counter, so the callback keeps a Ref and tests it before use.
  auto count = [counter = engine::Ref(&counter)] {
    if (counter) counter->CatchUp();
  };
  UIManager::Current()->earnEffect->ShowEffectEarnCurrency(transform.Position(), counter.currency, count);
}

}  // namespace ZD
