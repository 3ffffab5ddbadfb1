#include "game/ui/dialog/ui_text_field.h"

#include "engine/language/upper_case.h"
#include "engine/ui/button.h"
#include "engine/ui/label.h"
#include "engine/ui/text_input.h"
#include "game/ui/window.h"

namespace ZD {

static void Sample() { OpenSubmitForm("Write the code from your letter here.", "Gift code", "Send", nullptr); }
static const RegisteredWindow<UITextField> registered{"UI/UI Popup Text Field", {.sample = Sample}};

void UITextField::Fields(engine::FieldList& f) {
  UIBase::Fields(f);
  f("labelDesc", labelDesc)("labelTitle", labelTitle)("buttonSubmit", buttonSubmit)("inputCode", inputCode);
  f("OnValueChange", &UITextField::OnValueChange)("Send", &UITextField::Send);
}

void UITextField::Show(std::string_view message, std::string_view title, std::string_view txtSubmit,
                       Submit actionSubmit, Action actionClose) {
  ClearForm();
  if (labelTitle) labelTitle->SetText(engine::CapitalsToRead(title));
  labelDesc->SetMarkup(message);
  buttonSubmit->SetText(txtSubmit);
  buttonSubmit->SetInteractable(false);
  submit = std::move(actionSubmit);
  if (actionClose && ButtonClose()) ButtonClose()->OnClick.Add(this, std::move(actionClose));
  UIBase::Show();
}

void UITextField::ClearForm() { inputCode->SetText(""); }

void UITextField::OnValueChange() { buttonSubmit->SetInteractable(!inputCode->Entry().empty()); }

void UITextField::Send() {
  if (submit) submit(inputCode->Entry());
  ClearForm();
  Hide();
}

}  // namespace ZD
