// Lists all that can be had for a video.
#pragma once

#include <vector>

#include "game/ui/ui_base.h"

namespace ZD {

class AdsRwRow;

class UIAdsRewardPopUp : public UIBase {
 public:
  static void ShowPopup();  // or says that it needs the server

  void Show() override;
  void Fields(engine::FieldList& f) override;

 private:
  void Timing();
  void FitPanel();

  engine::Ref<engine::Object> panel, objAds, rowTemplate;
  engine::Ref<engine::Object> nothing;  // in place of the rows
  std::vector<engine::Ref<AdsRwRow>> items;
};

}  // namespace ZD
