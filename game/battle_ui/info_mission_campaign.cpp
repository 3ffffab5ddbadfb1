#include "game/battle_ui/info_mission_campaign.h"

#include "engine/ui/label.h"
#include "game/data/tables/mission_tables.h"

namespace ZD {

static const engine::Registered<InfoMissionCampaign> registered;

void InfoMissionCampaign::Fields(engine::FieldList& f) {
  f("txtMission", txtMission)("gMissionOn", gMissionOn)("gMissionOff", gMissionOff);
}

void InfoMissionCampaign::InitMission(const ConfigMissionCampaign& mission) { txtMission->SetText(mission.GetDes()); }

void InfoMissionCampaign::ActiveMission(bool done) {
  gMissionOn->SetActive(done);
  gMissionOff->SetActive(!done);
}

}  // namespace ZD
