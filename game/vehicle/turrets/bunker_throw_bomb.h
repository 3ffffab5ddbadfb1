// A post box that throws parcel bombs all around for a while.
#pragma once

#include "engine/core/event.h"
#include "engine/time/routine.h"
#include "game/vehicle/summon.h"

namespace ZD {

class BunkerThrowBomb : public engine::Component {
 public:
  void UpdateStats(float bombDamage, float seconds, float interval);
  void StartAttack();

  void Fields(engine::FieldList& f) override;

 private:
  engine::Routine ThrowBombs();
  engine::Routine End();
  void ThrowBomb();

  float damage = 0, timeInterval = 1, timeThrowBomb = 1;
  engine::Ref<engine::Object> posShot;
  float sizeRandom = 3;  // how far it throws at most
  Throw arc;
  engine::Ref<BaseEffect> effectHit;  // at its end
  engine::Vec3 scaleFx{1, 1, 1};
  engine::Vec2 offsetFx;
  engine::Event<> OnThrow, OnEnd;
  engine::RoutineHandle throwing;
};

}  // namespace ZD
