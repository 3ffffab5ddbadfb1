/*
 * Binds each zone's groups of skills and their rates to field names; GetConfig then takes the
 * first entry whose IDZone matches, or the defaults of SkillGroup when none does.
 */
#include "game/data/tables/zone_skills.h"

namespace ZD {

Table<DataZoneSkillRate> Tables::dataZoneDropSkillApply("dataZoneDropSkillApply");

void SkillGroup::Fields(engine::FieldList& f) {
  f("IDZone", IDZone)("GROUP_A", GROUP_A)("RATE_GROUP_A", RATE_GROUP_A)("GROUP_B", GROUP_B);
  f("RATE_GROUP_B", RATE_GROUP_B)("GROUP_C", GROUP_C)("RATE_GROUP_C", RATE_GROUP_C)("GROUP_STATS_UP", GROUP_STATS_UP);
  f("RATE_GROUP_STATS_UP", RATE_GROUP_STATS_UP)("GROUP_HEALING", GROUP_HEALING);
  f("RATE_GROUP_HEALING", RATE_GROUP_HEALING);
}

void DataZoneSkillRate::Fields(engine::FieldList& f) { f("listConfigZone", listConfigZone); }

}  // namespace ZD
