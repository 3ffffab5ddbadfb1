#include "game/enemy/weapons/rocket_launcher.h"

#include "engine/time/random.h"
#include "game/enemy/bullets/rocket.h"
#include "game/units/game_unit.h"

namespace ZD {

static const engine::Registered<RocketLauncher> registered;

void RocketLauncher::Fields(engine::FieldList& f) {
  Weapon::Fields(f);
  f("Icon", Icon)("Target", Target)("UseOwnerTarget", UseOwnerTarget)("RandomTargetOffset", RandomTargetOffset);
  f("RandomTargetOffsetRadius", RandomTargetOffsetRadius)("FollowTarget", FollowTarget);
  f("RocketFollowTime", RocketFollowTime)("CanRotate", CanRotate)("StartRotateAcceleration", StartRotateAcceleration);
  f("RotateAcceleration", RotateAcceleration)("HaveAttackWarning", HaveAttackWarning);
  f("HideAttackWarningTime", HideAttackWarningTime)("TimeRocketAlive", TimeRocketAlive);
}

void RocketLauncher::Attack() {
  if (!Target && UseOwnerTarget && Owner) Target = Owner->Target;
  if (!Target) return;  // a rocket without one would fly nowhere
  if (Icon) Icon->SetActive(false);
  OnStartAttack.Raise(*this);
  auto& rocket = static_cast<Rocket&>(SpawnBullet(engine::Vec2(transform.Position()), transform.Angle() + angle));
  SetUp(rocket);
  rocket.Init();
  OnShot.Raise(rocket);
  OnEndAttack.Raise(*this);
}

void RocketLauncher::SetUp(Rocket& rocket) {
  if (RandomTargetOffset) rocket.TargetOffset = engine::RandomInCircle(RandomTargetOffsetRadius);
  rocket.speed = bulletSpeed;
  rocket.target = Target;
  rocket.FollowTarget = FollowTarget;
  rocket.FollowTime = RocketFollowTime;
  rocket.CanRotate = CanRotate;
  rocket.RotateAcceleration = RotateAcceleration;
  rocket.StartRotateAcceleration = StartRotateAcceleration;
  rocket.TimeRocketAlive = TimeRocketAlive;
  rocket.UseAttackWarning = HaveAttackWarning;
  rocket.HideAttackWarningTime = HideAttackWarningTime;
  rocket.OnDestroyCallback = {this, [this] {
                                if (Icon) Icon->SetActive(true);
                              }};
}

}  // namespace ZD
