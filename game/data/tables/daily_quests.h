// The daily quests: what they ask for and give.
#pragma once

#include <string>
#include <vector>

#include "game/data/rewards/package.h"
#include "game/data/tables/table.h"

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

// Where a quest's button leads.
enum class EQuestLinkOpen {
  NONE,
  SHOP_PAGE,
  EQUIPMENT_PAGE,
  MAIN_PAGE,
  TALENT_PAGE,
  EVENT_PAGE,
  BUY_GAS,
  TIME_REWARD,
  DAILY_PACK_POPUP,
  SELECT_VEHICLE_POPUP,
  PLAY_CAMPAIGN,
  PAGE_SHOP_CHEST,
  POPUP_LUCKY_WHEEL,
  PAGE_PVP,
  PAGE_FUSE,
  PAGE_SHOP_RESOURCE
};

struct DailyQuestItemConfig {
  EDailyQuestId questId = EDailyQuestId::LOGIN_GAME;
  int requiredNum = 1;
  EQuestLinkOpen openLink = EQuestLinkOpen::NONE;
  Package packages;

  void Fields(engine::FieldList& f);

  // With the player's progress today. Logging in is always done.
  std::string GetTitle() const;
  std::string GetDescProgress(int progress) const;
  float GetPercentProgress(int progress) const;  // up to 1
  bool CanAvaiable(int progress) const { return questId == EDailyQuestId::LOGIN_GAME || progress >= requiredNum; }
  int GetQuantityRequire() const { return requiredNum; }
};

struct ListQuestItemConfig {
  std::vector<DailyQuestItemConfig> quests;
  void Fields(engine::FieldList& f);
  const DailyQuestItemConfig* Find(EDailyQuestId id) const;
};

namespace Tables {
extern Table<ListQuestItemConfig> dailyQuestconfig;
}

}  // namespace ZD
