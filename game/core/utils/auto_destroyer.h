// Removes its object some time after it was switched on: short-lived effects take themselves away.
#pragma once

#include "engine/core/component.h"

namespace ZD {

class AutoDestroyer : public engine::Component {
 public:
  bool UseDespawn = false;  // back to its pool
  float Time = 1;           // game time; 0 and less never removes it

  void Fields(engine::FieldList& f) override;
  void OnEnabled() override;
  void OnDisabled() override;

 private:
  engine::Routine RemoveLater();
};

}  // namespace ZD
