/*
 * Runs the button that swaps between vehicle and captain, with a limited number of uses and a
 * pause between them. The fill of the cooldown image is also the lock: a press counts when it has
 * run down to 0 and uses are left. A press changes the mode in GameManager, refreshes the icons
 * and then tells the others by a message.
 */
#include "game/vehicle/switch_tank_human_controller.h"

#include "engine/store/store.h"
#include "engine/time/timer.h"
#include "engine/time/tween.h"
#include "engine/ui/image.h"
#include "engine/ui/label.h"
#include "game/core/game_manager.h"
#include "game/data/config/game_config_manager.h"

namespace ZD {

static const engine::Registered<SwitchTankHumanController> registered;
static constexpr const char* FIRST_USE = "FIRST_USE_SWITCH_CAPTAIN";
static constexpr float HINT_SECONDS = 8;

void SwitchTankHumanController::Fields(engine::FieldList& f) {
  f("imgFillCooldown", imgFillCooldown)("handHint", handHint)("iconTank", iconTank)("iconHuman", iconHuman);
  f.Required("objButton", objButton).Required("lbValueCount", lbValueCount);
  f("Select", &SwitchTankHumanController::Select);
}

void SwitchTankHumanController::Init() {
  imgFillCooldown->fill = 0;
  count = GameConfigManager::TIME_COUNT_SWITCH_TANK;
  ShowCount(count);
  ShowMode();
  // InitTutorial has to come after this, or the button would be hidden again.
  objButton->SetActive(!IsMode(EModeGamePlay::TUTORIAL));
}

void SwitchTankHumanController::InitTutorial() {
  objButton->SetActive(true);
  ShowMode();
}

void SwitchTankHumanController::ShowCount(int shown) {
  lbValueCount->SetText(std::to_string(shown) + "/" + std::to_string(GameConfigManager::TIME_COUNT_SWITCH_TANK));
}

void SwitchTankHumanController::ShowMode() {
  // The flag is in the store, so the hint stays away in later battles too once the button has been
  // used.
  handHint->SetActive(!engine::Store::Current().GetBool(FIRST_USE));
  engine::After(HINT_SECONDS, {this, [this] { handHint->SetActive(false); }});
  iconTank->SetActive(!GameManager::IsHumanSelect());
  iconHuman->SetActive(GameManager::IsHumanSelect());
}

void SwitchTankHumanController::Select() {
  // The fill is above 0 for as long as the tween below is running.
  if (imgFillCooldown->fill > 0 || count == 0) return;
  --count;
  ShowCount(GameConfigManager::TIME_COUNT_SWITCH_TANK - count);
  engine::Store::Current().Set(FIRST_USE, true);
  GameManager::SetHumanSelect(!GameManager::IsHumanSelect());
  // Reads both the flag and the mode, so it follows their change: the hint goes and the icons
  // swap.
  ShowMode();
  imgFillCooldown->fill = 1;
  engine::FillTo(*imgFillCooldown, 0, GameConfigManager::TIME_COUNT_DOWN_SWITCH_TANK).Ease(engine::EEase::Linear);
  // Sent last, so that receivers find the new mode already set.
  Messages::CHANGE_HUMAN_TANK.Send();
}

}  // namespace ZD
