/*
 * Fills a mission line and switches it between its done and undone look, of which exactly one is
 * active after ActiveMission.
 */
#include "game/modes/campaign/info_mission_campaign.h"

#include "engine/ui/label.h"
#include "game/data/tables/mission_tables.h"

namespace ZD {

static const engine::Registered<InfoMissionCampaign> registered;

void InfoMissionCampaign::Fields(engine::FieldList& f) {
  f("txtMissionOn", txtMissionOn)("txtMissionOff", txtMissionOff)("gMissionOn", gMissionOn)("gMissionOff", gMissionOff);
}

void InfoMissionCampaign::InitMission(const ConfigMissionCampaign& mission) {
  // Both labels get the text, so ActiveMission can switch later without knowing the mission.
  for (const auto& label : {txtMissionOn, txtMissionOff}) label->SetText(mission.GetDes());
}

void InfoMissionCampaign::ActiveMission(bool done) {
  gMissionOn->SetActive(done);
  gMissionOff->SetActive(!done);
}

}  // namespace ZD
