// An upright box that hurts one unit in it, at even times.
#pragma once

#include "engine/core/layers.h"
#include "engine/core/object.h"
#include "engine/time/routine.h"

namespace ZD {

class GameUnit;

class DPSOverlapBoxTrap : public engine::Component {
 public:
  engine::Ref<GameUnit> owner;  // who hurts, if anybody
  engine::LayerMask layerTakeDamage;
  engine::Vec2 offset, sizeBox{1, 1};
  float timeDPS = 0.2f, dps = 10;  // seconds from one hit to the next, and the damage of each
  bool isAutoActiveDPS = true;

  void ActiveDPS() { Run(Tick()); }  // each call adds a run of hits
  void DeActiveDPS() { StopRoutines(); }
  void SetDPS(float damage) { dps = damage; }

  void Fields(engine::FieldList& f) override;
  void OnEnabled() override;
  void OnDisabled() override { DeActiveDPS(); }

 private:
  engine::Routine Tick();
};

}  // namespace ZD
