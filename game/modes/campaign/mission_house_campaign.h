// Stands on a house that one of the campaign's missions wants destroyed: counts it, and shows a sign while that mission
// is open.
#pragma once

#include "engine/core/object.h"
#include "game/units/death_watcher.h"

namespace ZD {

enum class EHouseMission;

class MissionHouse_Campaign : public DeathWatcher {
 public:
  engine::Ref<engine::Object> iconMission;

  void Fields(engine::FieldList& f) override;
  void OnEnabled() override;

 private:
  void OnUnitDie(GameUnit& house) override;
  EHouseMission houseMission{};
};

}  // namespace ZD
