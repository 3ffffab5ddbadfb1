/*
 * Carries an activator from its start condition to its end condition. OnStarted watches the first,
 * which leads through ActiveOnce to Active; InitDeactivateDetection then watches the second, which
 * leads through DeactivateOnce to Deactivate. Beside each condition a timer may run that acts
 * whatever the condition says. The flags isActive and isDeactivate let the quicker of the two
 * through and stop the other.
 */
#include "game/battle/spawners/auto_activator.h"

#include "engine/core/box_format.h"
#include "game/battle/spawners/base_spawner.h"
#include "game/units/game_unit.h"

namespace ZD {

static const engine::Registered<AutoActivator> registered;

void AutoActivator::Fields(engine::FieldList& f) {
  BaseActivator::Fields(f);
  f("Target", Target)("BeginDelay", BeginDelay)("EndDelay", EndDelay)("DeactivateDelay", DeactivateDelay);
  // Both conditions have the same type, so each member is listed under two names: ActiveTimer
  // fills activation.seconds, DeactivateTimer deactivation.seconds.
  f("useActiveIgnoreTime", useActiveIgnoreTime)("timeToActive", timeToActive)("ActiveAction", activation.action);
  f("ActiveByEndActivators", activation.activators)("ActiveByUnitsDie", activation.units);
  f("ActiveByAllUnitsInSpanwersDie", activation.spawners)("ActiveTimer", activation.seconds);
  f("DetectNumActivate", activation.detectNum)("ActiveDetectShape", activation.shape);
  f("ActiveDetectPosition", activation.position)("ActiveDetectRadius", activation.radius);
  f("ActiveDetectRectangle", activation.rectangle)("ActiveDetectPolygon", activation.polygon);
  f("useDeactiveIgnoreTime", useDeactiveIgnoreTime)("timeToDeactive", timeToDeactive);
  f("DeactivateAction", deactivation.action)("DeactivateByEndActivators", deactivation.activators);
  f("DeactivateByUnitsDie", deactivation.units)("DeactiveByAllUnitsInSpanwersDie", deactivation.spawners);
  f("DeactivateTimer", deactivation.seconds)("DetectNumDeactivate", deactivation.detectNum);
  f("DeactivateDetectShape", deactivation.shape)("DeactivateDetectPosition", deactivation.position);
  f("DeactivateDetectRadius", deactivation.radius)("DeactivateDetectRectangle", deactivation.rectangle);
  f("DeactivateDetectPolygon", deactivation.polygon);
  f("Active", &AutoActivator::Active)("Deactivate", &AutoActivator::Deactivate);
}

void AutoActivator::OnStarted() {
  BaseActivator::OnStarted();
  if (!Target) Target = Vehicle();
  // This comes before the timer, so with None even useActiveIgnoreTime starts nothing and only a
  // direct call of Active does.
  if (activation.action == StartAction::None) return;
  if (useActiveIgnoreTime) Run(ActiveAnyway());
  activation.Watch(*this, Target, [this] { ActiveOnce(); });
}

engine::Routine AutoActivator::ActiveAnyway() {
  co_await engine::Seconds(timeToActive);
  // This routine is not stopped when the owner dies, so it has to ask. DeactivateAnyway does not
  // ask: what has begun may still end.
  if (!activation.IsOwnerDead()) ActiveOnce();
}
engine::Routine AutoActivator::DeactivateAnyway() {
  co_await engine::Seconds(timeToDeactive);
  DeactivateOnce();
}

void AutoActivator::Active() {
  isActive = true;
  InitDeactivateDetection();
  OnStart.Raise();
}

void AutoActivator::InitDeactivateDetection() {
  if (!Target) Target = Vehicle();  // it was called before it was shown
  // The time counts from this call, not from Active: a kind that first waits a BeginDelay of 2
  // ends 182 seconds after Active if timeToDeactive is 180.
  if (useDeactiveIgnoreTime) Run(DeactivateAnyway());
  deactivation.Watch(*this, Target, [this] { DeactivateOnce(); });
}

engine::RoutineHandle AutoActivator::RunOn(engine::Routine routine) {
  return engine::RunApart(std::move(routine), engine::ERoutinePhase::Frame, &object);
}

void AutoActivator::Deactivate() {
  // Set before OnFinish is raised, so that a listener cannot end it again through DeactivateOnce.
  isDeactivate = true;
  OnFinish.Raise();
}

void AutoActivator::OnOwnerDieHandler(GameUnit& owner) {
  activation.Forget();
  deactivation.Forget();
}

}  // namespace ZD
