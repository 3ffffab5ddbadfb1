// Stands on enemies that pay: tells the campaign's rewards when one has died.
#pragma once

#include "engine/core/component.h"

namespace ZD {

class GameUnit;

class DropResources_ModeCampaign : public engine::Component {
 public:
  engine::Ref<GameUnit> unit;  // the one on its object unless said

  void Fields(engine::FieldList& f) override;
  void OnEnabled() override;
  void OnDisabled() override;

 private:
  void OnUnitDie(GameUnit& dead);
};

}  // namespace ZD
