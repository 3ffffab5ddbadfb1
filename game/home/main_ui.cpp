#include "game/home/main_ui.h"

#include "game/core/game_manager.h"
#include "game/core/sound/sound_manager.h"
#include "game/data/rewards/reward_type.h"
#include "game/ui/currency_button.h"
#include "game/ui/rewards/earn_effect.h"
#include "game/ui/ui_manager.h"

namespace ZD {

static const engine::Registered<MainUI> registered;

void MainUI::Fields(engine::FieldList& f) {
  UIBase::Fields(f);
  f("vehicle", vehicle)("counters", counters);
}

// After a scene change the curtain is still down: what opens on arrival opens behind it.
engine::Routine MainUI::Arrive() {
  if (!GameManager::Instance->IsFading()) co_return;
  co_await engine::Seconds(0.5);
  GameManager::Instance->ShowFading(false, [](UIFadingScene&) { GameManager::Instance->HideFading(); });
  co_await engine::Seconds(0.4);
  for (const auto& counter : counters) CountIn(*counter);
}

void MainUI::CountIn(CurrencyButton& counter) {
  if (counter.Missing() <= 0) return counter.CatchUp();
  const bool isCash = counter.currency == ERewardType::Cash;
  SoundManager::PlaySoundFx(isCash ? SoundData::sound_GetCash : SoundData::sound_GetCoin);
  auto count = [counter = engine::Ref(&counter)] {
    if (counter) counter->CatchUp();
  };
  UIManager::Current()->earnEffect->ShowEffectEarnCurrency(vehicle->transform.Position(), counter.currency, count);
}

}  // namespace ZD
