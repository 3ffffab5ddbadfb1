/*
 * Asks a question with a single button that runs the given action and then hides the dialog. Show
 * fills in the texts, the icon and the action before the window appears.
 */
#include "game/ui/dialog/confirm_dialog.h"

#include "engine/core/object.h"
#include "engine/ui/image.h"
#include "engine/ui/label.h"
#include "game/ui/rewards/reward_look.h"
#include "game/ui/window.h"

namespace ZD {

static void Sample() {
  Open<ConfirmDialog>("Unlock the next reward now?", "Unlock", nullptr, "120", Utils::Icon("cash"));
}
static const RegisteredWindow<ConfirmDialog> registered{"UI/ConfirmDialog", {.sample = Sample}};

void ConfirmDialog::Fields(engine::FieldList& f) {
  UIBase::Fields(f);
  f("labelDesc", labelDesc)("labelTitle", labelTitle)("labelConfrim", labelConfrim)("imgIconConfrim", imgIconConfrim);
  f("Confirm", &ConfirmDialog::Confirm);
}

void ConfirmDialog::Show(std::string_view message, std::string_view title, Action actionOK, std::string_view labelBtn,
                         engine::Asset<engine::Picture> spriteIcon) {
  labelTitle->SetText(title);
  labelDesc->SetMarkup(message);
  labelConfrim->SetText(labelBtn.empty() ? engine::Translate("btn_yes") : labelBtn);
  // Hides the icon when no picture was given. It has to be asked before the next line moves the
  // picture away.
  imgIconConfrim->object.SetActive(static_cast<bool>(spriteIcon));
  imgIconConfrim->picture = std::move(spriteIcon);
  action = std::move(actionOK);
  UIBase::Show();
}

void ConfirmDialog::Confirm() {
  // The action is taken out before it runs, so a second tap finds none.
  if (const Action once = std::exchange(action, nullptr)) once();
  Hide();
}

}  // namespace ZD
