// The window behind OpenSubmitForm: one line of text, which can't be sent while it is blank.
#pragma once

#include <string>
#include <string_view>

#include "game/ui/dialog/notices.h"
#include "game/ui/ui_base.h"

namespace engine {
class Label;
class TextInput;
}  // namespace engine

namespace ZD {

class UITextField : public UIBase {
 public:
  using Submit = std::function<void(const std::string&)>;

  void Show(std::string_view message, std::string_view title, std::string_view txtSubmit, Submit actionSubmit,
            Action actionClose);
  void ClearForm();

  void Fields(engine::FieldList& f) override;

 private:
  void OnValueChange();
  void Send();

  engine::Ref<engine::Label> labelDesc, labelTitle;
  engine::Ref<engine::Button> buttonSubmit;
  engine::Ref<engine::TextInput> inputCode;
  Submit submit;
};

}  // namespace ZD
