// Answers to the death of a unit.
#pragma once

#include "engine/core/component.h"

namespace ZD {

class GameUnit;

class DeathWatcher : public engine::Component {
 public:
  engine::Ref<GameUnit> unit;  // the one on its object unless said

  void OnEnabled() override;
  void OnDisabled() override;

 protected:
  virtual void OnUnitDie(GameUnit& dead) = 0;
};

}  // namespace ZD
