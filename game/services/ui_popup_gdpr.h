// Tells the player once, at the first sight of home, what the game keeps, and asks whether that is all right.
#pragma once

#include "game/ui/ui_base.h"

namespace ZD {

class UIPopupGDPR : public UIBase {
 public:
  static bool IsDue();  // not yet shown on this device, and servers want it shown
  static bool HasAgreed();

  void Show() override;  // counts as agreed until the player says otherwise
  void Fields(engine::FieldList& f) override;

 private:
  void AgreePolicy();
  void NoThankPolicy();
  void ShowLinkPolicy();
};

}  // namespace ZD
