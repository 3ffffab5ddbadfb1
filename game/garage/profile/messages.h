// What avatars and frames tell of their changes.
#pragma once

#include "engine/core/bus.h"

namespace ZD::Messages {

inline constexpr engine::Message<> EVENT_NOTI_AVATAR_FRAME{"EVENT_NOTI_AVATAR_FRAME"};  // one is new, or no longer
inline constexpr engine::Message<> Avatar_Frame{"Avatar_Frame"};                        // the player wears another

}  // namespace ZD::Messages
