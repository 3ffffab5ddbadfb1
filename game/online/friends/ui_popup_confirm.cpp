/*
 * Fills a two-button question and keeps one action per button until a click arrives; both clicks
 * end in Answer, which runs the action and then hides the popup.
 */
#include "game/online/friends/ui_popup_confirm.h"

#include "engine/ui/label.h"
#include "game/ui/window.h"

namespace ZD {

static void Sample() {
  Open<UIPopupConfirm>(engine::Translate("title_notify"), engine::Translate("desc_delete_all"), nullptr);
}
static const RegisteredWindow<UIPopupConfirm> registered{"UI/Popup Confirm", {.sample = Sample}};

void UIPopupConfirm::Fields(engine::FieldList& f) {
  UIBase::Fields(f);
  f("labelTitle", labelTitle)("labelDesc", labelDesc);
  f("AcceptClick", &UIPopupConfirm::AcceptClick)("ExitClick", &UIPopupConfirm::ExitClick);
}

void UIPopupConfirm::Show(std::string_view title, std::string_view text, Action accept, Action exit) {
  labelTitle->SetMarkup(title);
  labelDesc->SetMarkup(text);
  ActionEventOK = std::move(accept);
  ActionEventCancel = std::move(exit);
  UIBase::Show();
}

void UIPopupConfirm::Answer(const Action& action) {
  // Calling an empty std::function throws, so a button without an action, such as Cancel by
  // default, only closes.
  if (action) action();
  Hide();
}

}  // namespace ZD
