/*
 * Shows a line of text until it is hidden, replaced or timed out.
 */
#include "game/pvp/ui_text_alert.h"

#include "engine/ui/label.h"

namespace ZD {

static const engine::Registered<UITextAlert> registered;

void UITextAlert::Fields(engine::FieldList& f) { f.Required("_txtContent", _txtContent); }

void UITextAlert::Show(const std::string& text, float timeout, engine::Reply<> timeoutAction) {
  _txtContent->SetText(text);
  isShow = true;
  // Comes before the early return, or the old timer would hide a new line that has no time-out.
  timeOutDisposable.Stop();
  object.SetActive(true);
  if (timeout <= 0) return;
  auto timeOut = [this, timeoutAction] {
    Hide();
    timeoutAction();
  };
  timeOutDisposable = engine::After(timeout, {this, timeOut});
}

void UITextAlert::Hide() {
  object.SetActive(false);
  isShow = false;
  timeOutDisposable.Stop();
}

}  // namespace ZD
