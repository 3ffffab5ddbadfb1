// The pause menu: the battle stands still until the player goes on or gives up, which counts as lost.
#pragma once

#include "game/ui/ui_base.h"

namespace ZD {

class UIPauseGame : public UIBase {
 public:
  void Show() override;
  void BackScene();  // gives up

  void Fields(engine::FieldList& f) override;
};

}  // namespace ZD
