// What the garage tells of the player's doings there. Those that the profile tells too stand in
// game/profile/messages.h.
#pragma once

#include "engine/core/bus.h"

namespace ZD {

class EquipmentResource;

namespace Messages {
inline constexpr engine::Message<EquipmentResource&> UnEquip_Equipment{"UnEquip_Equipment"};
inline constexpr engine::Message<EquipmentResource&> Remove_Equipment{"Remove_Equipment"};  // it was sold
inline constexpr engine::Message<> EVENT_FUSE_EQUIPMENT{"EVENT_FUSE_EQUIPMENT"};
inline constexpr engine::Message<> EVENT_TALENT_TIME_REWARD_UPGRADE{"EVENT_TALENT_TIME_REWARD_UPGRADE"};
}  // namespace Messages

}  // namespace ZD
