// Stands on a unit of a map that may hold a skill. Before the battle some of them are chosen; those show a sign, and
// drop the skill when they fall.
#pragma once

#include <vector>

#include "engine/core/object.h"
#include "game/units/death_watcher.h"

namespace ZD {

class DropSkill_WaveCampaign : public DeathWatcher {
 public:
  // So many of them by chance, or all; the others hold nothing.
  static void Choose(std::vector<engine::Ref<DropSkill_WaveCampaign>> units, int count);

  bool CanDropSkill() const { return canDropSkill; }
  void SetupDropSkill(bool canDrop);

  void Fields(engine::FieldList& f) override;
  void OnEnabled() override;

 private:
  void OnUnitDie(GameUnit& dead) override;

  engine::Ref<engine::Object> sign;  // if it has one
  bool canDropSkill = false;
};

}  // namespace ZD
