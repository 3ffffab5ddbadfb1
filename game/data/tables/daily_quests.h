// The daily quests: what they ask for and give.
#pragma once

#include <string>
#include <vector>

#include "game/data/ids/daily_quest_ids.h"
#include "game/data/rewards/package.h"
#include "game/data/tables/table.h"

namespace ZD {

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
  int dailyPoints = 0;  // towards the day's milestones; they join the packages when the table loads

  void Fields(engine::FieldList& f);

  // With the player's progress today. Logging in is always done.
  std::string GetTitle() const;
  std::string GetDescProgress(int progress) const;
  float GetPercentProgress(int progress) const;  // up to 1
  bool CanAvaiable(int progress) const { return questId == EDailyQuestId::LOGIN_GAME || progress >= requiredNum; }
  int GetQuantityRequire() const { return requiredNum; }
  void OpenLink() const;          // leads the player to where it is done; defined with the quests' windows
  std::string WhyLocked() const;  // what opens its mode; likewise
};

struct ListQuestItemConfig {
  std::vector<DailyQuestItemConfig> quests;
  void Fields(engine::FieldList& f);
  void Init();
  const DailyQuestItemConfig* Find(EDailyQuestId id) const;
};

namespace Tables {
extern Table<ListQuestItemConfig> dailyQuestconfig;
}

}  // namespace ZD
