#include "game/ui/dialog/ui_notify.h"

#include "engine/core/object.h"
#include "engine/language/upper_case.h"
#include "engine/ui/button.h"
#include "engine/ui/label.h"
#include "game/online/pembrin_io.h"
#include "game/ui/window.h"

namespace ZD {

using engine::Translate;

static const RegisteredWindow<UINotify> registered{"UI/UI Confirm Dialog", {.sample = OpenAlertDialog_MoreGas}};

void UINotify::Fields(engine::FieldList& f) {
  UIBase::Fields(f);
  f("labelDesc", labelDesc)("labelTitle", labelTitle)("buttonOk", buttonOk)("buttonCancel", buttonCancel);
  f("ExitGame", &UINotify::ExitGame);
}

void UINotify::SetMessage(std::string_view text) { labelDesc->SetMarkup(text); }
void UINotify::SetLabelOK(std::string_view text) { buttonOk->SetText(text); }
void UINotify::SetLabelButtonCancel(std::string_view text) { buttonCancel->SetText(text); }

void UINotify::Fill(std::string_view message, std::string_view title, const char* okKey) {
  buttonOk->OnClick.Clear();
  buttonCancel->OnClick.Clear();
  IsRequestFalse = false;
  if (labelTitle) labelTitle->SetText(engine::CapitalsToRead(title));
  SetMessage(message);
  buttonOk->object.SetActive(okKey != nullptr);
  if (okKey) SetLabelOK(Translate(okKey));
  SetLabelButtonCancel(Translate(okKey ? "btn_cancel" : "btn_ok"));
}

// A failed request's notice is out of the way first, so that the next failure can show its own.
void UINotify::Answer(engine::Button& button, Action action) {
  button.OnClick.Add(this, Action([this, action] {
                       if (IsRequestFalse) Hide();
                       if (action) action();
                       Hide();
                     }));
}

void UINotify::Show(std::string_view message, std::string_view title, Action actionOK, Action actionClose) {
  Fill(message, title, "btn_yes");
  Answer(*buttonOk, std::move(actionOK));
  Answer(*buttonCancel, std::move(actionClose));
  UIBase::Show();
}

void UINotify::ShowNotifyRequestFall(std::string_view message, Action actionRetry, Action actionCancel) {
  Show(message, Translate("notice_request_fall"), std::move(actionRetry), std::move(actionCancel));
  SetLabelOK(Translate("lb_retry"));
  IsRequestFalse = true;
}

void UINotify::ShowPlain(std::string_view message, std::string_view title) {
  Fill(message, title, nullptr);
  buttonCancel->OnClick.Add(this, Action([this] {
                              Hide();
                              object.Destroy();
                            }));
}

void UINotify::ShowNotify(std::string_view message) { ShowPlain(message, Translate("title_notify")); }

void UINotify::ShowNotify(std::string_view messageKey, std::string_view titleKey) {
  ShowPlain(Translate(messageKey), Translate(titleKey));
}

void UINotify::ExitGame() { PembrinIO::ExitGame(); }

}  // namespace ZD
