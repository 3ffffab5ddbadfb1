// Sells the packs of the day, the week and the month, on a tab each.
#pragma once

#include "game/ui/ui_base.h"

namespace engine {
class Label;
class TabBar;
}  // namespace engine

namespace ZD {

class UIDailyPackPopup : public UIBase {
 public:
  static void OpenAfterLogin();

  void Show() override;
  void Fields(engine::FieldList& f) override;

 private:
  void OnTab(int index);
  void FillTab();
  void ShowCountdown();
  void TestNewPeriod();
  void TestHasten();

  engine::Ref<engine::TabBar> tabs;
  engine::Ref<engine::Label> txtTitle, txtCountdown;
  engine::Ref<engine::Object> gTest;
  int currentTap = 0;
};

}  // namespace ZD
