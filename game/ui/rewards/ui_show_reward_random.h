// The reward popup for what was drawn just now: a spark jumps from the random picture to each cell.
#pragma once

#include "game/ui/rewards/ui_show_reward.h"

namespace ZD {

class UIShowRewardRandom : public UIShowReward {
 public:
  void ShowFX(float delay);
  void Fields(engine::FieldList& f) override;

 private:
  engine::Routine Jump(engine::Ref<UIResourceItem> cell, float delay);

  engine::Ref<engine::Object> gRandom;  // where the sparks start
  engine::Ref<engine::Object> fx;       // their template
};

}  // namespace ZD
