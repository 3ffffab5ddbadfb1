// Tells what a thing is, at home and in battle. The player's own coin bonuses and chests can be used here.
#pragma once

#include <functional>

#include "game/ui/ui_base.h"

namespace engine {
class Label;
}

namespace ZD {

class UIResourceItem;
struct RewardLook;
enum class EBonusCoinCampaign;
enum class ECommon;

class UIShowInfoItem : public UIBase {
 public:
  void Show(const RewardLook& look);
  void Show(EBonusCoinCampaign bonus);
  void Show(ECommon chest);
  void ShowTitanium();

  void Fields(engine::FieldList& f) override;

 private:
  void ActiveItemUse(std::function<void()> action);
  void UseItem() { use(); }
  void UseBonus(EBonusCoinCampaign bonus);
  void OpenChest(ECommon chest);

  engine::Ref<engine::Label> labelItemName, labelItemDesc;
  engine::Ref<UIResourceItem> imgIcon;
  engine::Ref<engine::Object> buttonUse;
  std::function<void()> use;
};

}  // namespace ZD
