/*
 * Launches a rocket at a target, if wanted with a random offset that it shares with the warning
 * sign before it. AttackWarning(true) aims and spawns the sign, OnFrame can keep it on the target,
 * and Attack removes it and fires with the offset already drawn. An attack without a warning aims
 * by itself. RocketAroundPlayer replaces FindStart, to start the rocket near the target instead of
 * at the launcher.
 */
#include "game/enemy/weapons/rocket_launcher.h"

#include "engine/physics/query.h"
#include "engine/time/random.h"
#include "game/core/pool/spawn.h"
#include "game/enemy/bullets/rocket.h"
#include "game/units/game_unit.h"

namespace ZD {

static const engine::Registered<RocketLauncher> registered;
static const engine::Registered<RocketAroundPlayer> registeredAround;

void RocketLauncher::Fields(engine::FieldList& f) {
  Weapon::Fields(f);
  f("Icon", Icon)("Target", Target)("UseOwnerTarget", UseOwnerTarget)("RandomTargetOffset", RandomTargetOffset);
  f("RandomTargetOffsetRadius", RandomTargetOffsetRadius)("AttackWarningPrefab", AttackWarningPrefab);
  f("NeedUpdateAttackWarning", NeedUpdateAttackWarning)("FollowTarget", FollowTarget);
  f("RocketFollowTime", RocketFollowTime)("CanRotate", CanRotate)("StartRotateAcceleration", StartRotateAcceleration);
  f("RotateAcceleration", RotateAcceleration)("HaveAttackWarning", HaveAttackWarning);
  f("HideAttackWarningTime", HideAttackWarningTime)("TimeRocketAlive", TimeRocketAlive);
}

engine::Object* RocketLauncher::FindTarget() {
  // The owner's target fills in just when none is set, and is then kept: a later change of the
  // owner's target isn't followed while this one lasts.
  if (!Target && UseOwnerTarget && Owner) Target = Owner->Target;
  return Target.Get();
}

void RocketLauncher::Aim() {
  if (RandomTargetOffset) offset = engine::RandomInCircle(RandomTargetOffsetRadius);
  hasAimed = true;
}

void RocketLauncher::AttackWarning(bool show) {
  // The old sign goes first, so that a second call with true doesn't leave two standing.
  Utils::Despawn(warning.Get());
  warning = nullptr;
  if (!show || !AttackWarningPrefab || !FindTarget()) return;
  Aim();
  warning = Utils::Spawn(*AttackWarningPrefab, engine::Vec2(Target->transform.Position()) + offset);
}

void RocketLauncher::OnFrame() {
  if (warning && NeedUpdateAttackWarning && Target)
    warning->transform.SetPosition(engine::Vec2(Target->transform.Position()) + offset);
}

void RocketLauncher::OnDisabled() {
  Weapon::OnDisabled();
  AttackWarning(false);
  if (Icon) Icon->SetActive(true);  // for its next life
}

void RocketLauncher::Attack() {
  if (!FindTarget()) return;  // a rocket without one would fly nowhere
  // This takes the sign away but returns before Aim, so offset and hasAimed stay and the rocket
  // goes for the place that was marked.
  AttackWarning(false);
  if (!hasAimed) Aim();
  // The next attack has to aim anew unless a warning does so first.
  hasAimed = false;
  if (Icon) Icon->SetActive(false);
  OnStartAttack.Raise(*this);
  const Start start = FindStart();
  auto& rocket = static_cast<Rocket&>(SpawnBullet(start.place, start.angle));
  SetUp(rocket);
  rocket.Init();
  OnShot.Raise(rocket);
  OnEndAttack.Raise(*this);
}

RocketLauncher::Start RocketLauncher::FindStart() const {
  return {engine::Vec2(transform.Position()), transform.Angle() + angle};
}

void RocketLauncher::SetUp(Rocket& rocket) {
  rocket.TargetOffset = offset;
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

void RocketAroundPlayer::Fields(engine::FieldList& f) {
  RocketLauncher::Fields(f);
  f("Distance2Player", Distance2Player)("LayersIgnor", LayersIgnor);
}

RocketLauncher::Start RocketAroundPlayer::FindStart() const {
  // Target is used unchecked: Attack has made sure of it through FindTarget.
  const engine::Vec2 target = Target->transform.Position();
  // With the target at (0, 0), its up axis at (0, 1) and a distance of 4.5, the rocket starts at
  // (0, 4.5) and points back down.
  engine::Vec2 place = target + Target->transform.Up() * Distance2Player;
  if (LayersIgnor.bits && engine::AtPoint(place, LayersIgnor)) place = transform.Position();
  return {place, engine::AngleTo(place, target)};
}

}  // namespace ZD
