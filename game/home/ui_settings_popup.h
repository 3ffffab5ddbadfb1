// Sound and steering. The volumes look after themselves.
#pragma once

#include "game/ui/ui_base.h"

namespace ZD {

class UISettingsPopup : public UIBase {
 public:
  void BtnJoystickClicked();
  void Fields(engine::FieldList& f) override;
};

}  // namespace ZD
