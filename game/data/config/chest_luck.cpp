/*
 * Counts chest openings in the player's saved record and decides how many epic pieces the next one
 * may hold. Single and tenfold openings have a count and a drawn goal of their own, but are stored
 * together. Reaching the goal makes the next opening lucky, and counting that one starts afresh.
 */
#include "game/data/config/chest_luck.h"

#include "engine/time/random.h"
#include "game/core/saved_record.h"
#include "game/data/config/game_config_manager.h"

namespace ZD {

static const SavedRecord<InfoOpenChest_X10> DATA_OPEN_CHEST_X10("INFO_OPEN_CHEST_LUCKY");

void InfoOpenChest_X10::Fields(engine::FieldList& f) {
  f("totalOpen", totalOpen)("counterLucky", counterLucky)("counterLucky_x1", counterLucky_x1);
  f("totalOpen_x1", totalOpen_x1);
}

InfoOpenChest_X10 InfoOpenChest_X10::GetData() {
  if (const auto stored = DATA_OPEN_CHEST_X10.Find()) return *stored;
  InfoOpenChest_X10 info;
  info.Reset(true);
  // Both goals need drawing, since a goal of 0 would already be reached by a count of 0.
  info.Reset(false);
  return info;
}

void InfoOpenChest_X10::Reset(bool isX10) {
  const OpenGoldenChest_X10 config = GameConfigManager::CONFIG_OPEN_CHEST_LUCKY_X10();
  if (isX10) {
    totalOpen = 0;
    // The upper end of RandomInt is left out, hence the +1: with 5 and 20 the goal can be 20.
    counterLucky = engine::RandomInt(config.minLucky_OpenEpic, config.maxLucky_OpenEpic + 1);
  } else {
    totalOpen_x1 = 0;
    counterLucky_x1 = engine::RandomInt(config.minLucky_x1, config.maxLucky_x1 + 1);
  }
  SaveData();
}

void InfoOpenChest_X10::UpdateCounter(bool isX10) {
  int& count = isX10 ? totalOpen : totalOpen_x1;
  // With a goal of 5 the fifth call leaves the count at 5, so the sixth opening is lucky; counting
  // it gives 6 and draws a new goal. Testing with >= would reset before the luck could be used.
  if (++count > (isX10 ? counterLucky : counterLucky_x1))
    Reset(isX10);
  else
    SaveData();
}

int InfoOpenChest_X10::GetMaxEpic(bool isX10) const {
  if (!isX10) return IsLucky(false) ? 1 : 0;
  const OpenGoldenChest_X10 config = GameConfigManager::CONFIG_OPEN_CHEST_LUCKY_X10();
  return IsLucky(true) ? config.maxCappingLuclyEpic : config.maxCappingEpicNormal;
}

// Writes both counts at once, so an older copy saved later would undo what was counted in between.
void InfoOpenChest_X10::SaveData() const { DATA_OPEN_CHEST_X10.Set(*this); }

}  // namespace ZD
