/*
 * Connects components and handles to the scheduler that runs their routines. Starting goes through
 * the scheduler of a world, while stopping ends the runs in a component's chain or those tied to
 * an object.
 */
#include "engine/time/routine.h"

#include <string>

#include "engine/core/world.h"
#include "engine/time/routine_scheduler.h"

namespace engine {

RoutineHandle::RoutineHandle(RoutineRun& run) : run(run) {}

bool RoutineHandle::IsDone() const { return !run || run->IsOver(); }

void RoutineHandle::Stop() {
  if (run) run->End();
}

void Routine::promise_type::unhandled_exception() const { LogException(run->Name(name).c_str()); }

RoutineHandle RunApart(Routine routine, ERoutinePhase phase, Object* tiedTo) {
  return World::Current().Part<RoutineScheduler>().StartApart(std::move(routine), phase, tiedTo);
}

void StopRoutines(Object& object) {
  for (const auto& component : object.Components()) component->StopRoutines();
  object.world.Part<RoutineScheduler>().StopTiedTo(object);
}

RoutineHandle Component::Run(Routine routine) {
  // The unused routine is destroyed before its first line, and the empty handle counts as done.
  if (!created || !object.IsActiveInScene()) return {};
  return object.world.Part<RoutineScheduler>().Start(std::move(routine), *this, routines);
}

// End takes the run out of the chain, so the head moves on until none is left.
void Component::StopRoutines() {
  while (routines) routines->End();
}

}  // namespace engine
