// What a battle tells everybody.
#pragma once

#include "engine/core/bus.h"

namespace ZD {

namespace Messages {
inline constexpr engine::Message<> Gameplay_Complete_Level{
    "Gameplay_Complete_Level"};  // the mode's goal is reached: the gate opens
}  // namespace Messages

}  // namespace ZD
