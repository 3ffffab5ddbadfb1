/*
 * Moves units along the belt's right axis for as long as they touch it, and scrolls the picture at
 * the same pace. Under a ConveyorController, each belt it collects at its start gets a reference
 * back to it. Those belts share its currentConveyor, which OnStay claims for the vehicle and
 * OnExit of the same belt gives up.
 */
#include "game/battle/hazards/conveyor.h"

#include "engine/anim/animator.h"
#include "engine/physics/collider.h"
#include "engine/physics/query.h"
#include "engine/render/sprite.h"
#include "engine/time/clock.h"
#include "game/core/utils/walls.h"
#include "game/vehicle/base_tank.h"

namespace ZD {

static const engine::Registered<Conveyor> registered;
static const engine::Registered<ConveyorController> registeredController;

static constexpr float TILE = 0.64f;  // world units after which the picture repeats

void Conveyor::Fields(engine::FieldList& f) {
  f("anim", anim)("animationSpeed", animationSpeed)("pushVelocity", pushVelocity)("colliderOffset", colliderOffset);
  f.Required("thisRenderer", thisRenderer).Required("thisCollider2D", thisCollider2D);
}

void Conveyor::OnStarted() {
  if (anim) anim->speed = animationSpeed;
  thisCollider2D->SetSize(thisRenderer->Size() - engine::Vec2{colliderOffset, colliderOffset});
}

void Conveyor::OnFrame() {
  // The offset counts in whole pictures, hence the division by TILE, and fmod keeps it below 1 in
  // size. At speed 3, a frame of 0.1 s adds 0.3 / 0.64, about 0.47.
  thisRenderer->offset.x = std::fmod(thisRenderer->offset.x + pushVelocity * engine::DeltaTime() / TILE, 1.0f);
}

void Conveyor::OnStay(engine::Collider& other) {
  const GameUnit* unit = other.Get<GameUnit>();
  if (!unit || unit->unitType == EEnemyType::Air) return;
  const engine::Object* bearer = unit->object.Parent();
  if (bearer && bearer->GetInParents<GameUnit>()) return;  // a boss's turret stays on the boss
  if (controller && other.Get<BaseTank>()) {
    // While another belt holds the vehicle this one leaves it alone, or two belts that overlap
    // would add their pushes.
    if (controller->currentConveyor && controller->currentConveyor.Get() != this) return;
    controller->currentConveyor = this;
  }
  const engine::Vec2 way = engine::Direction(transform.Angle()), half = other.Bounds().Size() / 2;
  // The middle of the leading edge: a belt along x adds only half the width, one along y only half
  // the height.
  const engine::Vec2 front = other.Center() + way * (std::abs(way.x) * half.x + std::abs(way.y) * half.y);
  if (engine::AtPoint(front, Walls(), &other.object)) return;  // else a parcel would go on into it
  other.transform.SetPosition(other.transform.Position() + way * (pushVelocity * engine::DeltaTime()));
}

void Conveyor::OnExit(engine::Collider& other) {
  if (controller && controller->currentConveyor.Get() == this && other.Get<BaseTank>())
    controller->currentConveyor = nullptr;
}

void ConveyorController::OnStarted() {
  std::vector<Conveyor*> belts;
  object.Collect(belts, true);
  for (Conveyor* belt : belts) {
    conveyors.push_back(belt);
    belt->controller = this;
  }
}

}  // namespace ZD
