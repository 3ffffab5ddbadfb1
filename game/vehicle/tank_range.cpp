#include "game/vehicle/tank_range.h"

#include "engine/core/object.h"
#include "engine/physics/collider.h"
#include "game/vehicle/base_tank.h"
#include "game/vehicle/map_manager.h"
#include "game/vehicle/weapons/tank_weapon.h"

namespace ZD {

static const engine::Registered<TankRange> registered;

void TankRange::Fields(engine::FieldList& f) {
  RangeCircle::Fields(f);
  f("baseTank", baseTank)("circleCollider", circleCollider);
}

void TankRange::Init() {
  transform.SetPosition(baseTank->mainWeapon->transform.Position());
  UpdateRange();
}

void TankRange::UpdateRange() {
  circleCollider->SetRadius(baseTank->RangeAttack());
  CreatePoints(baseTank->tankStats.AttackRange.ValueCount());
}

static GameUnit* TargetOf(const engine::Collider& collider) {
  GameUnit* unit = GameUnit::Of(collider);
  return unit && unit->CanBeAttacked ? unit : nullptr;
}

void TankRange::OnEnter(engine::Collider& other) {
  GameUnit* unit = TargetOf(other);
  if (unit && unit->IsAlive() && MapManager::Instance) MapManager::Instance->UpdateUnit(*unit);
}

void TankRange::OnExit(engine::Collider& other) {
  if (GameUnit* unit = TargetOf(other); unit && MapManager::Instance) MapManager::Instance->RemoveUnit(*unit);
}

}  // namespace ZD
