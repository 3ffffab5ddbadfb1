/*
 * Turns an object step by step toward a target, by at most RotationSpeed times the frame's time.
 * OnEnabled and Begin settle when the flag aiming comes on, FindTarget fills Target, and OnFrame
 * hands the way there to TurnTo, which changes the local angle. The kinds override these hooks and
 * leave the turning itself to TurnTo.
 */
#include "game/units/aiming/aiming_controller.h"

#include "engine/time/clock.h"
#include "game/core/utils/angles.h"
#include "game/units/enemy.h"

namespace ZD {

static const engine::Registered<AimingController> registered;
static const engine::Registered<SpineSkelectonAimingController> registeredSpine;
static const engine::Registered<TowerPlayerAimingController> registeredTower;
static const engine::Registered<AimingByQuorr> registeredQuorr;
static const engine::Registered<VerticalAiming> registeredVertical;

void TurningAim::Fields(engine::FieldList& f) {
  f("Agent", Agent)("Transformer", Transformer)("Target", Target)("RotationSpeed", RotationSpeed);
  f("OffsetRotation", OffsetRotation)("LimitRotation", LimitRotation)("StartAngle", StartAngle);
  f("MinAngle", MinAngle)("MaxAngle", MaxAngle)("Delay", Delay)("aimingOnStart", aimingOnStart);
  f("Active", &TurningAim::Active)("Deactivate", &TurningAim::Deactivate);
}

void TurningAim::OnCreated() {
  if (!Transformer) Transformer = object;
}

void TurningAim::FindTarget() {
  // A Target already held is kept, even if Agent has since chosen another.
  if (!Target && Agent) Target = Agent->Target;
}

engine::Routine TurningAim::BeginAfterDelay() {
  co_await engine::Seconds(Delay);
  if (aimingOnStart) aiming = true;
}

void TurningAim::OnFrame() {
  FindTarget();
  if (aiming && Target) TurnTo(WayToTarget(), OffsetRotation);
}

// It rests within one step of the direction.
void TurningAim::TurnTo(engine::Vec2 direction, float offsetRotation) {
  if (direction.SquaredLength() == 0) return;
  engine::Transform& turned = Transformer->transform;
  // The up axis stands 90 degrees on from the angle: at 180 it points to 270, down.
  float way = engine::AngleBetween(turned.Angle() + 90 + offsetRotation, engine::AngleOf(direction));
  if (const engine::Object* body = Transformer->Parent();
      body && body->transform.Scale().x * body->transform.Scale().y < 0)
    way = -way;  // on a mirrored body
  const float step = RotationSpeed * engine::DeltaTime();
  if (std::abs(way) <= step) return;
  float angle = LocalAngle() + (way > 0 ? step : -step);
  // Only the limit ahead of the turn is applied: at 269.5 with a step of 0.75 the gun stops at a
  // MaxAngle of 270, even if the target lies beyond.
  if (LimitRotation) angle = way > 0 ? std::min(angle, MaxAngle) : std::max(angle, MinAngle);
  turned.SetLocalAngle(angle);
}

void AimingController::OnEnabled() {
  Transformer->transform.SetLocalAngle(StartAngle);
  aiming = false;
  Run(Begin());
}

engine::Routine AimingController::Begin() {
  co_await engine::NextFrame();
  if (Agent) Target = Agent->Target;
  co_await BeginAfterDelay();
}

void SpineSkelectonAimingController::Fields(engine::FieldList& f) {
  AimingController::Fields(f);
  f("bulletBaseTransform", bulletBaseTransform)("bulletBase", bulletBase);
}

// Measured as the template stands, before the gun turns to its start angle.
void SpineSkelectonAimingController::OnCreated() {
  AimingController::OnCreated();
  if (!bulletBase) bulletBase = object;
  // Comes after the default of bulletBase, to which it falls back; the offset is then 0.
  if (!bulletBaseTransform) bulletBaseTransform = bulletBase;
  offSet = bulletBaseTransform->transform.Position() - bulletBase->transform.Position();
}

void SpineSkelectonAimingController::OnFrame() {
  AimingController::OnFrame();
  if (!aiming && Agent) TurnTo(Agent->transform.Up(), 0);
  transform.SetAngle(Transformer->transform.Angle());
  bulletBase->transform.SetPosition(bulletBaseTransform->transform.Position() + offSet);
}

engine::Routine TowerPlayerAimingController::Begin() {
  co_await engine::NextFrame();
  // Whoever sets Target gets a second frame for it; Agent's is not copied here.
  if (!Target) co_await engine::NextFrame();
  co_await BeginAfterDelay();
}

void AimingByQuorr::OnEnabled() {
  // With no delay it aims from this call on, whatever aimingOnStart says.
  aiming = Delay == 0;
  if (!aiming) Run(BeginAfterDelay());
}

void VerticalAiming::Fields(engine::FieldList& f) {
  AimingByQuorr::Fields(f);
  f("useNegativeAngle", useNegativeAngle);
}

void VerticalAiming::OnFrame() {
  AimingByQuorr::OnFrame();
  // After the base class, which may just have found Target; without one dir keeps its last value.
  if (Target) dir = InRange(Utils::Get2DAngle(WayToTarget()));
}

float VerticalAiming::InRange(float angle) const {
  // The angle has to be in the same range as the limits: with -60 to 60, one read as 300 would be
  // cut to 60 in a single counter-clockwise step.
  return useNegativeAngle ? Utils::Get180Anlge(angle) : Utils::Get360Angle(angle);
}

}  // namespace ZD
