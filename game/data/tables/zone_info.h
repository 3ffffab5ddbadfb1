// How the zones look on the campaign's map and wherever one is named.
#pragma once

#include <map>
#include <string>
#include <vector>

#include "engine/core/asset.h"
#include "engine/core/math.h"
#include "game/data/tables/table.h"

namespace engine {
class Picture;
}  // namespace engine

namespace ZD {

struct ZoneInfo {
  std::string Name;                                // the key of its name
  engine::Asset<engine::Picture> avatar;           // its landmark
  engine::Asset<engine::Picture> plant, building;  // grey, to take the colours below
  engine::Color ground, path, plants, buildings, accent;

  void Fields(engine::FieldList& f);
  engine::Asset<engine::Picture> AvatarAt(float scale) const;  // drawn for that size
};

namespace Unit {

class DataZone {
 public:
  void Fields(engine::FieldList& f);
  void Init();

  int TotalZone() const { return static_cast<int>(lstZone.size()); }
  // These throw for a zone that there isn't. Indexes count from 0.
  const ZoneInfo& GetZoneInfo(int index) const { return lstZone.at(index); }
  const ZoneInfo& GetZoneInfo(const std::string& id) const { return lstZone[dictZone.at(id)]; }
  int FindIndexZone(const std::string& id) const;  // -1 for an unknown name

 private:
  std::vector<ZoneInfo> lstZone;
  std::map<std::string, int> dictZone;
};

}  // namespace Unit

namespace Tables {
extern Table<Unit::DataZone> zoneInfo;
}

}  // namespace ZD
