// What units tell everybody.
#pragma once

#include "engine/core/bus.h"

namespace ZD {

class GameUnit;

namespace Messages {
inline constexpr engine::Message<GameUnit&> UnitDie{"UnitDie"};  // after its own OnUnitDie
}  // namespace Messages

}  // namespace ZD
