// The quests of a newcomer's first week, and what their points open.
#pragma once

#include <optional>
#include <string>
#include <vector>

#include "game/profile/quests/quest_progress_reward_config.h"

namespace ZD {

enum class ERarity;

enum class E7DaysQuestType {
  Login_Count,
  Zone_Pass,
  Level_Reach,
  Talent_Level,
  Equip_FullSet_Rarity,
  Equip_Rare_Count,
  Equip_FullSet_Level,
  Own_1_Equip_Level,
  Own_1_Equip_Rarity,
  Own_3_Equip_Rarity,
  Kill_Total_Enemy,
  Revice_Total_Coin,
  Revice_Total_Cash,
  Open_Golden_Chest_Count
};

struct Quest7DBaseConfig {
  int dayId = 1;
  int idInlist = 0;
  E7DaysQuestType questType = E7DaysQuestType::Login_Count;
  std::string conditionValue;  // a number, or the name of a rarity
  int xpReward = 0, cashReward = 0;

  std::optional<int> Number() const;
  ERarity Rarity() const;  // Common for what names none
  int Target() const;
  std::string Description() const;
  void Fields(engine::FieldList& f);
};

struct Quest7DaysData {
  std::vector<QuestProgressReward> mileStoneReward;  // fewest points first
  std::vector<Quest7DBaseConfig> questConfigs;
  void Fields(engine::FieldList& f);
};

const Quest7DaysData& GetQuest7DaysData();  // the server may try out another one

}  // namespace ZD
