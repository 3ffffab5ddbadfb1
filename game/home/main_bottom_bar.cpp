/*
 * Keeps the tabs of the home screen: which one is chosen, which are locked, and which one a guided
 * step points at. A tap or a page change goes through TabSelected to SetTab, which moves the mark,
 * tells the listeners and then lets CheckTutorials decide whether a step is due. The locks are
 * worked out afresh whenever the bar is enabled, from the registered pages and the player's
 * progress. They also decide whether the pages may be swiped.
 */
#include "game/home/main_bottom_bar.h"

#include "engine/core/object.h"
#include "engine/time/tween.h"
#include "engine/ui/button.h"
#include "engine/ui/image.h"
#include "engine/ui/pages.h"
#include "engine/ui/rect.h"
#include "game/core/game_manager.h"
#include "game/data/config/game_config_manager.h"
#include "game/home/main_scroll_page.h"
#include "game/home/main_ui.h"
#include "game/home/tutorial/tutorial_controller.h"
#include "game/modes/campaign/map_controller.h"
#include "game/services/rate_controller.h"
#include "game/shop/starter_pack/pack_controller.h"
#include "game/ui/toast/toast_manager.h"
#include "game/ui/widgets/notify_dot.h"

namespace ZD {

static const engine::Registered<MainBottomBar> registered;

static bool IsThere(int page) { return PageType::At(page).path != nullptr; }

// Where the server wants pages to open one after another.
static bool IsAheadOfPlayer(int page) {
  // Zero turns the gradual opening off, so every page that exists is open from the start.
  if (GameConfigManager::AB_TEST_PROGRESS_UI() == 0) return false;
  const MapController& campaign = MapController::Current();
  if (page == HomePage::SHOP) return !campaign.IsCompleteLevel(1, 1, EModeCampaign::EASY);
  if (page == HomePage::EVENT) return !campaign.IsUnlockedBy(GameConfigManager::ZONE_UNLOCK_SURVIVAL);
  const TutorialController& guide = TutorialController::Current();
  // The two pages below wait for their guided steps, so with the tutorials done neither can stay
  // locked.
  if (guide.IsDoneAllTutorials) return false;
  if (page == HomePage::EQUIPMENT) return !guide.IsDoneStep(TutStep::EQUIP_EQUIPMENT);
  if (page == HomePage::TALENT) return !guide.IsDoneStep(TutStep::UPGRADE_TALENT);
  return false;
}

void MainBottomBar::Fields(engine::FieldList& f) {
  f("tabs", tabs)("selectedTabSprite", selectedTabSprite)("UIScroll", UIScroll);
  f("NormalTabWidth", NormalTabWidth)("SelectedTabWidth", SelectedTabWidth)("tabHeight", tabHeight);
  f("TabSelected", &MainBottomBar::TabSelected)("TellWhyLocked", &MainBottomBar::TellWhyLocked);
}

void MainBottomBar::OnCreated() {
  // Only pages that came with an isWaiting function get their dot watched. There must be a tab for
  // each page index, or at() throws.
  for (int i = 0; i < HomePage::COUNT; ++i)
    if (const auto isWaiting = PageType::At(i).isWaiting)
      tabs.at(i)->object.Child("Dot")->Need<NotifyDot>().Watch(isWaiting);
}

void MainBottomBar::OnEnabled() {
  // Starts from nothing each time, since the player may have opened pages while the bar was off.
  hasLockedPage = false;
  for (int i = 0; i < HomePage::COUNT; ++i) {
    Lock(i, !IsThere(i) || IsAheadOfPlayer(i));
    // A page that no feature has brought is locked too but doesn't stop the swiping; only an
    // existing page that the player hasn't reached does.
    hasLockedPage |= IsThere(i) && IsAheadOfPlayer(i);
  }
  AllowSwiping(true);
}

void MainBottomBar::AllowSwiping(bool isAllowed) { UIScroll->canSwipe = isAllowed && !hasLockedPage; }

// The cover takes the taps in the tab's place.
void MainBottomBar::Lock(int index, bool isLocked) {
  engine::Object& tab = tabs.at(index)->object;
  tab.Child("Lock")->SetActive(isLocked);
  tab.Child("Dot")->SetActive(!isLocked);
  tab.Child("Icon")->Need<engine::Image>().color.a = isLocked ? 0.35f : 1;
}

void MainBottomBar::TellWhyLocked(int index) {
  ToastManager::ShowKey(IsThere(index) ? "home_tab_locked" : "lb_coming_soon");
}

void MainBottomBar::TabSelected(int index) {
  // A page change that reports the tab already chosen ends here, so it raises no second event.
  // SetTab has no such check and runs again for the same tab.
  if (index != selectedIndex) SetTab(index);
}

void MainBottomBar::SetTab(int index) {
  if (index < 0 || index >= std::ssize(tabs)) return;
  // There is nothing to unmark the first time, while selectedIndex is still -1.
  if (selectedIndex >= 0) Mark(selectedIndex, false);
  selectedIndex = index;
  Mark(index, true);
  // Raised after selectedIndex is set, so a listener that calls TabSelected with the same index
  // changes nothing.
  m_OnSelectionPageChangedEvent.Raise(index);
  CheckTutorials();
}

// True while another window is about to come up over the home screen; the guided steps hold back
// for it.
static bool IsWindowDue() {
  return GameManager::Instance->GetUIReturn() != EUIReturnHome::None || PackController::Current().CheckCanShowPack() ||
         (RateController::Current().CanShowPopupRate() && GameConfigManager::CAN_OPEN_RATE_POPUP());
}

void MainBottomBar::CheckTutorials() {
  using namespace HomePage;
  // Indexed by the value of TutStep, so the order must match that enum. Steps beyond the end of
  // the list would get page 0.
  constexpr int PAGE_OF[TUTORIAL_STEPS] = {BATTLE, EQUIPMENT, TALENT, BATTLE, EQUIPMENT};
  TutorialController& guide = TutorialController::Current();
  if (guide.IsDoneAllTutorials) return;
  // Clears the last pointer before the check for a due window, so none is left standing under that
  // window.
  guide.HideTutorial();
  if (IsWindowDue()) return;
  for (int index = 0; index < TUTORIAL_STEPS; ++index) {
    const auto step = static_cast<TutStep>(index);
    if (!guide.IsActiveStep(step) || !IsThere(PAGE_OF[index])) continue;
    // If the equipment step is due while the player is on the battle page, LeadTo points at the
    // equipment tab. Once that tab is chosen, SetTab comes back here and the page itself takes
    // over.
    if (selectedIndex == PAGE_OF[index])
      MainUI::Instance->PageAt(selectedIndex).CheckTutorials();
    else
      LeadTo(step, PAGE_OF[index]);
    // A swipe could leave the page that the step points at. OnEnabled allows swiping again unless
    // a page is locked.
    if (guide.IsShowTutorials()) AllowSwiping(false);
  }
}

void MainBottomBar::LeadTo(TutStep step, int page) {
  TutorialController& guide = TutorialController::Current();
  // Asked again because others can call this directly; without the check, GetTranformTap would
  // unlock a tab for a step that isn't due.
  if (guide.IsActiveStep(step)) guide.RunTutorials(step, GetTranformTap(page));
}

void MainBottomBar::Mark(int index, bool isSelected) {
  constexpr float SECONDS = 0.15f, ICON_RISE = 26;
  engine::Rect& tab = *tabs[index];
  engine::Image& back = tab.object.Need<engine::Image>();
  back.picture = selectedTabSprite;
  // Each tab has the same picture behind it, and only its opacity tells the chosen one apart.
  back.color.a = isSelected ? 1 : 0;
  tab.object.Child("Text")->SetActive(isSelected);
  engine::SizeTo(tab, {isSelected ? SelectedTabWidth : NormalTabWidth, tabHeight}, SECONDS).InRealTime();
  engine::Rect& icon = tab.object.Child("Icon")->Need<engine::Rect>();
  engine::MoveTo(icon, {0, isSelected ? ICON_RISE : 0}, SECONDS).InRealTime();
  engine::ScaleTo(icon.transform, isSelected ? 1.15f : 1, SECONDS).InRealTime();
}

engine::Transform& MainBottomBar::GetTranformTap(int indexTab) {
  // Opens the tab even if the player's progress would still lock it; only a page that doesn't
  // exist stays locked. hasLockedPage is not touched, so swiping remains off until OnEnabled
  // counts again.
  Lock(indexTab, !IsThere(indexTab));
  return tabs[indexTab]->transform;
}

void MainBottomBar::ActiveText(int index) { tabs.at(index)->object.Child("Text")->SetActive(true); }

}  // namespace ZD
