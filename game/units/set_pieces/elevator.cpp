#include "game/units/set_pieces/elevator.h"

#include <algorithm>

#include "engine/anim/animator.h"
#include "engine/core/by_enum.h"
#include "engine/physics/collider.h"
#include "engine/render/sprite.h"
#include "engine/time/timer.h"
#include "game/units/battle_targets.h"
#include "game/units/game_unit.h"

namespace ZD {

using engine::Vec2;

static const engine::Registered<PlayerElevatorController> registered;
static const engine::Registered<PLayerElevatorDetectObj> registeredEntrance;

static Vec2 VectorOf(PlayerElevatorController::Direction side) {
  constexpr engine::ByEnum<PlayerElevatorController::Direction, Vec2> VECTORS({{-1, 0}, {1, 0}, {0, 1}, {0, -1}});
  return VECTORS[side];
}

void PLayerElevatorDetectObj::Fields(engine::FieldList& f) { f.Required("controller", controller); }

void PLayerElevatorDetectObj::OnStay(engine::Collider& other) {
  if (controller->IsActived() && IsVehicle(other)) movingIn = hasVehicle = true;
}

void PLayerElevatorDetectObj::OnExit(engine::Collider& other) {
  if (IsVehicle(other)) hasVehicle = false;
}

// --- Its layout

void PlayerElevatorController::Fields(engine::FieldList& f) {
  f("decorate", decorate)("moveContinuos", moveContinuos)("inDirection", inDirection)("outDirection", outDirection);
  f("endPos", endPos)("moveSpeed", moveSpeed)("OnMoveDone", OnMoveDone);
  f("thisRenderer", thisRenderer)("bottomRenderer", bottomRenderer)("thisCollider", thisCollider);
  f("DetectObjectCollider", DetectObjectCollider)("detectObject", detectObject);
  f("blockLeft", walls[0])("blockRight", walls[1])("blockUp", walls[2])("blockDown", walls[3]);
  f("blockInCollider", blockInCollider)("blockOutCollider", blockOutCollider)("blockColliderWidth", blockColliderWidth);
  f("anim", anim)("barrierDown", barrierDown)("barrierUp", barrierUp)("deltaX", deltaX)("deltaY", deltaY);
  f("Active", &PlayerElevatorController::Active);
}

void PlayerElevatorController::OnStarted() {
  const Vec2 size = thisRenderer->Size(), in = VectorOf(inDirection);
  bottomRenderer->transform.SetPosition(transform.Position() - engine::Vec3(0, size.y / 2));
  bottomRenderer->SetSize({size.x, bottomRenderer->Size().y});
  thisCollider->SetSize(size - Vec2{0.5f, 0.5f});
  DetectObjectCollider->SetSize(size);
  DetectObjectCollider->SetOffset({in.x * (size.x - blockColliderWidth / 2), in.y * (size.y - blockColliderWidth / 2)});
  for (size_t i = 0; i < walls.size(); ++i) {
    const auto side = static_cast<Direction>(i);
    LayWall(*walls[i], side);
    walls[i]->SetEnabled(side != inDirection && side != outDirection);
  }
  LayWall(*blockInCollider, inDirection);
  LayWall(*blockOutCollider, outDirection);
}

// The lower wall stands on the platform, for that is seen a little from the front.
void PlayerElevatorController::LayWall(engine::BoxCollider& wall, Direction side) const {
  const Vec2 size = thisRenderer->Size(), way = VectorOf(side);
  const float width = blockColliderWidth;
  wall.SetSize(way.x != 0 ? Vec2{width, size.y} : Vec2{size.x, width});
  wall.SetOffset({way.x * (size.x + width) / 2, way.y * (size.y + width) / 2 + (side == Direction::Down ? 0.5f : 0)});
}

// --- Boarding

void PlayerElevatorController::Active() {
  if (waiting) return;
  if (decorate) return Ride();
  OpenBarrier(inDirection);
  engine::After(1, {this, [this] {
                      actived = true;
                      if (!waiting) Shut(false);
                    }});
}

void PlayerElevatorController::OpenBarrier(Direction side) {
  if (!anim) return;
  anim->Set(deltaX, VectorOf(side).x);
  anim->Set(deltaY, VectorOf(side).y);
  anim->Trigger(barrierDown);
}

void PlayerElevatorController::Shut(bool on) {
  blockInCollider->SetEnabled(on);
  blockOutCollider->SetEnabled(on);
}

void PlayerElevatorController::OnStay(engine::Collider& other) {
  GameUnit* unit = GameUnit::Of(other);
  if (unit && std::ranges::find(units, unit) == units.end()) units.emplace_back(unit);
}

void PlayerElevatorController::OnExit(engine::Collider& other) {
  std::erase_if(units, [unit = GameUnit::Of(other)](const auto& one) { return !one || one == unit; });
}

// --- The ride

void PlayerElevatorController::OnLateFrame() {
  if (!actived) return;
  const engine::Ref<GameUnit>& vehicle = BattleTargets::Current().Vehicle;
  const bool isAboard = vehicle && std::ranges::find(units, vehicle.Get()) != units.end();
  if (!waiting && isAboard && detectObject->IsPassed()) Ride();
  if (tweenerMove.IsDone()) return;
  if ((isAboard || decorate) && (!vehicle || vehicle->IsAlive()))
    tweenerMove.Resume();
  else
    tweenerMove.Pause();
  Carry();
}

void PlayerElevatorController::Carry() {
  const engine::Vec3 step = transform.Position() - std::exchange(lasPos, transform.Position());
  for (const auto& unit : units)
    if (unit) unit->transform.Move(step);
}

void PlayerElevatorController::Ride() {
  waiting = actived = true;
  lasPos = transform.Position();
  Shut(true);
  if (anim) anim->Trigger(barrierUp);
  std::vector<engine::Vec3> path;
  for (const engine::Vec3& point : endPos) path.push_back(lasPos + point);
  tweenerMove = engine::MoveAlong(transform, path, engine::EPath::Straight, engine::AtSpeed(moveSpeed))
                    .Ease(engine::EEase::Linear)
                    .Loop(decorate && moveContinuos ? engine::FOREVER : 1, engine::ELoop::BackAndForth)
                    .OnComplete({this, [this] { Arrive(); }});
}

void PlayerElevatorController::Arrive() {
  Carry();
  if (decorate) return;
  blockOutCollider->SetEnabled(false);
  if (inDirection == outDirection) blockInCollider->SetEnabled(false);
  OpenBarrier(outDirection);
  OnMoveDone.Raise();
}

}  // namespace ZD
