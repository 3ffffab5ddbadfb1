/*
 * Runs the home screen's own part of the window manager: what starts when it opens, the reward
 * window for new levels, and the switches that show, lock or free the screen. OnCreated sets
 * Instance, through which others such as the tutorial reach it. OnStarted begins the music and the
 * checks and listens for level-ups.
 */
#include "game/home/ui_home_manager.h"

#include "engine/time/format.h"
#include "engine/ui/group.h"
#include "game/core/sound/sound_manager.h"
#include "game/data/config/game_config_manager.h"
#include "game/events/season/event_generaity_context.h"
#include "game/home/main_bottom_bar.h"
#include "game/home/main_ui.h"
#include "game/online/mail/mail_controller.h"
#include "game/online/pembrin_io.h"
#include "game/profile/messages.h"
#include "game/ui/common/ui_level_up.h"

namespace ZD {

static const engine::Registered<UIHomeManager> registered;

void UIHomeManager::Fields(engine::FieldList& f) {
  UIManager::Fields(f);
  f("canvasLockTouch", canvasLockTouch)("canvasGroup", canvasGroup);
}

void UIHomeManager::OnCreated() {
  UIManager::OnCreated();
  Instance = this;
}

void UIHomeManager::OnStarted() {
  UIManager::OnStarted();
  SoundManager::PlayMusicHome();
  Messages::LevelUp.Listen(this, &UIHomeManager::PlayerLevelUp);
  PembrinIO::CheckForceUpdate();
  MailController::Current().GetMailQuietly();
  Season().CheckInitUIManager();
}

// The profile tells "LEVEL_UP_2" after two levels at once.
void UIHomeManager::PlayerLevelUp(const std::string& gained) {
  // Takes what follows the last underscore: "LEVEL_UP_2" gives 2, and so twice the cash and gas of
  // one level. Text that isn't a number gives 0 and opens no window.
  const auto levels = static_cast<int>(engine::ParseInt(gained.substr(gained.rfind('_') + 1)).value_or(0));
  if (levels <= 0) return;
  ShowUILevelUp(levels * GameConfigManager::CASH_RECEIVE_NEW_LEVEL(),
                levels * GameConfigManager::GAS_RECEIVE_NEW_LEVEL);
}

void UIHomeManager::ShowUI(bool isShow) {
  std::vector<engine::Group*> parts;  // a lifted one doesn't fade with what it stands in
  canvasGroup->object.Collect(parts);
  // Parts that aren't lifted keep their own alpha, as they fade with canvasGroup.
  for (engine::Group* part : parts)
    if (part == canvasGroup.Get() || part->lifted) part->alpha = isShow ? 1 : 0;
  // Goes along with the alpha, so that a hidden screen doesn't take touches.
  canvasGroup->interactable = canvasGroup->takesTouches = isShow;
}

bool UIHomeManager::IsUIShown() const { return canvasGroup->alpha > 0; }

void UIHomeManager::ActiveSrollMain(bool isActive) { MainUI::Instance->BottomBar().AllowSwiping(isActive); }

void UIHomeManager::ActiveLockTouch(bool isActive) { canvasLockTouch->SetActive(isActive); }

}  // namespace ZD
