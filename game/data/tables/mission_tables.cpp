/*
 * Finds the row for a campaign mission and makes its text, putting the target into the translation
 * unless the count is -1.
 */
#include "game/data/tables/mission_tables.h"

#include <algorithm>

#include "engine/core/log.h"
#include "engine/language/language.h"

namespace ZD {

Table<DataMissionCampaign> Tables::dataMissionCampaign("dataMissionCampaign");

void ConfigMissionCampaign::Fields(engine::FieldList& f) {
  f("eMissionCampaign", eMissionCampaign)("compare", compare)("des", des)("count", count);
}

std::string ConfigMissionCampaign::GetDes() const {
  return count == -1 ? std::string(engine::Translate(des)) : engine::Translate(des, count);
}

void DataMissionCampaign::Fields(engine::FieldList& f) { f("data", data); }

const ConfigMissionCampaign& DataMissionCampaign::GetInfoMission(EMissionCampaign mission) const {
  auto found = std::ranges::find(data, mission, &ConfigMissionCampaign::eMissionCampaign);
  if (found != data.end()) return *found;
  engine::LogOnce(engine::ELog::Error, " Not Contains Key" + std::string(engine::NameOf(mission)));
  // Static, because the method returns a reference that must outlive the call. It is used only
  // when the table is empty; otherwise an unknown mission gets the first row.
  static const ConfigMissionCampaign none;
  return data.empty() ? none : data.front();
}

}  // namespace ZD
