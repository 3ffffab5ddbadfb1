// Lists what a chest can give.
#pragma once

#include "game/data/rewards/package.h"
#include "game/ui/ui_base.h"

namespace ZD {

class RewardRow;

class UIPopupInfoChest : public UIBase {
 public:
  void Show() override;
  void Fields(engine::FieldList& f) override;

 private:
  engine::Ref<RewardRow> parentBoxRewards;
  Package packBoxChest;
};

}  // namespace ZD
