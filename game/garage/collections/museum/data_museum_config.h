// The museum's relics, three of each zone, in the order of the zones. A relic's kind is its place in the table.
#pragma once

#include <span>
#include <string>
#include <vector>

#include "engine/core/asset.h"
#include "engine/core/fields.h"
#include "game/data/tables/table.h"

namespace engine {
class Picture;
}

namespace ZD {

struct RewardLook;

inline constexpr int RELICS_OF_ZONE = 3;

struct DataItemMuseumElement {
  int Type = -1;  // saves count by it
  engine::Asset<engine::Picture> Icon;
  float DropRate = 0;                 // percent of the zone's battles, while it is missing
  std::vector<std::string> statsSub;  // substats, or "None"

  int IndexZone() const { return Type / RELICS_OF_ZONE + 1; }
  std::string Name() const;
  std::string Desc() const;
  std::string StatsBuff() const;  // a line for each bonus
  RewardLook Look() const;
  void Fields(engine::FieldList& f);
};

struct DataMuseumConfig {
  std::vector<DataItemMuseumElement> dataItemMuseum;

  int CountZone() const { return dataItemMuseum.size() / RELICS_OF_ZONE; }
  std::span<const DataItemMuseumElement> GetListDataWithZone(int zone) const;  // empty beyond the table

  void Init();
  void Fields(engine::FieldList& f);
};

namespace Tables {
extern Table<DataMuseumConfig> dataMuseum;
}

}  // namespace ZD
