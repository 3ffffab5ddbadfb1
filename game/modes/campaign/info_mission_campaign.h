// A line that names one of a level's missions and says whether it is done.
#pragma once

#include "engine/core/component.h"
#include "engine/core/object.h"

namespace engine {
class Label;
}

namespace ZD {

struct ConfigMissionCampaign;

class InfoMissionCampaign : public engine::Component {
 public:
  void InitMission(const ConfigMissionCampaign& mission);
  void ActiveMission(bool done);

  void Fields(engine::FieldList& f) override;

 private:
  engine::Ref<engine::Label> txtMissionOn, txtMissionOff;
  engine::Ref<engine::Object> gMissionOn, gMissionOff;
};

}  // namespace ZD
