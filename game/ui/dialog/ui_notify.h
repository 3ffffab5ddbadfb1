// The window behind notices.h: a plain notice, a question, or a failed request with the offer to try again.
#pragma once

#include <string_view>

#include "game/ui/dialog/notices.h"
#include "game/ui/ui_base.h"

namespace engine {
class Label;
}

namespace ZD {

class UINotify : public UIBase {
 public:
  void Show(std::string_view message, std::string_view title, Action actionOK, Action actionClose);
  void ShowNotify(std::string_view message);
  void ShowNotify(std::string_view messageKey, std::string_view titleKey);
  void ShowNotifyRequestFall(std::string_view message, Action actionRetry, Action actionCancel);

  void SetMessage(std::string_view text);
  void SetLabelOK(std::string_view text);
  void SetLabelButtonCancel(std::string_view text);
  void ExitGame();
  bool IsRequestFalse = false;

  void Fields(engine::FieldList& f) override;

 private:
  void Fill(std::string_view message, std::string_view title, const char* okKey);  // without a key no such button
  void ShowPlain(std::string_view message, std::string_view title);
  void Answer(engine::Button& button, Action action);

  engine::Ref<engine::Label> labelDesc, labelTitle;
  engine::Ref<engine::Button> buttonOk, buttonCancel;
};

}  // namespace ZD
