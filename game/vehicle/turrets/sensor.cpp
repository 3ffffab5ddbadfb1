#include "game/vehicle/turrets/sensor.h"

#include <algorithm>

#include "engine/physics/collider.h"
#include "game/units/game_unit.h"
#include "game/units/unit_kind.h"

namespace ZD {

using engine::Vec2;

static const engine::Registered<SensorDetectGameUnit> registered;

void SensorDetectGameUnit::Fields(engine::FieldList& f) {
  f.Required("ownSersor", ownSersor).Required("circleCollider", circleCollider);
}

void SensorDetectGameUnit::EnableCollider(bool on) {
  if (circleCollider) circleCollider->SetEnabled(on);
}

void SensorDetectGameUnit::OnEnter(engine::Collider& other) {
  if (GameUnit* unit = GameUnit::Of(other); unit && unit->CanBeAttacked && unit->IsAlive()) ownSersor->AddUnit(*unit);
}

void SensorDetectGameUnit::OnExit(engine::Collider& other) {
  if (GameUnit* unit = GameUnit::Of(other); unit && ownSersor) ownSersor->RemoveUnit(*unit);
}

void ObjectOwnsSensor::Fields(engine::FieldList& f) { f.Required("mySensor", mySensor); }

void ObjectOwnsSensor::Init(BaseTank& /*tank*/) {
  mySensor->EnableCollider(false);
  unitInRange.clear();
  mySensor->EnableCollider(true);
}

void ObjectOwnsSensor::OnDisabled() {
  if (mySensor) mySensor->EnableCollider(false);
}

void ObjectOwnsSensor::AddUnit(GameUnit& unit) {
  std::erase_if(unitInRange, [](const auto& listed) { return !listed; });
  if (std::ranges::none_of(unitInRange, [&](const auto& listed) { return listed == &unit; }))
    unitInRange.emplace_back(unit);
}

void ObjectOwnsSensor::RemoveUnit(GameUnit& unit) {
  std::erase_if(unitInRange, [&](const auto& listed) { return listed == &unit; });
}

const std::vector<GameUnit*>& ObjectOwnsSensor::GetSortedNearestUnit() {
  sorted.clear();
  for (const auto& unit : unitInRange)
    if (unit && unit->IsAlive()) sorted.push_back(unit.Get());
  const auto isEnemy = [](GameUnit* unit) { return AsEnemy(unit) != nullptr; };
  if (std::ranges::any_of(sorted, isEnemy)) std::erase_if(sorted, std::not_fn(isEnemy));
  const Vec2 here = transform.Position();
  std::ranges::stable_sort(sorted, {}, [&](GameUnit* unit) { return (AimingPoint(*unit) - here).SquaredLength(); });
  return sorted;
}

GameUnit* ObjectOwnsSensor::GetNearestUnit() { return GetSortedNearestUnit().empty() ? nullptr : sorted.front(); }

Vec2 ObjectOwnsSensor::AimingPoint(const GameUnit& unit) {
  return (unit.Icon ? unit.Icon->transform : unit.transform).Position();
}

float ObjectOwnsSensor::AngleFrom(const engine::Transform& from, const GameUnit& unit) {
  return engine::Angle360(engine::AngleOf(AimingPoint(unit) - Vec2(from.Position())) - 90);
}

}  // namespace ZD
