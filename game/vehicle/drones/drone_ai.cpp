/*
 * Moves a drone frame by frame through one of two states: one circles the vehicle, the other
 * closes on an enemy and fires. OnFrame asks the current state which state to go on in and builds
 * a new one only when the answer differs, so the orbit angle and the chosen enemy start afresh
 * with each change. Init has to come before SetState, because the states are built from the owner.
 * Both states read the enemy list of MapManager, so OnFrame holds them back while there is none.
 */
#include "game/vehicle/drones/drone_ai.h"

#include "engine/physics/collider.h"
#include "engine/time/clock.h"
#include "game/core/utils/random_picks.h"
#include "game/units/battle_targets.h"
#include "game/vehicle/base_tank.h"
#include "game/vehicle/drones/drone_ship.h"
#include "game/vehicle/map_manager.h"
#include "game/vehicle/tank_animation.h"

namespace ZD {

using engine::Vec2;

namespace {

void FlyTo(DroneShip& drone, Vec2 destination, float speed) {
  const Vec2 place = drone.transform.Position(), way = destination - place;
  const float step = speed * engine::DeltaTime();
  // The last step lands exactly on the destination. At speed 5 and a frame of 0.02 s the step is
  // 0.1, so a drone 0.06 away is put there and doesn't overshoot. This branch also takes a
  // distance of zero, which has no direction to normalize.
  drone.transform.SetPosition(way.Length() <= step ? destination : place + way.Normalized() * step);
}

// The left drone circles counter-clockwise, the right one clockwise; one that was left behind makes for its own side.
class IdleState : public IDroneState {
 public:
  // The orbit begins at the angle where the drone already is, so a new state causes no leap.
  // FromVehicle reads the drone member, which must therefore stay declared before orbit.
  IdleState(DroneShip& drone, engine::Transform& turning, float speed)
      : drone(drone), turning(turning), speed(speed), orbit(engine::AngleOf(FromVehicle())) {}

  EAIState OnUpdate() override {
    if (!drone.Owner().IsAlive()) return EAIState::Idle;  // it was taken far away, and may come back
    Circle();
    const bool fights =
        !MapManager::Instance->avaiableEnemyDrone.empty() && FromVehicle().Length() <= drone.RadiusRange();
    return fights ? EAIState::Attack : EAIState::Idle;
  }

 private:
  static constexpr float RADIUS = 2;

  Vec2 FromVehicle() const { return drone.transform.Position() - drone.Owner().transform.Position(); }

  void Circle() {
    const BaseTank& vehicle = drone.Owner();
    const Vec2 center = vehicle.transform.Position();
    const float distance = FromVehicle().Length();
    const bool stands = vehicle.StateAnimation() == EAnimationState::Idle;
    if (stands || distance < drone.RadiusRange()) {
      // Side is -1 for the left drone, so its angle grows. At speed 5 this is 1.25 radians a
      // second; on a radius of 2 the point aimed at moves 2.5 units a second, just the half speed
      // used below.
      orbit -= drone.Side() * engine::Degrees(speed * 0.25f * engine::DeltaTime());
      FlyTo(drone, center + engine::Direction(orbit) * RADIUS, stands && distance <= RADIUS ? speed / 2 : speed);
    } else {
      FlyTo(drone, center + Vec2{RADIUS * drone.Side(), 0}, speed);
    }
    // Beside a standing vehicle, a left drone at 180 degrees gets 180 and a right one at 0 gets
    // -180, so both face the same way from their own sides.
    turning.SetLocalAngle(!stands ? vehicle.CurrentAngle() : drone.Side() < 0 ? orbit : orbit - 180);
  }

  DroneShip& drone;
  engine::Transform& turning;
  float speed;
  float orbit;  // degrees
};

// Keeps one enemy, drawn from all in the vehicle's range, and stands still while it shoots.
class AttackState : public IDroneState {
 public:
  AttackState(DroneShip& drone, float speed) : drone(drone), speed(speed), maxDistanceAttack(drone.RadiusRange()) {}

  EAIState OnUpdate() override {
    if (BattleTargets::Current().State == GameState::Ready) return EAIState::Attack;
    if (!ChooseTarget()) return EAIState::Idle;
    const Vec2 target = unitTarget->transform.Position();
    // One thing is done per frame, in this order: come into range, get clear of the other drone,
    // shoot. The Side factor sends two drones with the same enemy to opposite flanks of it.
    if ((target - Vec2(drone.transform.Position())).Length() > maxDistanceAttack)
      FlyTo(drone, target + unitTarget->transform.Right() * drone.Side(), speed);
    else if (drone.DuplicatePositionWithDrone())
      FlyTo(drone, drone.SetPositionWithDrone(), speed);
    else
      drone.Attack(unitTarget.Get());
    return EAIState::Attack;
  }

 private:
  bool ChooseTarget() {
    const MapManager& map = *MapManager::Instance;
    if (map.avaiableEnemyDrone.empty()) return false;
    // The enemy is kept while it lives and its collider is on; drawing anew each frame would make
    // the drone waver between enemies.
    const bool keeps =
        unitTarget && unitTarget->IsAlive() && unitTarget->HitCollider2D && unitTarget->HitCollider2D->IsEnabled();
    if (!keeps) unitTarget = Utils::Random(map.avaiableEnemyDrone);
    return unitTarget && map.PositionInRange(unitTarget->HitCenter()) &&
           map.PositionInRange(drone.transform.Position());
  }

  DroneShip& drone;
  float speed, maxDistanceAttack;
  engine::LifeRef<GameUnit> unitTarget;
};

}  // namespace

static const engine::Registered<DroneAI> registered;

void DroneAI::Fields(engine::FieldList& f) { f.Required("rotateTarget", rotateTarget)("moveSpeed", moveSpeed); }

void DroneAI::Init(DroneShip& drone) { owner = drone; }

// The former state is destroyed here, so a state must ask for a change through its answer and not
// call this from its own OnUpdate. It also undoes an earlier Active(false).
void DroneAI::SetState(EAIState state) {
  if (state == EAIState::Attack)
    aiState = std::make_unique<AttackState>(*owner, moveSpeed);
  else
    aiState = std::make_unique<IdleState>(*owner, rotateTarget->transform, moveSpeed);
  currentState = state;
  canExcuteAI = true;
}

void DroneAI::OnFrame() {
  const bool isPaused = engine::DeltaTime() == 0;
  if (!canExcuteAI || !aiState || !MapManager::Instance || isPaused) return;
  if (const EAIState next = aiState->OnUpdate(); next != currentState) SetState(next);
}

}  // namespace ZD
