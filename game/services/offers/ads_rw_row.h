// Shows one offer in their popup.
#pragma once

#include "engine/core/component.h"

namespace engine {
class Image;
class Label;
}  // namespace engine

namespace ZD {

class AdsRwItem;

class AdsRwRow : public engine::Component {
 public:
  void Init(AdsRwItem& item);
  void OnchangeTime();
  void Fields(engine::FieldList& f) override;

 private:
  void AdsRevice();

  engine::Ref<engine::Image> icon;
  engine::Ref<engine::Label> title, descAds, cooldownTxt, countTxt;
  engine::Ref<engine::Object> btnAds, btnOff;
  engine::Ref<engine::Object> gAdsFree_Ads, gAdsFree_RMAds;  // on the button: for a video, or for nothing
  engine::Ref<AdsRwItem> offer;
};

}  // namespace ZD
