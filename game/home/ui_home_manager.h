// The windows of the home screen, and what other screens there share.
#pragma once

#include <functional>
#include <string>

#include "game/ui/ui_manager.h"

namespace ZD {

class EarnEffect;
enum class ERewardType;

class UIHomeManager : public UIManager {
 public:
  static inline engine::Ref<UIHomeManager> Instance;  // none outside of the home screen

  // See EarnEffect.
  void ShowEffectEarnCurrency(engine::Vec2 from, ERewardType rewardType, std::function<void()> onStart = nullptr,
                              std::function<void()> onFinish = nullptr);

  void ShowExitPopup() override;  // asks whether to end the game

  void Fields(engine::FieldList& f) override;
  void OnCreated() override;
  void OnStarted() override;

 private:
  void PlayerLevelUp(const std::string& gained);
  engine::Ref<EarnEffect> earnEffect;
};

}  // namespace ZD
