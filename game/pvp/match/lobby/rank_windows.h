// The ladder of ranks with what each gives, and the window that greets a new one.
#pragma once

#include <functional>

#include "game/ui/rewards/ui_show_reward.h"

namespace engine {
class Image;
class Label;
}  // namespace engine

namespace ZD {

enum class ERankPVP;

class UIPopupRewardsRanking : public UIBase {
 public:
  void Show() override;
  void Fields(engine::FieldList& f) override;

 private:
  void ScrollToOwnRank();

  engine::Ref<engine::Object> contentParentScroll, elementPrefabsRanking;
};

class UIUpgradeRewardsRankPVP : public UIShowReward {
 public:
  void ShowRewardsRank(ERankPVP rank, std::function<void()> actionClosePopup);  // they have been given
  void Fields(engine::FieldList& f) override;

 private:
  engine::Ref<engine::Image> iconRank;
  engine::Ref<engine::Label> lbDesNewRank;
};

}  // namespace ZD
