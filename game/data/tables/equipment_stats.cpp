/*
 * Finds the curve of a rarity by its position in the list and reads a level from it; the level
 * limit and the values go through the same lookup and so agree.
 */
#include "game/data/tables/equipment_stats.h"

#include <algorithm>

namespace ZD {

void EquipmentStats::Fields(engine::FieldList& f) { f("rarity", rarity)("rariryValue", rariryValue); }

void DataEquipment::Fields(engine::FieldList& f) { f("stats", stats); }

const EquipmentStats* DataEquipment::Find(ERarity rarity) const {
  // With three curves, rarity 4 takes index 2. The check for an empty list must come first, as
  // size() - 1 would wrap around.
  return stats.empty() ? nullptr : &stats[std::min(static_cast<size_t>(rarity), stats.size() - 1)];
}
int DataEquipment::GetMaxLevel(ERarity rarity) const {
  const EquipmentStats* curve = Find(rarity);
  return curve ? static_cast<int>(curve->rariryValue.size()) : 0;
}
float DataEquipment::GetValue(int level, ERarity rarity) const {
  const EquipmentStats* curve = Find(rarity);
  // Level 1 is index 0. Level 0 wraps to a huge index, which the bounds check turns into 0.
  const size_t place = static_cast<size_t>(level - 1);
  return curve && place < curve->rariryValue.size() ? curve->rariryValue[place] : 0;
}

}  // namespace ZD
