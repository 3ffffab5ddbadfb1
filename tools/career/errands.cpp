/*
 * Plays through the home screen as a person would, with presses on its real controls. RunErrands
 * picks the places, Visit opens one and works through its windows, PressNext chooses a control,
 * and TopWindow deals with videos and purchases in between. Game time passes only through Pass, so
 * each press is followed by a wait before the next look. Settle brings the screen back to no open
 * window, before and after a visit.
 */
#include "tools/career/errands.h"

#include <algorithm>
#include <functional>
#include <map>
#include <string>

#include "engine/core/world.h"
#include "engine/ui/button.h"
#include "engine/ui/driver.h"
#include "engine/ui/label.h"
#include "engine/ui/toggle.h"
#include "game/services/test_services.h"
#include "game/ui/home/home_entry.h"
#include "game/ui/ui_manager.h"
#include "game/ui/widgets/notify_dot.h"
#include "game/ui/widgets/price_button.h"
#include "game/ui/window.h"

namespace career {

using ZD::UIBase;

// Both limits guard against controls that stay inviting however often they are pressed. The second
// is per control and visit, so one of them can't use up all the presses.
static constexpr int MOST_PRESSES = 150, MOST_OF_ONE = 12;  // behind one of home's buttons

// In frames of a tenth of a second: half a second is five.
static void Pass(double seconds) { engine::World::Current().Frames(static_cast<int>(seconds * 10), 0.1); }

// Once a video or a purchase that has been asked for is over.
static UIBase* TopWindow() {
  // Videos are watched to the end, as they cost nothing, while a purchase is called off. Only then
  // is the list of windows read, since either may have changed it. Null means that nothing is
  // open.
  engine::Driver player;
  for (; player.Shows("Ad/Safe"); Pass(0.5)) ZD::TestServices::WatchAd();
  if (player.Shows("Popup/Panel/Buy")) ZD::TestServices::CancelPurchase();
  const std::vector<UIBase*> open = ZD::UIManager::Current()->OpenPopups();
  return open.empty() ? nullptr : open.back();
}

void Settle() {
  // Waits first, so that a window about to open is seen too. After thirty tries it returns even if
  // something is still open.
  for (int tries = 0; tries < 30; ++tries) {
    Pass(0.5);
    UIBase* window = TopWindow();
    if (!window) return;
    // Five times it goes back as a player would; the sixth hides the window directly, for one that
    // doesn't close that way.
    tries % 6 < 5 ? engine::Driver().Back() : window->Hide();
  }
}

// The dot's object may exist without being shown: whether its first child is active tells that
// something waits.
static bool HasDot(const engine::Component& control) {
  const auto* dot = control.object.GetInChildren<ZD::NotifyDot>();
  return dot && dot->object.Children().front()->IsActive();
}

// A button with a price counts only while its label is the word for free. After that, either its
// name is among the gifts or it has a dot.
static bool IsInviting(const engine::Button& button) {
  static constexpr std::string_view GIFTS[] = {"Claim", "ClaimAll", "ForVideo", "Spin", "Watch"};
  if (!button.IsInteractable()) return false;
  if (button.object.Get<ZD::PriceButton>() && button.GetLabel().Text() != engine::Translate("btn_price_free"))
    return false;
  return std::ranges::count(GIFTS, button.object.Name()) > 0 || HasDot(button);
}

// A button, or a tab with a dot.
static bool PressNext(const UIBase& window, std::map<std::string, int>& pressed) {
  // Asking already counts as a press, so it must be the last condition: put earlier, it would use
  // up the count of controls that aren't pressed. The path as key keeps the count when a window is
  // closed and opened again.
  auto isLeft = [&](const engine::Component* control) { return pressed[control->object.Path()]++ < MOST_OF_ONE; };
  std::vector<engine::Button*> buttons;
  window.object.Collect(buttons);
  for (engine::Button* button : buttons)
    if (IsInviting(*button) && isLeft(button)) return button->Click(), true;
  std::vector<engine::Toggle*> tabs;
  window.object.Collect(tabs);
  // A tab that is on already shows its page, whose buttons were looked through above.
  for (engine::Toggle* tab : tabs)
    if (!tab->IsOn() && HasDot(*tab) && isLeft(tab)) return tab->OnTap({}), true;
  return false;
}

// Behind a window may be others: it presses in the topmost, and closes it when nothing is left there.
static void Visit(const std::function<void()>& open) {
  // One count for the whole visit, shared by all windows that open during it.
  std::map<std::string, int> pressed;
  Settle();
  open();
  Pass(1);
  for (int presses = 0; presses < MOST_PRESSES; ++presses) {
    const UIBase* window = TopWindow();
    if (!window) return;
    // Going back uncovers the window below, which the next round looks at; the visit ends when
    // none is left.
    if (!PressNext(*window, pressed)) engine::Driver().Back();
    Pass(0.5);
  }
  Settle();
}

// Some of home's buttons know by themselves where they lead.
static void Open(const ZD::HomeEntry& entry) {
  // The entry's own action comes first; otherwise the button is looked for by name, and nothing
  // happens if it isn't on the screen.
  if (entry.open) return entry.open();
  if (const engine::Object* button = engine::World::Current().FindObject(entry.name))
    button->GetInChildren<engine::Button>()->Click();
}

void RunErrands() {
  using enum ZD::EHomePlace;
  Settle();
  for (ZD::EHomePlace place : {Activities, Header, Offers, Menu})
    for (const ZD::HomeEntry* entry : ZD::HomeEntry::At(place))
      if (entry->IsWaiting()) Visit([entry] { Open(*entry); });
  // These two are opened whether or not anything waits there.
  for (const char* window : {"UIZoneProgressReward", "UIAdsRewardPopUp"}) Visit(ZD::WindowType::Find(window)->opener);
}

}  // namespace career
