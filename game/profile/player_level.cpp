/*
 * Turns gathered experience into levels, saves both, and pays cash and gas for the levels gained.
 */
#include "game/profile/player_level.h"

#include <algorithm>
#include <cmath>

#include "game/core/saved.h"
#include "game/data/config/game_config_manager.h"
#include "game/data/data_system.h"
#include "game/profile/messages.h"
#include "game/profile/player.h"

namespace ZD {

static const Saved<float> EXP("PREF_USER_INFO_EXP");
static const Saved<int> LEVEL("PREF_USER_LEVEL", 1);

// Loading doesn't cut a stored level that is too high, so the cap is applied on reading.
int PlayerLevel::Level() const { return std::min(level, DataSystem::PlayerMaxLevel()); }

// Takes the new total, not an addition. With 100 needed, 250 gives two levels and leaves 50. Both
// values are saved before the messages and the reward.
void PlayerLevel::SetExp(float value) {
  if (level >= DataSystem::PlayerMaxLevel() || !std::isfinite(value)) return;
  exp = value;
  const float need = DataSystem::GetExpNeeded(level + 1);  // of every level that this gains
  int gained = 0;
  while (need > 0 && exp >= need && level + gained <= DataSystem::PlayerMaxLevel()) {
    exp -= need;
    ++gained;
  }
  level += gained;
  EXP.Set(exp);
  LEVEL.Set(level);

  Messages::Exp.Send(exp);
  if (!gained) return;
  Messages::LevelUp.Send("LEVEL_UP_" + std::to_string(gained));
  Player& player = *Player::Instance;
  player.AddCash(gained * GameConfigManager::CASH_RECEIVE_NEW_LEVEL(), PlacementLog::Player_Level_Up);
  player.AddCurrency(ECurrency::Gas, gained * GameConfigManager::GAS_RECEIVE_NEW_LEVEL, PlacementLog::Player_Level_Up);
}

void PlayerLevel::LoadLevel() {
  // A stored value that is negative or not finite becomes 0.
  exp = std::isfinite(EXP.Get()) ? std::max(0.f, EXP.Get()) : 0;
  level = std::max(1, LEVEL.Get());
}

}  // namespace ZD
