// Trains that nobody can stop.
#pragma once

#include "engine/core/component.h"
#include "engine/core/event.h"
#include "engine/time/routine.h"
#include "engine/time/tween.h"

namespace ZD {

// Runs down once in each life, and goes back to its pool. Below a parent, down is the parent's.
class TrainMoveMB24 : public engine::Component {
 public:
  float distace = 10, speed = 10;
  engine::Curve animationCurve;

  void Fields(engine::FieldList& f) override;
  void OnEnabled() override;

 private:
  engine::Tween run;
};

// The middle of a line: sends train after train down it, and announces each.
class Timetable : public engine::Component {
 public:
  engine::Ref<TrainMoveMB24> train;
  float reach = 8;                     // how far up the line they appear
  float firstDelay = 0, interval = 7;  // seconds until the first warning, and from one to the next
  float warningTime = 2;
  engine::Event<> OnWarning, OnDeparture;

  void Begin();

  void Fields(engine::FieldList& f) override;

 private:
  engine::Routine Keep();
  engine::RoutineHandle service;
};

}  // namespace ZD
