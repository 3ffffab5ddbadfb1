/*
 * Supplies the table of quests and milestones and turns the text in a quest's conditionValue into
 * what its type needs. Number reads that text as a count or level, Rarity as the name of a rarity.
 * Target and Description build on these to tell how much is required and how it is worded.
 */
#include "game/rewards/week/quest_7_days_data.h"

#include "engine/language/language.h"
#include "engine/time/format.h"
#include "game/data/config/game_config_manager.h"
#include "game/data/items/enums.h"
#include "game/data/tables/table.h"

namespace ZD {

static Table<Quest7DaysData> usual("quest7DaysData"), onTrial("quest7DaysDataAbTest");

const Quest7DaysData& GetQuest7DaysData() {
  // Chosen at each call, while the controller keeps pointers into the table it got at its last
  // load.
  return GameConfigManager::AB_TEST_ZONE_1_2_REWARD() == 1 ? *onTrial : *usual;
}

void Quest7DaysData::Fields(engine::FieldList& f) {
  f("mileStoneReward", mileStoneReward)("questConfigs", questConfigs);
}

void Quest7DBaseConfig::Fields(engine::FieldList& f) {
  f("dayId", dayId)("idInlist", idInlist)("questType", questType)("conditionValue", conditionValue);
  f("xpReward", xpReward)("cashReward", cashReward);
}

std::optional<int> Quest7DBaseConfig::Number() const { return engine::ParseInt(conditionValue); }

ERarity Quest7DBaseConfig::Rarity() const {
  ERarity rarity;
  Utils::TryToEnum(conditionValue, rarity);
  return rarity;
}

// Where the text names a rarity, the number of pieces has to come from the type: a full set needs
// one for each slot, so 6 slots make a target of 6.
int Quest7DBaseConfig::Target() const {
  switch (questType) {
    case E7DaysQuestType::Equip_FullSet_Rarity:
      return GameConfigManager::CurrentEquipmentMaxSlot;
    case E7DaysQuestType::Own_1_Equip_Rarity:
      return 1;
    case E7DaysQuestType::Own_3_Equip_Rarity:
      return 3;
    default:
      return Number().value_or(0);
  }
}

std::string Quest7DBaseConfig::Description() const {
  const std::string key = "desc_Q7D_" + std::string(engine::NameOf(questType));
  if (const auto number = Number()) return engine::Translate(key, *number);
  // The rarity's name is translated first and then set into the sentence.
  return engine::Translate(key, engine::Translate("rarity_" + conditionValue));
}

}  // namespace ZD
