#include "game/profile/player_level.h"

#include <algorithm>

#include "engine/store/store.h"
#include "game/data/config/game_config_manager.h"
#include "game/data/data_system.h"
#include "game/profile/messages.h"
#include "game/profile/player.h"

namespace ZD {

int PlayerLevel::Level() const { return std::min(level, DataSystem::PlayerMaxLevel()); }

void PlayerLevel::SetExp(float value) {
  if (level >= DataSystem::PlayerMaxLevel()) return;
  exp = value;
  const float need = DataSystem::GetExpNeeded(level + 1);  // of every level that this gains
  int gained = 0;
  while (need > 0 && exp >= need && level + gained < DataSystem::PlayerMaxLevel()) {
    exp -= need;
    ++gained;
  }
  level += gained;
  engine::Store::Current().Set("PREF_USER_INFO_EXP", exp);
  engine::Store::Current().Set("PREF_USER_LEVEL", level);

  Messages::Exp.Send(exp);
  if (!gained) return;
  Messages::LevelUp.Send("LEVEL_UP_" + std::to_string(gained));
  Player& player = *Player::Instance;
  player.AddCash(gained * GameConfigManager::CASH_RECEIVE_NEW_LEVEL(), PlacementLog::Player_Level_Up);
  player.SetGas(player.Gas() + gained * GameConfigManager::GAS_RECEIVE_NEW_LEVEL);
}

void PlayerLevel::LoadLevel() {
  exp = engine::Store::Current().GetFloat("PREF_USER_INFO_EXP");
  level = std::max(1, engine::Store::Current().GetInt("PREF_USER_LEVEL", 1));
}

}  // namespace ZD
