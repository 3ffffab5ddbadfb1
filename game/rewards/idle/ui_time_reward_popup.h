// Shows what the side job has put aside, and pays it out.
#pragma once

#include "game/ui/ui_base.h"

namespace engine {
class Label;
class Slider;
}  // namespace engine

namespace ZD {

class RewardRow;

class UITimeRewardPopup : public UIBase {
 public:
  void Show() override;

  void Fields(engine::FieldList& f) override;

 private:
  void Refresh();
  void ClaimPile();
  void ClaimForVideo();
  void ShowInfo();

  engine::Ref<engine::Label> txtRule, txtAds, txtTime, txtStateNormal, txtStateAds;
  engine::Ref<engine::Button> btnClaim, btnClaimAds;
  engine::Ref<engine::Slider> shelf;
  engine::Ref<RewardRow> preview;
};

void OpenUIPopupTimeReward();  // behind the login gate

}  // namespace ZD
