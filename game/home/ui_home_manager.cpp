#include "game/home/ui_home_manager.h"

#include "engine/language/language.h"
#include "engine/time/format.h"
#include "game/core/game_manager.h"
#include "game/core/sound/sound_manager.h"
#include "game/data/config/game_config_manager.h"
#include "game/home/earn_effect.h"
#include "game/profile/messages.h"
#include "game/ui/common/ui_level_up.h"

namespace ZD {

static const engine::Registered<UIHomeManager> registered;

void UIHomeManager::Fields(engine::FieldList& f) {
  UIManager::Fields(f);
  f("earnEffect", earnEffect);
}

void UIHomeManager::OnCreated() {
  UIManager::OnCreated();
  Instance = this;
}

void UIHomeManager::OnStarted() {
  UIManager::OnStarted();
  SoundManager::PlayMusicHome();
  Messages::LevelUp.Listen(this, &UIHomeManager::PlayerLevelUp);
}

// The profile tells "LEVEL_UP_2" after two levels at once.
void UIHomeManager::PlayerLevelUp(const std::string& gained) {
  const auto levels = static_cast<int>(engine::ParseInt(gained.substr(gained.rfind('_') + 1)).value_or(0));
  if (levels <= 0) return;
  UILevelUp::Open(levels * GameConfigManager::CASH_RECEIVE_NEW_LEVEL(),
                  levels * GameConfigManager::GAS_RECEIVE_NEW_LEVEL);
}

void UIHomeManager::ShowEffectEarnCurrency(engine::Vec2 from, ERewardType rewardType, std::function<void()> onStart,
                                           std::function<void()> onFinish) {
  earnEffect->ShowEffectEarnCurrency(from, rewardType, std::move(onStart), std::move(onFinish));
}

void UIHomeManager::ShowExitPopup() {
  GameManager::Instance->ShowDialog(engine::Translate("title_notice_exit_game"),
                                    engine::Translate("title_desc_end_game"), [] { engine::World::Current().Quit(); });
}

}  // namespace ZD
