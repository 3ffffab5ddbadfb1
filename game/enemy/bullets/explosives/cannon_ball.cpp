/*
 * Moves three kinds of shell to their goal and reports the arrival through a callback that is used
 * up by the call. CannonBall steps there frame by frame and ends in Burst; FireworkBullet checks
 * its reach before each such step. ParabolCannonBall hands its flight to a tween in Go, which ends
 * in Land.
 */
#include "game/enemy/bullets/explosives/cannon_ball.h"

#include <algorithm>
#include <utility>

#include "engine/time/clock.h"
#include "engine/time/tween.h"
#include "game/core/pool/spawn.h"
#include "game/enemy/weapons/weapon.h"

namespace ZD {

static const engine::Registered<CannonBall> registered;
static const engine::Registered<FireworkBullet> registeredFirework;
static const engine::Registered<ParabolCannonBall> registeredLobbed;

void CannonBall::Fields(engine::FieldList& f) {
  EnemyBullet::Fields(f);
  f("RotationSpeed", RotationSpeed)("fx", fx)("SmokeAnchor", SmokeAnchor);
  f("selfDestroyFx", selfDestroyFx)("soundExplosion", soundExplosion);
}

void CannonBall::OnCreated() {
  EnemyBullet::OnCreated();
  OnImpact.Add(this, &CannonBall::ShowTouch);
}

void CannonBall::SetWeapon(Weapon& firedBy) { weapon = firedBy; }

void CannonBall::ShowTouch() {
  if (selfDestroyFx) Utils::Spawn(*selfDestroyFx, transform.Position());
}

void CannonBall::OnFrame() {
  const engine::Vec2 way = destination - transform.Position();
  const float step = bulletSpeed * engine::DeltaTime();
  // The squared distance is held against the larger of step and its square, so the shell can't
  // overshoot: a step of 2 bursts within 2 units, one of 0.25 already within 0.5. Below this line
  // `way` is never zero.
  if (way.SquaredLength() <= std::max(step, step * step)) return Burst();
  // The turn grows as the goal nears: a step of 0.25 with 2 units left and a RotationSpeed of 4
  // turns it by half.
  if (RotationSpeed > 0)
    transform.SetUp(
        engine::Lerp(transform.Up(), way.Normalized(), std::min(step / way.Length() * RotationSpeed, 1.0f)));
  transform.Move(way.Normalized() * step);
  if (fx && SmokeAnchor) fx->transform.SetPosition(SmokeAnchor->transform.Position());
}

void CannonBall::Burst() {
  // The callback is taken out before it runs, so it can't run twice in one life.
  std::exchange(OnDestroyCallback, {})(BurstPlace());
  Despawn();
}

void CannonBall::Despawn() {
  if (!IsOver()) engine::PlayOnce(soundExplosion);
  EnemyBullet::Despawn();
}

void CannonBall::OnDisabled() {
  EnemyBullet::OnDisabled();
  // A shell that ended in another way drops its callback unheard, and its next life doesn't
  // inherit it.
  OnDestroyCallback = {};
}

void FireworkBullet::OnEnabled() {
  CannonBall::OnEnabled();
  // Each life starts without a limit, so SetMaxDistace has to come after enabling.
  LimitDistance(transform.Position(), 0);
}

void FireworkBullet::SetMaxDistace(float maxDistance) {
  if (maxDistance > 0) LimitDistance(StartPos(), maxDistance);
}

void FireworkBullet::OnFrame() {
  if (MaxDistance() <= 0 || (transform.Position() - StartPos()).Length() <= MaxDistance()) return CannonBall::OnFrame();
  OnMaxDistance.Raise();
  Arrive();
  Burst();
}

void ParabolCannonBall::Fields(engine::FieldList& f) {
  EnemyBullet::Fields(f);
  f("FxExplosion", FxExplosion)("powerMultiplier", powerMultiplier);
}

void ParabolCannonBall::Go(const engine::Vec3& destination) {
  // Falling from y 5 to y 2 with a multiplier of 1.5 gives a height of 4.5.
  const float height = (transform.Position().y - destination.y) * powerMultiplier;
  const auto land = [this] { Land(); };
  engine::JumpTo(transform, destination, height, 1 / bulletSpeed).Ease(engine::EEase::Linear).OnComplete({this, land});
}

void ParabolCannonBall::Land() {
  // The launcher is told before Despawn, while the shell still stands where it landed.
  std::exchange(OnExplosionCallback, {})(*this);
  Despawn();
}

void ParabolCannonBall::PlayFx() {
  if (FxExplosion) Utils::Spawn(*FxExplosion, transform.Position());
}

void ParabolCannonBall::OnDisabled() {
  EnemyBullet::OnDisabled();
  OnExplosionCallback = {};
}

}  // namespace ZD
