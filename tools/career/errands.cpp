#include "tools/career/errands.h"

#include <functional>
#include <set>
#include <string>

#include "engine/core/world.h"
#include "engine/ui/button.h"
#include "engine/ui/driver.h"
#include "engine/ui/label.h"
#include "game/home/buttons/home_entry.h"
#include "game/services/test_services.h"
#include "game/ui/ui_manager.h"
#include "game/ui/widgets/price_button.h"
#include "game/ui/window.h"

namespace career {

using ZD::UIBase;

static constexpr int MOST_PRESSES = 150;  // in one window

static void Pass(double seconds) { engine::World::Current().Frames(static_cast<int>(seconds * 10), 0.1); }

// Until that window is the topmost, or none is open.
static void CloseDownTo(const engine::Ref<UIBase>& window) {
  engine::Driver player;
  for (int tries = 0; tries < 30; ++tries) {
    Pass(0.5);
    if (player.Shows("Ad/Safe")) {
      ZD::TestServices::WatchAd();
      continue;
    }
    if (player.Shows("Popup/Panel/Buy")) ZD::TestServices::CancelPurchase();
    const std::vector<UIBase*> open = ZD::UIManager::Current()->OpenPopups();
    if (open.empty() || open.back() == window.Get()) return;
    tries % 6 < 5 ? player.Back() : open.back()->Hide();
  }
}

void Settle() { CloseDownTo({}); }

static bool IsFree(const engine::Button& button) {
  if (!button.IsInteractable() || button.object.Path().ends_with("/Close")) return false;
  return !button.object.Get<ZD::PriceButton>() || button.GetLabel().Text() == engine::Translate("btn_price_free");
}

// Whatever says "Claim", else one that has not been tried.
static engine::Button* NextButton(const UIBase& window, std::set<std::string>& pressed) {
  std::vector<engine::Button*> buttons;
  window.object.Collect(buttons);
  std::erase_if(buttons, [](const engine::Button* button) { return !IsFree(*button); });
  for (engine::Button* button : buttons)
    if (const auto* label = button->object.GetInChildren<engine::Label>())
      if (label->Text() == engine::Translate("btn_kit_claim")) return button;
  for (engine::Button* button : buttons)
    if (pressed.insert(button->object.Path() + engine::Format("{0}", button->transform.Position().y)).second)
      return button;
  return nullptr;
}

static void Visit(void (*open)(), const std::function<bool()>& isWaiting) {
  std::set<std::string> pressed;
  engine::Ref<UIBase> window;
  for (int presses = 0; presses < MOST_PRESSES && isWaiting(); ++presses) {
    if (!window || window->CurrentState() != UIBase::States::Opened) {
      Settle();
      open();
      Pass(1);
      const std::vector<UIBase*> windows = ZD::UIManager::Current()->OpenPopups();
      if (windows.empty()) break;
      window = windows.back();
    }
    engine::Button* button = NextButton(*window, pressed);
    if (!button) break;
    button->Click();
    CloseDownTo(window);
  }
  Settle();
}

void RunErrands() {
  using enum ZD::EHomePlace;
  Settle();
  for (ZD::EHomePlace place : {Activities, Header, Offers, Menu})
    for (const ZD::HomeEntry* entry : ZD::HomeEntry::At(place))
      if (entry->open && entry->IsWaiting()) Visit(entry->open, [entry] { return entry->IsWaiting(); });
  Visit(ZD::WindowType::Find("UIZoneProgressReward")->opener, [] { return true; });
}

}  // namespace career
