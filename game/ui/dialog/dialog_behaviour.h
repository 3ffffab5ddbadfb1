// The window behind GameManager::ShowDialog.
#pragma once

#include "game/core/message_dialog.h"
#include "game/ui/ui_base.h"

namespace engine {
class Label;
}

namespace ZD {

class DialogBehaviour : public UIBase {
 public:
  using Action = MessageDialog::Action;
  struct Choice {
    std::string_view text;
    TypeButtonPopup type;
  };

  void ShowDialog(std::string_view title, std::string_view text, Choice close, Action closeAction);
  void ShowDialog(std::string_view title, std::string_view text, Choice close, Action closeAction, Choice confirm,
                  Action confirmAction);
  void ClosePanel();
  static DialogBehaviour* Top();  // of those that are open; none without any

  void Show() override;
  void Hide() override;
  void Fields(engine::FieldList& f) override;
  void OnDisabled() override;

 private:
  void Confirm();
  void AddButton(Choice choice, void (DialogBehaviour::*run)());

  engine::Ref<engine::Label> txtTitle, txtContetnt;
  engine::Ref<engine::Object> buttons;  // hold a copy of the kit's button for each choice
  Action closeAction, confirmAction;
};

}  // namespace ZD
