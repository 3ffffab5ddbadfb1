// Tells what the thing in a reward's cell is. At home and in battle.
#pragma once

#include "game/ui/ui_base.h"

namespace engine {
class Label;
}

namespace ZD {

class UIResourceItem;
struct RewardLook;

// TODO(garage): the views of what the player owns, with the button that uses coin bonuses and chests.
class UIShowInfoItem : public UIBase {
 public:
  void Show(const RewardLook& look);

  void Fields(engine::FieldList& f) override;

 private:
  engine::Ref<engine::Label> labelItemName, labelItemDesc;
  engine::Ref<UIResourceItem> imgIcon;
};

}  // namespace ZD
