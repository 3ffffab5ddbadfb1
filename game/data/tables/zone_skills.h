// Which skills the battles of a zone drop, and how often. Zones without a line of their own take the general groups of
// the configuration.
#pragma once

#include <vector>

#include "game/data/ids.h"
#include "game/data/tables/table.h"

namespace ZD {

struct SkillGroup {
  int IDZone = 1;
  std::vector<IDSkill> GROUP_A, GROUP_B, GROUP_C, GROUP_STATS_UP, GROUP_HEALING;
  float RATE_GROUP_A = 0.1f, RATE_GROUP_B = 0.2f, RATE_GROUP_C = 0.1f, RATE_GROUP_STATS_UP = 0.4f,
        RATE_GROUP_HEALING = 0.25f;

  void Fields(engine::FieldList& f) {
    f("IDZone", IDZone)("GROUP_A", GROUP_A)("RATE_GROUP_A", RATE_GROUP_A)("GROUP_B", GROUP_B);
    f("RATE_GROUP_B", RATE_GROUP_B)("GROUP_C", GROUP_C)("RATE_GROUP_C", RATE_GROUP_C)("GROUP_STATS_UP", GROUP_STATS_UP);
    f("RATE_GROUP_STATS_UP", RATE_GROUP_STATS_UP)("GROUP_HEALING", GROUP_HEALING);
    f("RATE_GROUP_HEALING", RATE_GROUP_HEALING);
  }
};

class DataZoneSkillRate {
 public:
  void Fields(engine::FieldList& f) { f("listConfigZone", listConfigZone); }
  bool ContainZoneID(int zone) const { return Find(zone) != nullptr; }
  SkillGroup GetConfig(int zone) const { return Find(zone) ? *Find(zone) : SkillGroup(); }

 private:
  const SkillGroup* Find(int zone) const {
    for (const SkillGroup& group : listConfigZone)
      if (group.IDZone == zone) return &group;
    return nullptr;
  }
  std::vector<SkillGroup> listConfigZone;
};

namespace Tables {
inline Table<DataZoneSkillRate> dataZoneDropSkillApply("dataZoneDropSkillApply");
}

}  // namespace ZD
