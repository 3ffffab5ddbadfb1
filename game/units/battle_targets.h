// Whom enemies go for. Those who bring them into the battle set them; both are none outside of one.
#pragma once

#include "engine/core/ref.h"

namespace ZD {

class GameUnit;

struct BattleTargets {
  static inline engine::Ref<GameUnit> Vehicle;  // what the player drives now, or the captain on foot
  static inline engine::Ref<GameUnit> Payload;  // the truck to escort
};

}  // namespace ZD
