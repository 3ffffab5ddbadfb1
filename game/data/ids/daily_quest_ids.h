// The daily quests. Their names are parts of saved keys; the numbers in them mean nothing.
#pragma once

namespace ZD {

enum class EDailyQuestId {
  LOGIN_GAME,
  PLAY_CAMPAIGN_COUNTER_2,
  CLAIM_TIME_REWARD,
  UPGRADE_EQUIPMENT_1,
  UPGRADE_VEHICLE_1,
  CLAIM_OR_BUY_DAILY_PACK,
  OPEN_GOLDEN_CHEST,
  OPEN_SILVER_CHEST,
  PURCHASE_INAPP_1,
  PAY_CASH_200,
  BUY_OR_WATCH_VID_GAS,
  PLAY_ROUND_SURVIVAL_1,
  PLAY_ROUND_MODE_BOSS_1,
  MERGE_EQUIPMENT,
  PLAY_PVP_5_TIME,
  PLAY_ESCORT_1_TIME,
  ROLL_LUCKY_WHEEL_2_TIME
};

}  // namespace ZD
