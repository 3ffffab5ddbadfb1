/*
 * Attack runs from start to end in one call: it settles the target, spawns a rocket, fills in its
 * settings and starts it. SetUp gives what all launchers here share, and LimitAndMark is the step
 * that a derived launcher can replace. Listeners hear OnStartAttack before the rocket exists,
 * OnShot once it has been started, and OnEndAttack directly after.
 */
#include "game/enemy/weapons/launchers/rocket_launcher.h"

#include "engine/time/random.h"
#include "game/enemy/bullets/rockets/rocket.h"

namespace ZD {

static const engine::Registered<RocketLauncher> registered;
static const engine::Registered<RoketFllow> registeredFlower;

void RocketLauncher::Fields(engine::FieldList& f) {
  Weapon::Fields(f);
  f("Icon", Icon)("Target", Target)("UseOwnerTarget", UseOwnerTarget)("RandomTargetOffset", RandomTargetOffset);
  f("RandomTargetOffsetRadius", RandomTargetOffsetRadius)("FollowTarget", FollowTarget);
  f("RocketFollowTime", RocketFollowTime)("CanRotate", CanRotate)("StartRotateAcceleration", StartRotateAcceleration);
  f("RotateAcceleration", RotateAcceleration)("HaveAttackWarning", HaveAttackWarning);
  f("HideAttackWarningTime", HideAttackWarningTime)("TimeRocketAlive", TimeRocketAlive);
}

void RocketLauncher::Attack() {
  // The owner's target is taken only while Target is empty, and is then kept: later attacks stay
  // with it even if the owner has turned to another.
  if (!Target && UseOwnerTarget) Target = OwnerTarget();
  ShowIcon(false);
  OnStartAttack.Raise(*this);
  Rocket& rocket = Spawn<Rocket>(engine::Vec2(transform.Position()), transform.Angle() + angle);
  SetUp(rocket);
  // Both steps come before Init, so that the rocket has all its settings when it starts. A new
  // setting belongs above that call too.
  LimitAndMark(rocket);
  rocket.Init();
  OnShot.Raise(rocket);
  OnEndAttack.Raise(*this);
}

void RocketLauncher::SetUp(Rocket& rocket) {
  if (RandomTargetOffset) rocket.TargetOffset = engine::RandomInCircle(RandomTargetOffsetRadius);
  rocket.bulletSpeed = bulletSpeed;
  rocket.target = Target;
  rocket.FollowTarget = FollowTarget;
  rocket.FollowTime = RocketFollowTime;
  rocket.CanRotate = CanRotate;
  rocket.RotateAcceleration = RotateAcceleration;
  rocket.StartRotateAcceleration = StartRotateAcceleration;
  // Bound before Init as well, so the icon's return is arranged before the rocket starts.
  rocket.OnDestroyCallback = {this, [this](int) { ShowIcon(true); }};
}

// RoketFllow overrides this with an empty body, which leaves these three values as the rocket has
// them. What every launcher must set belongs in SetUp.
void RocketLauncher::LimitAndMark(Rocket& rocket) const {
  rocket.TimeRocketAlive = TimeRocketAlive;
  rocket.UseAttackWarning = HaveAttackWarning;
  rocket.HideAttackWarningTime = HideAttackWarningTime;
}

void RocketLauncher::ShowIcon(bool show) const {
  if (Icon) Icon->SetActive(show);
}

}  // namespace ZD
