// Stands on a unit of a map that may hold a skill. Before the battle some of them are chosen; those show a sign, and
// drop the skill when they fall.
#pragma once

#include <vector>

#include "engine/core/object.h"

namespace ZD {

class GameUnit;

class DropSkill_WaveCampaign : public engine::Component {
 public:
  // So many of them by chance, or all; the others hold nothing.
  static void Choose(std::vector<engine::Ref<DropSkill_WaveCampaign>> units, int count);

  bool CanDropSkill() const { return canDropSkill; }
  void SetupDropSkill(bool canDrop);

  void Fields(engine::FieldList& f) override;
  void OnEnabled() override;
  void OnDisabled() override;

 private:
  void OnUnitDie(GameUnit& dead);

  engine::Ref<GameUnit> sources;     // the unit on its object unless said
  engine::Ref<engine::Object> sign;  // if it has one
  bool canDropSkill = false;
};

}  // namespace ZD
