// Presents what the player has just received. Most callers want show_rewards.h; who picks the cells by hand:
//   if (auto* popup = Open<UIShowReward>()) {
//     popup->Append(ScrollPackage(kind, count));
//     popup->ShowRewards();
//   }
#pragma once

#include <vector>

#include "game/ui/rewards/show_rewards.h"
#include "game/ui/ui_base.h"

namespace engine {
class Label;
class Rect;
}  // namespace engine

namespace ZD {

class EquipmentResource;
class UIResourceItem;

class UIShowReward : public UIBase {
 public:
  void Append(const BasePackage& reward);  // a random one as what it came to
  void AppendEquipment(const EquipmentResource& equipment);
  void ShowRewards(Presentation how = {});
  void ActiveCloseButton(bool isActive);

  void Hide() override;
  void Fields(engine::FieldList& f) override;
  void OnDisabled() override;

 protected:
  std::vector<engine::Ref<UIResourceItem>> rewardItems;

 private:
  UIResourceItem& AddCell();
  void FitWindow();
  engine::Routine ShowAtOnce();
  engine::Routine ShowRewardsSequentially();
  void PlayCellEffect(const UIResourceItem& cell);

  engine::Ref<engine::Object> holder, lbTapToClose;
  engine::Ref<engine::Label> note;
  engine::Ref<engine::Rect> window;                      // onto the cells: as high as they need, then they scroll
  engine::Ref<engine::Object> original, animFxSequence;  // templates of a cell and of what greets it
  float maxHeight = 720;
  Presentation presentation{.isShowAnim = false};
};

}  // namespace ZD
