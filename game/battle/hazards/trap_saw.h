// A blade that slides from one end of its slot to the other, for ever.
#pragma once

#include "engine/core/asset.h"
#include "engine/core/event.h"
#include "engine/time/routine.h"
#include "engine/time/tween.h"

namespace ZD {

class DPSOverlapBoxTrap;
struct EnemyStats;

class TrapSaw : public engine::Component {
 public:
  engine::Ref<DPSOverlapBoxTrap> dps;
  engine::Asset<EnemyStats> stats;  // its damage and its speed
  engine::Ref<engine::Object> Saw;
  float posXStart = 0, posXEnd = 0;
  float beginDelay = 0, delayMoveNext = 0.5f;  // seconds before the first leg, and before each
  engine::Curve animationCurve;
  bool isAutoActive = false;
  engine::Event<> OnActive;

  void InitWithStats(const EnemyStats& record);
  void ActiveMove();
  void MoveLeft() { Slide(posXEnd, &TrapSaw::MoveRight); }
  void MoveRight() { Slide(posXStart, &TrapSaw::MoveLeft); }

  void Fields(engine::FieldList& f) override;
  void OnEnabled() override;
  void OnDisabled() override { leg.Kill(); }

 private:
  engine::Routine Begin();
  void Slide(float x, void (TrapSaw::*next)());

  engine::Tween leg;
  bool isInitialize = false;
};

}  // namespace ZD
