// A reward's cell that can be ticked off. The templates are Shop/Reward, and Shop/Rewards for a row of them.
#pragma once

#include "engine/core/component.h"

namespace ZD {

class RewardRow;
class UIResourceItem;

class ElementDailyPackItem : public engine::Component {
 public:
  engine::Ref<UIResourceItem> item;

  void SetStatus(bool isClaimed);
  static void SetStatus(const RewardRow& row, bool isClaimed);  // of all its cells

  void Fields(engine::FieldList& f) override;

 private:
  engine::Ref<engine::Object> gChecker;
};

}  // namespace ZD
