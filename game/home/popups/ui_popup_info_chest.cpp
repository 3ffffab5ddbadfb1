/*
 * Shows the window that lists a chest's rewards, filling the row from its own packBoxChest field
 * before each opening.
 */
#include "game/home/popups/ui_popup_info_chest.h"

#include "game/ui/rewards/reward_row.h"
#include "game/ui/window.h"

namespace ZD {

static const RegisteredWindow<UIPopupInfoChest> registered{"UI/Captain/UI Info Box Open Chest"};

void UIPopupInfoChest::Fields(engine::FieldList& f) {
  UIBase::Fields(f);
  f("parentBoxRewards", parentBoxRewards)("packBoxChest", packBoxChest);
}

void UIPopupInfoChest::Show() {
  parentBoxRewards->Show(packBoxChest);
  UIBase::Show();
}

}  // namespace ZD
