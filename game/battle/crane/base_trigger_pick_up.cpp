/*
 * Waits for one of three conditions and then raises OnStart, once. Deaths of units or of spawners'
 * units are watched from OnStarted on, while the search for a target begins only with Init. All of
 * them go through Watch, which hands the shared StartCondition a callback to Go.
 */
#include "game/battle/crane/base_trigger_pick_up.h"

#include "engine/core/box_format.h"
#include "engine/core/log.h"
#include "game/battle/spawners/base_spawner.h"
#include "game/units/game_unit.h"

namespace ZD {

static const engine::Registered<BaseTriggerPickUp> registered;

void BaseTriggerPickUp::Fields(engine::FieldList& f) {
  BaseTrigger::Fields(f);
  f("Target", Target)("StartAction", startAction)("isAutoInitInStart", isAutoInitInStart);
  f("DetectNum", start.detectNum)("DetectShape", start.shape)("DetectPosition", start.position);
  f("DetectRadius", start.radius)("DetectRectangle", start.rectangle)("DetectPolygon", start.polygon);
  f("StartByUnitsDie", start.units)("StartWhenEndSpawners", start.spawners);
  f("Init", &BaseTriggerPickUp::Init)("Go", &BaseTriggerPickUp::Go);
}

void BaseTriggerPickUp::OnStarted() {
  BaseTrigger::OnStarted();
  if (startAction == StartActionPickUp::ByUnitsDie) Watch(StartAction::ByUnitsDie);
  // A single looping or missing spawner means that nothing is watched.
  if (startAction == StartActionPickUp::ByAllUnitsInSpawnersDie && CanSpawnersEnd())
    Watch(StartAction::ByAllUnitsInSpawnersDie);
  if (isAutoInitInStart) Init();
}

// Goes through the whole list even after a failure, so each bad entry is logged. An empty list
// passes.
bool BaseTriggerPickUp::CanSpawnersEnd() const {
  bool can = true;
  for (const auto& spawner : start.spawners) {
    if (spawner && !spawner->Loop) continue;
    engine::LogError(spawner ? spawner->object.Name() + " is Loop!!!" : "StartWhenEndSpawners is null!!!");
    can = false;
  }
  return can;
}

void BaseTriggerPickUp::Init() {
  // Tests and sets in one step, so a second Init doesn't watch twice.
  if (std::exchange(isInit, true)) return;
  if (!Target) Target = Vehicle();
  if (startAction != StartActionPickUp::ByDetectTarget) return;
  const engine::Vec2 size = start.rectangle.Size();
  if (start.shape == DetectShape::Rectangle && (size.x < 0 || size.y < 0))
    engine::LogError("Invalid Detection Rectangle!!!: " + object.Name());
  Watch(StartAction::ByDetectTarget);
}

void BaseTriggerPickUp::Watch(StartAction action) {
  start.action = action;
  start.Watch(*this, Target, [this] { Go(); });
}

void BaseTriggerPickUp::Go() {
  // Set before OnStart is raised, so a listener that calls Go again gets nothing. Nothing here
  // resets it.
  if (std::exchange(isActive, true)) return;
  object.SetActive(true);
  OnStart.Raise();
}

}  // namespace ZD
