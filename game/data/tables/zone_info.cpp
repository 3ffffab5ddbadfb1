/*
 * Keeps the zones' looks in a list, with a map from name to position beside it. Init builds that
 * map from the list, so it has to run before a search by name.
 */
#include "game/data/tables/zone_info.h"

#include "engine/core/log.h"
#include "engine/render/picture.h"
#include "engine/time/format.h"

namespace ZD {

Table<Unit::DataZone> Tables::zoneInfo("zoneInfo");

void ZoneInfo::Fields(engine::FieldList& f) {
  f("Name", Name)("avatar", avatar)("plant", plant)("building", building);
  f("ground", ground)("path", path)("plants", plants)("buildings", buildings)("accent", accent);
}

engine::Asset<engine::Picture> ZoneInfo::AvatarAt(float scale) const {
  // The scale goes into the path behind an @, so each size asks for a picture of its own.
  return engine::Asset<engine::Picture>(engine::Format("{0}@{1}", avatar.Path(), scale));
}

void Unit::DataZone::Fields(engine::FieldList& f) { f("lstZone", lstZone); }

void Unit::DataZone::Init() {
  // Without this a second Init would report every zone as a duplicate.
  dictZone.clear();
  // Of two zones with one name the map keeps the first; the later one can still be had by index.
  for (int i = 0; i < TotalZone(); ++i)
    if (!dictZone.emplace(lstZone[i].Name, i).second) engine::LogError("two zones are called " + lstZone[i].Name);
}

int Unit::DataZone::FindIndexZone(const std::string& id) const {
  const auto found = dictZone.find(id);
  return found == dictZone.end() ? -1 : found->second;
}

}  // namespace ZD
