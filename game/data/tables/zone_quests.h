// The boss that a zone's quest shows.
#pragma once

#include <string>
#include <vector>

#include "engine/core/asset.h"
#include "game/data/tables/table.h"

namespace engine {
class SkeletonData;
}

namespace ZD {

struct DataZoneQuest {
  struct ZoneConditional {
    int indexZone = 0;
    engine::Asset<engine::SkeletonData> skeletonBoss;
    std::string animationBossName;  // played over and over
    void Fields(engine::FieldList& f);
  };
  std::vector<ZoneConditional> zones;

  void Fields(engine::FieldList& f);
  const ZoneConditional* Find(int zone) const;  // none for a zone without one
};

namespace Tables {
extern Table<DataZoneQuest> dataZoneQuest;
}

}  // namespace ZD
