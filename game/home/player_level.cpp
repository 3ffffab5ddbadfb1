/*
 * Writes the player's level, the share of experience towards the next one and its percentage into
 * the given widgets.
 */
#include "game/home/player_level.h"

#include <algorithm>
#include <cmath>

#include "engine/ui/label.h"
#include "engine/ui/slider.h"
#include "game/data/data_system.h"
#include "game/profile/player.h"

namespace ZD {

void ShowPlayerLevel(engine::Label& level, engine::Slider& bar, engine::Label& percent) {
  const Player& player = *Player::Instance;
  const bool isHighest = player.Level() >= DataSystem::PlayerMaxLevel();
  const float share = isHighest ? 0 : player.Exp() / DataSystem::GetExpNeeded(player.Level() + 1);
  level.SetText(engine::NumberText(std::min(player.Level(), DataSystem::PlayerMaxLevel())));
  bar.SetValue(share);
  // Rounded up and capped: a share of 0.121 reads 13%, and 1.04 reads 100%. At the highest level
  // the text is empty.
  percent.SetText(isHighest ? "" : engine::NumberText(std::min(std::ceil(share * 100), 100.0f)) + "%");
}

}  // namespace ZD
