#include "game/units/set_pieces/elevator.h"

#include <algorithm>

#include "engine/anim/animator.h"
#include "engine/physics/collider.h"
#include "engine/render/sprite.h"
#include "engine/time/timer.h"
#include "game/units/battle_targets.h"
#include "game/units/game_unit.h"

namespace ZD {

static const engine::Registered<PlayerElevatorController> registered;

static engine::Vec2 VectorOf(PlayerElevatorController::Direction side) {
  constexpr engine::Vec2 VECTORS[] = {{-1, 0}, {1, 0}, {0, 1}, {0, -1}};
  return VECTORS[static_cast<int>(side)];
}

void PlayerElevatorController::Fields(engine::FieldList& f) {
  f("decorate", decorate)("moveContinuos", moveContinuos)("thisRenderer", thisRenderer)("thisCollider", thisCollider);
  f("anim", anim)("walls", walls)("blockColliderWidth", blockColliderWidth);
  f("inDirection", inDirection)("outDirection", outDirection)("endPos", endPos)("moveSpeed", moveSpeed);
  f("OnMoveDone", OnMoveDone)("Active", &PlayerElevatorController::Active);
}

void PlayerElevatorController::OnStarted() {
  const engine::Vec2 size = thisRenderer->Size();
  thisCollider->SetSize(size);
  for (size_t side = 0; side < walls.size(); ++side) {
    if (!walls[side]) continue;
    const engine::Vec2 way = VectorOf(static_cast<Direction>(side));
    const float width = blockColliderWidth;
    walls[side]->SetSize(way.x != 0 ? engine::Vec2{width, size.y} : engine::Vec2{size.x, width});
    walls[side]->SetOffset({way.x * (size.x + width) / 2, way.y * (size.y + width) / 2});
  }
}

void PlayerElevatorController::Active() {
  if (decorate) return Ride();
  Open(inDirection, true);
  engine::After(1, {this, [this] { accepts = true; }});
}

void PlayerElevatorController::Open(Direction side, bool open) {
  if (anim) {
    anim->Set("DeltaX", VectorOf(side).x);
    anim->Set("DeltaY", VectorOf(side).y);
    anim->Trigger(open ? "Open" : "Close");
  }
  if (const auto& wall = walls[static_cast<size_t>(side)]) wall->SetEnabled(!open);
}

void PlayerElevatorController::OnEnter(engine::Collider& other) {
  GameUnit* unit = GameUnit::Of(other);
  if (unit && std::ranges::find(riders, unit) == riders.end()) riders.emplace_back(unit);
}

void PlayerElevatorController::OnExit(engine::Collider& other) {
  std::erase_if(riders, [unit = GameUnit::Of(other)](const auto& rider) { return rider == unit; });
}

bool PlayerElevatorController::IsAboard(const GameUnit& unit) const {
  const engine::Box platform = thisCollider->Bounds();
  const engine::Box body =
      unit.HitCollider2D ? unit.HitCollider2D->Bounds() : engine::Box{unit.HitCenter(), unit.HitCenter()};
  return platform.Contains(body.min) && platform.Contains(body.max);
}

void PlayerElevatorController::OnLateFrame() {
  const engine::Ref<GameUnit>& vehicle = BattleTargets::Vehicle;
  const bool isThere = vehicle && vehicle->IsAlive() && std::ranges::find(riders, vehicle.Get()) != riders.end();
  if (accepts && isThere && IsAboard(*vehicle)) Ride();
  if (!rides) return;
  if (isThere || (decorate && (!vehicle || vehicle->IsAlive())))
    ride.Resume();
  else
    ride.Pause();
  Carry();
}

void PlayerElevatorController::Carry() {
  const engine::Vec3 step = transform.Position() - lastPos;
  lastPos = transform.Position();
  for (const auto& rider : riders)
    if (rider) rider->transform.Move(step);
}

void PlayerElevatorController::Ride() {
  accepts = false;
  rides = true;
  lastPos = transform.Position();
  Open(inDirection, false);
  std::vector<engine::Vec3> path;
  for (const engine::Vec3& point : endPos) path.push_back(lastPos + point);
  ride = engine::MoveAlong(transform, path, engine::EPath::Straight, engine::AtSpeed(moveSpeed))
             .Ease(engine::EEase::Linear);
  if (decorate)
    ride.Loop(moveContinuos ? engine::FOREVER : 1, engine::ELoop::BackAndForth);
  else
    ride.OnComplete({this, [this] { Arrive(); }});
}

void PlayerElevatorController::Arrive() {
  Carry();
  rides = false;
  Open(outDirection, true);
  OnMoveDone.Raise();
}

}  // namespace ZD
