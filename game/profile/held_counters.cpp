/*
 * Sets the player's two flags that hide coin and cash updates while a gift is given, and calls
 * both updates on release.
 */
#include "game/profile/held_counters.h"

#include "game/profile/player.h"

namespace ZD::HeldCounters {

static void Hold(bool on) { Player::Instance->IsHideUpdateUICashNow = Player::Instance->IsHideUpdateUICoinNow = on; }

void During(const std::function<void()>& give) {
  Hold(true);
  give();
  Hold(false);
}

void Release() {
  if (!Player::Instance) return;
  Player::Instance->UpdateUICashNow();
  Player::Instance->UpdateUICoinNow();
}

}  // namespace ZD::HeldCounters
