// Which skills the battles of a zone drop, and how often. Zones without a line of their own take the general groups of
// the configuration.
#pragma once

#include <vector>

#include "game/data/ids/skill_ids.h"
#include "game/data/tables/table.h"

namespace ZD {

struct SkillGroup {
  int IDZone = 1;
  std::vector<IDSkill> GROUP_A, GROUP_B, GROUP_C, GROUP_STATS_UP, GROUP_HEALING;
  float RATE_GROUP_A = 0.1f, RATE_GROUP_B = 0.2f, RATE_GROUP_C = 0.1f, RATE_GROUP_STATS_UP = 0.4f,
        RATE_GROUP_HEALING = 0.25f;

  void Fields(engine::FieldList& f);
};

class DataZoneSkillRate {
 public:
  void Fields(engine::FieldList& f);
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
extern Table<DataZoneSkillRate> dataZoneDropSkillApply;
}

}  // namespace ZD
