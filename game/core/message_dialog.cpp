/*
 * Shows each message in a new copy of the dialog's template, so several can lie over each other,
 * and closes the topmost on request.
 */
#include "game/core/message_dialog.h"

#include "engine/core/world.h"
#include "engine/language/language.h"
#include "game/ui/dialog/dialog_behaviour.h"

namespace ZD {

// Gives null when the world has no such template. The callers then show nothing, and neither of
// their actions is ever called.
static DialogBehaviour* MakeDialog() {
  engine::World& world = engine::World::Current();
  const engine::Object* original = world.Template("DialogBehaviour");
  return original ? world.Copy(*original).Get<DialogBehaviour>() : nullptr;
}

void MessageDialog::ShowDialog(std::string_view title, std::string_view text, TypeButtonPopup type,
                               Action closeAction) {
  if (DialogBehaviour* dialog = MakeDialog())
    dialog->ShowDialog(title, text, {engine::Translate("btn_ok"), type}, std::move(closeAction));
}

// The order turns round here: callers name the agreeing action first, but the dialog takes the
// left button with the closing action first, then the right one with the confirming action. An
// empty text means the translated default.
void MessageDialog::ShowDialog(std::string_view title, std::string_view text, Action confirmAction, Action closeAction,
                               std::string_view textLeft, std::string_view textRight, TypeButtonPopup left,
                               TypeButtonPopup right) {
  if (DialogBehaviour* dialog = MakeDialog())
    dialog->ShowDialog(title, text, {textLeft.empty() ? engine::Translate("btn_no") : textLeft, left},
                       std::move(closeAction), {textRight.empty() ? engine::Translate("btn_yes") : textRight, right},
                       std::move(confirmAction));
}

bool MessageDialog::HideDialog() {
  DialogBehaviour* dialog = DialogBehaviour::Top();
  if (dialog) dialog->ClosePanel();
  return dialog;
}

}  // namespace ZD
