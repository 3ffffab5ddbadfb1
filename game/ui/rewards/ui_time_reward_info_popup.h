// Explains how rewards gather while the player is away.
#pragma once

#include "game/ui/ui_base.h"

namespace ZD {

class UITimeRewardInfoPopup : public UIBase {
 public:
  void ShowPopup(bool isShow) { isShow ? Show() : Hide(); }
};

}  // namespace ZD
