#include "game/units/player_mate.h"

namespace ZD {

static const engine::Registered<PlayerMate> registered;

}  // namespace ZD
