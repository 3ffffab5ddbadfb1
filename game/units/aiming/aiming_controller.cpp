#include "game/units/aiming/aiming_controller.h"

#include "engine/time/clock.h"
#include "engine/time/routine.h"
#include "game/core/utils/angles.h"

namespace ZD {

static const engine::Registered<AimingController> registered;
static const engine::Registered<SpineSkelectonAimingController> registeredSpine;

void AimingController::Fields(engine::FieldList& f) {
  f("Agent", Agent)("Transformer", Transformer)("Target", Target)("RotationSpeed", RotationSpeed);
  f("OffsetRotation", OffsetRotation)("LimitRotation", LimitRotation)("StartAngle", StartAngle);
  f("MinAngle", MinAngle)("MaxAngle", MaxAngle)("useNegativeAngle", useNegativeAngle);
  f("Delay", Delay)("aimingOnStart", aimingOnStart);
  f("Active", &AimingController::Active)("Deactivate", &AimingController::Deactivate);
}

void AimingController::OnCreated() {
  if (!Transformer) Transformer = object;
}

void AimingController::OnEnabled() {
  if (StartAngle) Transformer->transform.SetLocalAngle(*StartAngle);
  aiming = false;
  Run(BeginLater());
}

engine::Routine AimingController::BeginLater() {
  co_await engine::Seconds(Delay);
  if (aimingOnStart) aiming = true;
}

void AimingController::OnFrame() {
  if (!Target && Agent) Target = Agent->Target;
  if (aiming && Target) TurnTo(Target->transform.Position() - Transformer->transform.Position(), OffsetRotation);
}

float AimingController::Direction() const {
  return Target ? Utils::Get2DAngle(Target->transform.Position() - Transformer->transform.Position()) : 0;
}

void AimingController::TurnTo(engine::Vec2 direction, float offsetRotation) {
  engine::Transform& turned = Transformer->transform;
  const float way = engine::AngleBetween(turned.Angle() + 90 + offsetRotation, engine::AngleOf(direction));
  const float step = RotationSpeed * engine::DeltaTime();
  if (std::abs(way) <= step) return;
  float angle = turned.LocalAngle();
  angle = useNegativeAngle ? Utils::Get180Anlge(angle) : engine::Angle360(angle);
  angle += way > 0 ? step : -step;
  if (LimitRotation) angle = way > 0 ? std::min(angle, MaxAngle) : std::max(angle, MinAngle);
  turned.SetLocalAngle(angle);
}

void SpineSkelectonAimingController::Fields(engine::FieldList& f) {
  AimingController::Fields(f);
  f("bulletBaseTransform", bulletBaseTransform)("bulletBase", bulletBase);
}

void SpineSkelectonAimingController::OnStarted() {
  offSet = bulletBaseTransform->transform.Position() - bulletBase->transform.Position();
}

void SpineSkelectonAimingController::OnFrame() {
  AimingController::OnFrame();
  if (!aiming) TurnTo(Agent->transform.Up(), 0);
  transform.SetAngle(Transformer->transform.Angle());
  bulletBase->transform.SetPosition(bulletBaseTransform->transform.Position() + offSet);
}

}  // namespace ZD
