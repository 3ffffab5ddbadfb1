#include "game/battle/gameplay_mode.h"

#include "game/profile/player.h"

namespace ZD {

bool GameplayMode::IsBossLevel() { return Player::Instance && Player::Instance->CurrentLevel % 5 == 0; }

engine::Routine GameplayMode::WaitForRevival(float) { co_return; }

}  // namespace ZD
