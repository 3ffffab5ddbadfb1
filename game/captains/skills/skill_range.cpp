/*
 * Keeps two lists for a tower: the units inside its circle, and those of them it may shoot at now.
 * Contacts and deaths change the first list, and every second frame the second is built anew from
 * it by life, distance and the subclass's choice. Init must come first, because no targets are
 * sought until it has switched the search on.
 */
#include "game/captains/skills/skill_range.h"

#include <algorithm>

#include "engine/physics/collider.h"
#include "engine/time/clock.h"
#include "game/battle/gameplay_manager.h"
#include "game/captains/skills/skill_tools.h"
#include "game/vehicle/base_tank.h"

namespace ZD {

static const engine::Registered<MiniTownerRange> registeredTower;
static const engine::Registered<DroneFireSeaRange> registeredFire;

void SkillRange::Fields(engine::FieldList& f) {
  f.Required("parent", parent).Required("circleCollider", circleCollider);
}

void SkillRange::Init(float radius) {
  circleCollider->SetRadius(radius);
  activeShot = true;
}

void SkillRange::OnEnter(engine::Collider& other) {
  if (GameUnit* unit = GameUnit::Of(other); unit && unit->CanBeAttacked && unit->IsAlive()) UpdateUnit(*unit);
}

void SkillRange::OnExit(engine::Collider& other) {
  if (GameUnit* unit = GameUnit::Of(other); unit && unit->CanBeAttacked) RemoveUnit(*unit);
}

void SkillRange::UpdateUnit(GameUnit& unit) {
  // A unit may touch the circle again while it is known; this keeps it from being listed twice and
  // from subscribing twice to its death.
  if (std::ranges::any_of(units, [&](const auto& known) { return known.Get() == &unit; })) return;
  units.emplace_back(unit);
  unit.OnUnitDie.Add(this, &SkillRange::RemoveUnit);
}

// Leaving and dying both come here. The unit goes from both lists at once, so nobody has to wait
// for the next refresh to lose a target; an unknown unit changes nothing.
void SkillRange::RemoveUnit(GameUnit& unit) {
  unit.OnUnitDie.Remove(this, &SkillRange::RemoveUnit);
  for (Units* list : {&units, &available}) std::erase_if(*list, [&](const auto& one) { return one.Get() == &unit; });
}

// Every second frame is enough. While nobody fights the targets stay as they are.
void SkillRange::OnFrame() {
  const BaseTank* vehicle = Skills::LivingVehicle();
  if (engine::FrameCount() % 2 || !activeShot || !vehicle || !GameplayManager::IsRunning()) return;
  available.clear();
  // The references can run empty when a unit is gone, hence the first test. The circle only
  // gathers candidates; the vehicle's present range decides.
  for (const auto& unit : units)
    if (unit && unit->IsAlive() && DistanceTo(unit->HitCenter()) <= vehicle->RangeAttack() && Accepts(*unit))
      available.push_back(unit);
}

float SkillRange::DistanceTo(engine::Vec2 point) const {
  return (point - engine::Vec2(parent->transform.Position())).Length();
}

// Asks for the vehicle even if it has fallen, unlike OnFrame; without one no point is in range.
bool DroneFireSeaRange::PositionInRange(engine::Vec2 point) const {
  const BaseTank* vehicle = Skills::Vehicle();
  return vehicle && DistanceTo(point) <= vehicle->tankStats.AttackRange.ValueCount();
}

bool DroneFireSeaRange::Accepts(const GameUnit& unit) const { return Skills::IsFoe(&unit); }

}  // namespace ZD
