// A question with "OK" and "Cancel". The back key runs neither action.
#pragma once

#include <functional>
#include <string_view>

#include "game/ui/ui_base.h"

namespace engine {
class Label;
}

namespace ZD {

class UIPopupConfirm : public UIBase {
 public:
  using Action = std::function<void()>;

  void Show(std::string_view title, std::string_view text, Action accept, Action exit = nullptr);
  void Fields(engine::FieldList& f) override;

 private:
  void AcceptClick() { Answer(ActionEventOK); }
  void ExitClick() { Answer(ActionEventCancel); }
  void Answer(const Action& action);

  engine::Ref<engine::Label> labelTitle, labelDesc;
  Action ActionEventOK, ActionEventCancel;
};

}  // namespace ZD
