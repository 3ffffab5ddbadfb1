// The menu of the home screen: the entries of EHomePlace::Menu, the language and the version.
#pragma once

#include "game/ui/ui_base.h"

namespace engine {
class Label;
}

namespace ZD {

class UIExpandMenuPopup : public UIBase {
 public:
  void Fields(engine::FieldList& f) override;
  void OnStarted() override;

 private:
  void LoadLanguage();
  void LoadVersion();

  engine::Ref<engine::Label> locLanguage, titleVersion;
};

}  // namespace ZD
