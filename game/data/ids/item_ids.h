// Money, keys, points and items. Numbers and names are stored and sent: they never change.
#pragma once

namespace ZD {

enum class EMoney { Coin, Cash, PurchaseMoney };
enum class EKey { GoldenKey, SliverKey };
enum class EItem { Reviral, ATTACK_BOOSTER, ATK_SPEED_BOOSTER, HP_BOOSTER, EVASION_BOOSTER };
enum class EPoint { EXP, DAILY_QUEST_POINT, PVP_HONOR_POINT, Allies_Points, QUEST_7_DAYS_EXP };
enum class ECommon { Exp, Dice, ChipJP, Glory_Chest, Vip_Glory_Chest, Rubik_Chest, TicketWB, Vip_Point };
enum class EBonusCoinCampaign { X2_30, X2_60, X2_120, X3_30, X3_60, X3_120 };
enum class EItemEventGenerality {
  ItemEvent_1,
  ItemEvent_2,
  ItemShowel,
  Item_Beech_nuts,
  Item_Leter,
  Item_Pumpkin,
  Item_Event_Gen_Template
};

}  // namespace ZD
