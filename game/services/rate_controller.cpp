/*
 * Decides after a battle whether to ask for a rating, and saves how far the asking has gone. Two
 * flags stand for 0, 1 or 2: SaveOpenRate goes up one step, RateUs goes straight to 2, and at 2
 * CanOpenRatePopup always refuses.
 */
#include "game/services/rate_controller.h"

#include <array>

#include "engine/core/world.h"
#include "game/core/saved_record.h"
#include "game/data/config/game_config_manager.h"
#include "game/profile/player.h"

namespace ZD {

static const SavedRecord<std::array<bool, 2>> OPEN_RATES("PREF_OPEN_RATE_POPUP");

RateController& RateController::Current() { return engine::World::Current().Part<RateController>(); }

bool RateController::CanOpenRatePopup(bool isWin, int level, int zone) {
  const int asked = CurrentOpenRate(), place = level * zone;
  if (place == 1 || asked == 2 || !isWin) return false;
  if (place == GameConfigManager::OPEN_POPUP_RATE_TIME_2) return true;
  if (place == GameConfigManager::OPEN_POPUP_RATE_TIME_1 && asked == 0) return true;
  // A win at another place with zone 2 unlocked sets both flags, which ends the asking without a
  // popup.
  if (Player::Instance->MaxUnlockedZone >= 2) RateUs();
  return false;
}

int RateController::CurrentOpenRate() {
  const auto [first, second] = OPEN_RATES.Get();
  return second ? 2 : first ? 1 : 0;
}

void RateController::SaveOpenRate() {
  // The old count decides the second flag, so 0 becomes 1, and 1 becomes 2.
  OPEN_RATES.Set({true, CurrentOpenRate() > 0});
  isDue = false;
}

void RateController::RateUs() {
  OPEN_RATES.Set({true, true});
  isDue = false;
}

}  // namespace ZD
