// Stands on enemies that pay: tells the campaign's rewards when one has died.
#pragma once

#include "game/units/death_watcher.h"

namespace ZD {

class DropResources_ModeCampaign : public DeathWatcher {
 public:
  void Fields(engine::FieldList& f) override;

 private:
  void OnUnitDie(GameUnit& dead) override;
};

}  // namespace ZD
