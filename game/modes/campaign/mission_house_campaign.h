// Stands on a house that one of the campaign's missions wants destroyed: counts it, and shows a sign while that mission
// is open.
#pragma once

#include "engine/core/component.h"
#include "engine/core/object.h"

namespace ZD {

enum class EHouseMission;
class GameUnit;

class MissionHouse_Campaign : public engine::Component {
 public:
  engine::Ref<GameUnit> sources;  // the house: the unit on its object unless said
  engine::Ref<engine::Object> iconMission;

  void Fields(engine::FieldList& f) override;
  void OnEnabled() override;
  void OnDisabled() override;

 private:
  void Sources_OnUnitDie();
  EHouseMission houseMission{};
};

}  // namespace ZD
