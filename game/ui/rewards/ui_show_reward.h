// Presents what the player has just received, cell by cell:
//   if (auto* popup = UIManager::Current()->GetUI<UIShowReward>("UI/ShowReward")) {
//     popup->Append(rewards);
//     popup->ShowRewards();
//   }
#pragma once

#include <functional>
#include <vector>

#include "game/ui/ui_base.h"

namespace ZD {

class BasePackage;
class Package;
class UIResourceItem;

class UIShowReward : public UIBase {
 public:
  void Append(const BasePackage& reward);
  void Append(const Package& rewards);

  // Over so many seconds one after another, or all at once. With `isShowAnim` coins, cash and gas fly to their counters
  // when the popup closes, as it does at home.
  void ShowRewards(float timeOn = 0, bool isShowAnim = true, std::function<void()> actionClosePopup = nullptr);

  void Hide() override;
  void Fields(engine::FieldList& f) override;
  void OnDisabled() override;

 private:
  engine::Routine Reveal(float timeOn);
  void ActiveCloseButton(bool isActive);

  engine::Ref<engine::Object> holder, original, lbTapToClose;
  std::vector<engine::Ref<UIResourceItem>> rewardItems;
  std::function<void()> ActionClosePopup;
  bool isShowAnim = false;
};

}  // namespace ZD
