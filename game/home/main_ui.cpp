#include "game/home/main_ui.h"

#include "game/core/game_manager.h"

namespace ZD {

static const engine::Registered<MainUI> registered;

// After a scene change the curtain is still down: what opens on arrival opens behind it.
engine::Routine MainUI::Arrive() {
  if (!GameManager::Instance->IsFading()) co_return;
  co_await engine::Seconds(0.5);
  GameManager::Instance->ShowFading(false, [](UIFadingScene&) { GameManager::Instance->HideFading(); });
}

}  // namespace ZD
