// What the seasonal event tells on the bus. EVENT_CHECK_NOTIFY is the profile's, whose event items send it too.
#pragma once

#include "engine/core/bus.h"

namespace ZD::Messages {

inline constexpr engine::Message<> EVENT_LOAD_DATA_SUCCESS{"EVENT_LOAD_DATA_SUCCESS"};
inline constexpr engine::Message<> EVENT_CHANGE_STATE{"EVENT_CHANGE_STATE"};  // its countdown has opened or closed it
inline constexpr engine::Message<> EVENT_BUY_PACK_SUCCESS{"EVENT_BUY_PACK_SUCCESS"};
inline constexpr engine::Message<> EVENT_ADD_ITEM_EVENT{"EVENT_ADD_ITEM_EVENT"};
inline constexpr engine::Message<> EVENT_EXCHANGE_ITEM_EVENT{"EVENT_EXCHANGE_ITEM_EVENT"};
inline constexpr engine::Message<float> EVENT_DAMAGE_HP_BOSS_PERCENT{"EVENT_DAMAGE_HP_BOSS_PERCENT"};  // a mark passed
inline constexpr engine::Message<> RECEIVED_TICKET_EVENT_BOSS{"RECEIVED_TICKET_EVENT_BOSS"};
inline constexpr engine::Message<> RECEIVED_MINESTONE_QUEST_BOSS{"RECEIVED_MINESTONE_QUEST_BOSS"};

}  // namespace ZD::Messages
