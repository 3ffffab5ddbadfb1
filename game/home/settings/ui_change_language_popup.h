// The languages of the game. The one that is chosen holds at once.
#pragma once

#include "game/ui/ui_base.h"

namespace engine {
class ToggleGroup;
}

namespace ZD {

class UIChangeLanguagePopup : public UIBase {
 public:
  void Show() override;
  void Fields(engine::FieldList& f) override;

 private:
  void OnToggled(bool isOn);

  engine::Ref<engine::ToggleGroup> lstToggles;  // each is named by its language's code
  engine::Ref<engine::Object> toggle;           // their template
};

const char* KeyOfCurrentLanguage();  // of the text that names it

}  // namespace ZD
