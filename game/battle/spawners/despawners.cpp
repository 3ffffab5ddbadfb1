/*
 * Removes listed objects once a start condition is met. OnStarted arms the condition that was
 * chosen, and when it fires it calls Go, which sets isActive until Finish clears it, so a second
 * call in between does nothing. Despawn waits and raises the opening events; the subclass then
 * removes its units one by one and calls End, which leads to Finish.
 */
#include "game/battle/spawners/despawners.h"

#include "engine/time/tween.h"
#include "game/battle/spawners/base_spawner.h"
#include "game/core/pool/spawn.h"
#include "game/units/game_unit.h"

namespace ZD {

using engine::Seconds;

static const engine::Registered<CampaignUnitDespawner> registered;

void BaseDespawner::Fields(engine::FieldList& f) {
  BaseActivator::Fields(f);
  f("Target", Target)("BeginDelay", BeginDelay)("EndDelay", EndDelay)("StartAction", start.action);
  f("StartWhenEndSpawners", start.spawners)("StartByUnitsDie", start.units);
  f("DetectPosition", start.position)("DetectRadius", start.radius)("OnObjectDespawned", OnObjectDespawned);
  f("Go", &BaseDespawner::Go);
}

void BaseDespawner::OnStarted() {
  if (!Target) Target = Vehicle();
  if (start.action == StartAction::Auto || start.action == StartAction::ByUnitsDie)
    start.Watch(*this, Target, [this] { Go(); });
  if (start.action == StartAction::ByDetectTarget) looking = engine::EachFrame({this, [this] { LookForTarget(); }});
  if (start.action != StartAction::ByEndSpawners) return;
  for (const auto& spawner : start.spawners)  // what ended before doesn't count
    if (spawner) spawner->OnEndWave.Add(this, &BaseDespawner::OnSpawnerEnd);
}

void BaseDespawner::LookForTarget() {
  if (!Target || !object.IsActiveInScene()) return;
  const engine::Vec2 around = Target->transform.Position() - transform.Position();
  // start.position is an offset from the despawner: at (10, 0) with offset (2, 0) and radius 3 the
  // circle lies around (12, 0), and its rim counts as outside.
  if ((around - start.position).SquaredLength() >= start.radius * start.radius) return;
  looking.Stop();
  Go();
}

void BaseDespawner::OnSpawnerEnd() {
  if (++endSpawnerCount < start.spawners.size()) return;
  endSpawnerCount = 0;
  Go();
}

void BaseDespawner::Go() {
  if (isActive || !object.IsActiveInScene()) return;
  isActive = true;
  Run(Despawn());
}

engine::Routine BaseDespawner::Despawn() {
  if (BeginDelay > 0) co_await Seconds(BeginDelay);
  OnStart.Raise();
  OnBeginWave.Raise();
}

void BaseDespawner::End() { Run(Finish()); }

engine::Routine BaseDespawner::Finish() {
  if (EndDelay > 0) co_await Seconds(EndDelay);
  // Cleared before the event, so a listener may call Go again.
  isActive = false;
  OnFinish.Raise();
}

// --- A list of objects

void CampaignUnitDespawner::UnitData::Fields(engine::FieldList& f) {
  f("Unit", Unit)("Delay", Delay)("UseDespawn", UseDespawn);
}

void CampaignUnitDespawner::Fields(engine::FieldList& f) {
  BaseDespawner::Fields(f);
  f("UseAnimation", UseAnimation)("AnimationTime", AnimationTime)("UnitsToDespawn", UnitsToDespawn);
}

engine::Routine CampaignUnitDespawner::Despawn() {
  co_await BaseDespawner::Despawn();
  for (const UnitData& data : UnitsToDespawn) {
    if (data.Unit && data.Delay > 0) co_await Seconds(data.Delay);
    // Asked again after the wait, as the unit may be gone by then; one gone already costs no
    // delay.
    if (data.Unit) Remove(data);
  }
  End();
}

// What has begun to shrink goes, whatever becomes of the despawner.
void CampaignUnitDespawner::Remove(const UnitData& data) {
  // Holds copies, because with animation it runs after the routine has moved on. End does not wait
  // for the shrinking, so OnFinish can come before the last OnObjectDespawned.
  const auto remove = [data, self = engine::Ref<CampaignUnitDespawner>(this)] {
    data.UseDespawn ? Utils::Despawn(*data.Unit) : data.Unit->Destroy();
    if (self) self->OnObjectDespawned.Raise();
  };
  if (!UseAnimation) return remove();
  engine::ScaleTo(data.Unit->transform, 0.001f, AnimationTime).OnComplete(remove);
}

}  // namespace ZD
