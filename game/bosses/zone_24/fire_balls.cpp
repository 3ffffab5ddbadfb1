/*
 * Keeps a ball's next direction ready before it is needed. In each frame Reflection casts a ray
 * ahead and stores the mirrored heading in inDirection; when the ball touches a wall, PushOut
 * spends it through Launch, which replaces the running tween. Both balls share this and differ in
 * what else they do on contact and in what ends them: distance for the large one, time for the
 * small one.
 */
#include "game/bosses/zone_24/fire_balls.h"

#include "engine/physics/collider.h"
#include "engine/physics/query.h"
#include "game/core/pool/spawn.h"
#include "game/core/utils/constant.h"
#include "game/enemy/bullets/glide.h"

namespace ZD {

using engine::Vec2;

static const engine::Registered<FireBall_MB24> registeredLarge;
static const engine::Registered<BulletFireBallMB24> registeredSmall;

void Ricochet::Fields(engine::FieldList& f) {
  f.Required("goTransform", goTransform).Required("targetPos", targetPos);
  f("LayerCheck", LayerCheck)("animationCurve", animationCurve);
}

void Ricochet::Launch(engine::Object& ball, Vec2 way, float speed, const engine::Curve& ease) {
  const Vec2 here = ball.transform.Position();
  targetPos->transform.SetPosition(here + way.Normalized());
  inDirection = -way.Normalized();  // from what it touches without having seen it
  // The old flight must end first, or two tweens would pull at the same ball.
  tween.Kill();
  tween = engine::MoveTo(ball.transform, here + way, FlightTime(way.Length(), speed)).Ease(ease);
}

void Ricochet::Reflection(const engine::Object& ball) {
  // The heading runs from the ball to targetPos, so targetPos has to travel with it. Falling with
  // (0.6, -0.8) on a floor with normal (0, 1) gives (0.6, 0.8); if the ray finds no wall, the last
  // direction stays.
  const Vec2 heading = (targetPos->transform.Position() - ball.transform.Position()).Normalized();
  if (const engine::Hit hit = engine::CastRay(goTransform->transform.Position(), heading, 100, LayerCheck))
    inDirection = heading - hit.normal * (2 * heading.Dot(hit.normal));
}

void Ricochet::PushOut(engine::Object& ball, float distance, float speed) {
  Launch(ball, inDirection * distance, speed, animationCurve);
  // Added after Launch, since it belongs to the new tween.
  tween.OnComplete([&ball] { Utils::Despawn(ball); });
}

bool Ricochet::IsWall(const engine::Collider& collider) const { return LayerCheck.Has(collider.object.Layer()); }

// --- The large one

void FireBall_MB24::Fields(engine::FieldList& f) {
  StaticEnemy::Fields(f);
  way.Fields(f);
}

void FireBall_MB24::OnEnabled() {
  StaticEnemy::OnEnabled();
  Run(TurnOn());
}

engine::Routine FireBall_MB24::TurnOn() {
  constexpr float ARENA = 12;  // one that gets further has slipped out, and would roll on for ever
  const Vec2 start = transform.Position();
  HitCollider2D->SetEnabled(false);
  co_await engine::Seconds(0.7f);
  HitCollider2D->SetEnabled(true);
  // Measured from where the ball was enabled, not from its last bounce.
  co_await engine::Until([this, start] { return (Vec2(transform.Position()) - start).Length() > ARENA; });
  Despawn();
}

void FireBall_MB24::OnEnter(engine::Collider& other) {
  if (engine::LayerMask{"AREA", Constant::LAYER_PLAYER_RANGE, Constant::LAYER_PLAYER_BULLET}.Has(other.object.Layer()))
    return;
  // The wall is asked about first, so a unit on a wall layer makes the ball bounce instead of die.
  // Whatever is no unit makes it bounce too.
  if (!way.IsWall(other) && other.Get<GameUnit>())
    Die();
  else
    way.PushOut(object, 10'000, MoveSpeed);
}

// --- The small one

void BulletFireBallMB24::Fields(engine::FieldList& f) {
  EnemyBullet::Fields(f);
  way.Fields(f);
  f("timeAlive", timeAlive);
}

void BulletFireBallMB24::OnEnabled() {
  EnemyBullet::OnEnabled();
  Run(Live());
}

engine::Routine BulletFireBallMB24::Live() {
  constexpr float HARMLESS = 0.5f;
  collider->SetEnabled(false);
  co_await engine::Seconds(HARMLESS);
  collider->SetEnabled(true);
  // The harmless time is part of timeAlive: 5 seconds are 0.5 without the collider and 4.5 with
  // it.
  co_await engine::Seconds(timeAlive - HARMLESS);
  Despawn();
}

void BulletFireBallMB24::OnEnter(engine::Collider& other) {
  way.IsWall(other) ? way.PushOut(object, 100, bulletSpeed) : EnemyBullet::OnEnter(other);
}

// The flag decides only about the effect; the ball bounces either way.
void BulletFireBallMB24::ImpactObstacle(engine::Collider& /*obstacle*/) {
  if (canImpactObstacle) PlayFx();
  way.PushOut(object, 100, bulletSpeed);
}

}  // namespace ZD
