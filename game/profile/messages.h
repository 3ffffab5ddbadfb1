// What the player's profile tells of its changes.
#pragma once

#include <string>

#include "engine/core/bus.h"

namespace ZD {

class EquipmentResource;
class TankInfo;
enum class EBonusCoinCampaign;
enum class EItem;
enum class EItemEventGenerality;
enum class EScroll;
enum class EVehicleId;

namespace Messages {
// With the new amount.
inline constexpr engine::Message<int> Coin{"Coin"};
inline constexpr engine::Message<int> Cash{"Cash"};
inline constexpr engine::Message<int> RareMaterial{"RareMaterial"};
inline constexpr engine::Message<int> Golden_Key{"Golden_Key"};
inline constexpr engine::Message<int> Sliver_Key{"Sliver_Key"};
inline constexpr engine::Message<int> Gas{"Gas"};
inline constexpr engine::Message<int> Dice{"Dice"};
inline constexpr engine::Message<int> EVENT_ADD_CHIP{"EVENT_ADD_CHIP"};
inline constexpr engine::Message<int> EVENT_ADD_GLORY_CHEST{"EVENT_ADD_GLORY_CHEST"};
inline constexpr engine::Message<int> EVENT_ADD_VIP_GLORY_CHEST{"EVENT_ADD_VIP_GLORY_CHEST"};
inline constexpr engine::Message<int> EVENT_CHANGE_TICKET_WB{"EVENT_CHANGE_TICKET_WB"};
inline constexpr engine::Message<int> EVENT_CHANGE_RUBIK_WB{"EVENT_CHANGE_RUBIK_WB"};
inline constexpr engine::Message<float> Exp{"Exp"};
inline constexpr engine::Message<std::string> LevelUp{"LevelUp"};  // "LEVEL_UP_" and the levels gained

// With the kind whose count has changed.
inline constexpr engine::Message<EScroll> Add_Scroll{"Add_Scroll"};
inline constexpr engine::Message<EVehicleId> Add_Fragment{"Add_Fragment"};
inline constexpr engine::Message<EItem> Add_NewItem{"Add_NewItem"};
inline constexpr engine::Message<EItemEventGenerality> EVENT_CHECK_NOTIFY{"EVENT_CHECK_NOTIFY"};
inline constexpr engine::Message<EBonusCoinCampaign> EVENT_ADD_ITEM_BONUS_COIN_CAMPAIGN{
    "EVENT_ADD_ITEM_BONUS_COIN_CAMPAIGN"};
inline constexpr engine::Message<> EVENT_USE_ITEM_COIN_BONUS_CAMPAIGN{"EVENT_USE_ITEM_COIN_BONUS_CAMPAIGN"};

// Equipment and vehicles.
inline constexpr engine::Message<EquipmentResource&> Equip_Equipment{"Equip_Equipment"};  // by who has put it on
inline constexpr engine::Message<> Add_Equipment{"Add_Equipment"};
inline constexpr engine::Message<> EVENT_SELECT_GUN_MAIN{"EVENT_SELECT_GUN_MAIN"};
inline constexpr engine::Message<> EVENT_SELECT_DRONE{"EVENT_SELECT_DRONE"};
inline constexpr engine::Message<TankInfo> Event_AddTank{"Event_AddTank"};
inline constexpr engine::Message<TankInfo> Event_Select_Tank{"Event_Select_Tank"};
inline constexpr engine::Message<TankInfo> Event_UpgradeLevel_Tank{"Event_UpgradeLevel_Tank"};
inline constexpr engine::Message<EVehicleId> EVENT_CHANGE_SKIN_TANK{"EVENT_CHANGE_SKIN_TANK"};
// With the number of the captain whose skins have changed; or of a vehicle that has come, or whose skin came before it.
inline constexpr engine::Message<int> EVENT_CHANGE_SKIN_CAPTAIN{"EVENT_CHANGE_SKIN_CAPTAIN"};

// Who the player is, and what they have bought.
inline constexpr engine::Message<> LOAD_NAME_USER{"LOAD_NAME_USER"};
inline constexpr engine::Message<> EVENT_LOGIN_FB_SUCCESS{"EVENT_LOGIN_FB_SUCCESS"};
inline constexpr engine::Message<> EVENT_RM_ADS_OPEN_CHEST{"EVENT_RM_ADS_OPEN_CHEST"};
inline constexpr engine::Message<> EVENT_RM_ADS_LUCKEYWHELL{"EVENT_RM_ADS_LUCKEYWHELL"};
inline constexpr engine::Message<> EVENT_ADD_POINT_BATTLEPASS{"EVENT_ADD_POINT_BATTLEPASS"};
inline constexpr engine::Message<> EVENT_CHECK_NOTI_BATTLEPASS{"EVENT_CHECK_NOTI_BATTLEPASS"};
}  // namespace Messages

}  // namespace ZD
