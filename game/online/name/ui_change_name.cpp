/*
 * Drives the window in which the player types a new name. A click is tested against the cash, the
 * rules for names and the network, in that order, and the first that fails ends it with its own
 * message. Otherwise the controller sends the request, and when the server agrees the window
 * closes and whatever waited for the name goes on.
 */
#include "game/online/name/ui_change_name.h"

#include "engine/ui/label.h"
#include "engine/ui/text_input.h"
#include "game/core/game_manager.h"
#include "game/online/context.h"
#include "game/online/name/change_name_controller.h"
#include "game/profile/player.h"
#include "game/profile/user_info.h"
#include "game/ui/dialog/notices.h"
#include "game/ui/toast/toast_manager.h"
#include "game/ui/widgets/price_button.h"
#include "game/ui/window.h"

namespace ZD {

static const RegisteredWindow<UIChangeName> registered{"UI/Avatar/UIChangeName"};

void UIChangeName::Fields(engine::FieldList& f) {
  UIBase::Fields(f);
  f("_ipfName", _ipfName)("price", price)("txtWarning", txtWarning)("ColorWarning", ColorWarning);
  f("cheatPanel", cheatPanel)("OnClickChange", &UIChangeName::OnClickChange)("AdminCheck", &UIChangeName::AdminCheck);
}

void UIChangeName::Show() {
  UIBase::Show();
  checkTest = false;
  goOn = {};
  cheatPanel->SetActive(GameManager::IsTesterVarlok());
  price->SetPrice(EMoney::Cash, ChangeNameController::Price());
}

void UIChangeName::ShowForceRename(engine::Reply<> next) {
  // Show() comes first because it empties goOn, and would throw away an action stored before it.
  Show();
  goOn = std::move(next);
  txtWarning->SetKey("lb_force_rename");
}

static bool CanPayOrOffer() {
  // While the player has no name yet the cash isn't looked at, so it can't hold up a first name.
  if (UserInfo::GetName().empty() || Player::Instance->Cash() >= ChangeNameController::Price()) return true;
  ShowPopupNotEnoughCurrency(true);
  return false;
}

void UIChangeName::OnClickChange() {
  if (!CanPayOrOffer()) return;
  const std::string name = _ipfName->Entry();
  const bool isFree = checkTest && GameManager::IsTesterVarlok();
  if (const char* rule = isFree ? nullptr : ChangeNameController::BrokenRule(name)) {
    txtWarning->SetKey(rule);
    txtWarning->color = ColorWarning;
  } else if (!Context::CheckNetwork()) {
    ToastManager::ShowKey("lb_check_network");
  } else {
    ChangeNameController::RequestChangeNameServer(name, {this, [this] {
                                                           Hide();
                                                           // goOn is emptied before it runs, so a second answer
                                                           // can't start the same action again.
                                                           std::exchange(goOn, {})();
                                                         }});
  }
}

}  // namespace ZD
