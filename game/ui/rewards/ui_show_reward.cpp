#include "game/ui/rewards/ui_show_reward.h"

#include <algorithm>
#include <utility>

#include "engine/core/world.h"
#include "engine/time/tween.h"
#include "engine/ui/button.h"
#include "game/data/rewards/package.h"
#include "game/data/rewards/reward_kinds.h"
#include "game/data/rewards/reward_type.h"
#include "game/home/ui_home_manager.h"
#include "game/ui/rewards/ui_resource_item.h"

namespace ZD {

static const engine::Registered<UIShowReward> registered;

void UIShowReward::Fields(engine::FieldList& f) {
  UIBase::Fields(f);
  f("holder", holder)("original", original)("lbTapToClose", lbTapToClose);
}

void UIShowReward::Append(const BasePackage& reward) {
  auto& cell = *engine::World::Current().Copy(*original, holder.Get()).Get<UIResourceItem>();
  cell.transform.SetScale(0);
  cell.Init(reward);
  rewardItems.emplace_back(cell);
}

void UIShowReward::Append(const Package& rewards) {
  for (const auto& reward : rewards.GetAvaiablePackages()) Append(*reward);
}

void UIShowReward::ShowRewards(float timeOn, bool showAnim, std::function<void()> actionClosePopup) {
  isShowAnim = showAnim;
  ActionClosePopup = std::move(actionClosePopup);
  Show();
  Run(Reveal(timeOn));
}

// At most thirty come one by one; the rest appears with the last of them.
engine::Routine UIShowReward::Reveal(float timeOn) {
  constexpr size_t ONE_BY_ONE = 30;
  ActiveCloseButton(false);
  const double pause = timeOn / static_cast<double>(std::clamp(rewardItems.size(), size_t{1}, ONE_BY_ONE));
  for (size_t i = 0; i < rewardItems.size(); ++i) {
    engine::ScaleTo(rewardItems[i]->transform, 1, 0.2).Ease(engine::EEase::OutBack).InRealTime();
    if (timeOn > 0 && i < ONE_BY_ONE) co_await engine::Seconds(pause);
  }
  if (timeOn <= 0) co_await engine::RealSeconds(0.5);
  ActiveCloseButton(true);
}

void UIShowReward::ActiveCloseButton(bool isActive) {
  lbTapToClose->SetActive(isActive);
  buttonClose->SetInteractable(isActive);
}

static void FlyToCounter(const UIResourceItem& cell) {
  const BasePackage* reward = cell.Reward();
  ERewardType kind = ERewardType::Gas;
  if (const auto* currency = dynamic_cast<const CurrencyPackage*>(reward))
    kind = currency->type == EMoney::Cash ? ERewardType::Cash : ERewardType::Coin;
  else if (!dynamic_cast<const EnegyPackage*>(reward))
    return;
  UIHomeManager::Instance->ShowEffectEarnCurrency(cell.transform.Position(), kind);
}

void UIShowReward::Hide() {
  if (std::exchange(isShowAnim, false) && UIHomeManager::Instance)
    for (const auto& cell : rewardItems) FlyToCounter(*cell);
  UIBase::Hide();
}

void UIShowReward::OnDisabled() {
  UIBase::OnDisabled();
  if (auto closed = std::exchange(ActionClosePopup, nullptr)) closed();
}

}  // namespace ZD
