// The lucky wheel with its two buttons: the free spin, and the one for a video.
#pragma once

#include "game/ui/ui_base.h"

namespace engine {
class Label;
}

namespace ZD {

class WheelRewardHolder;

class UILuckyWheelPopup : public UIBase {
 public:
  void Show() override;
  void Hide() override;  // not while the wheel turns

  void Fields(engine::FieldList& f) override;

 private:
  void LoadState();
  void SpinForFree();
  void SpinForVideo();

  engine::Ref<WheelRewardHolder> wheelRewardHolder;
  engine::Ref<engine::Object> btnFree, btnOff;
  engine::Ref<engine::Object> btnAds, btnAdsCooldown, btnAdsOff, gAdsFree_Ads, gAdsFree_RMAds;
  engine::Ref<engine::Label> freeCooldownText, adsCooldownText, adsNumbText, txtSpinsLeft;
};

void OpenLuckyWheel();  // behind the login gate

}  // namespace ZD
