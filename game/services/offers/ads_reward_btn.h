// The home screen's button that leads to the offers for videos, and tells how many of them wait.
#pragma once

#include "engine/core/component.h"

namespace engine {
class Label;
}

namespace ZD {

class AdsRewardBtn : public engine::Component {
 public:
  void Fields(engine::FieldList& f) override;
  void OnEnabled() override { SetNoti(false); }
  void OnStarted() override;

 private:
  void Count();
  void SetNoti(bool on);

  engine::Ref<engine::Object> iconNoti, newIconNoti;  // a dot with the number, or a small one without
  engine::Ref<engine::Label> countTxt;
};

}  // namespace ZD
