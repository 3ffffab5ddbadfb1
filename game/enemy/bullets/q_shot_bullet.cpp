#include "game/enemy/bullets/q_shot_bullet.h"

#include <utility>

#include "engine/time/clock.h"
#include "engine/time/random.h"
#include "game/core/pool/spawn.h"
#include "game/enemy/ai/movers/face_way.h"
#include "game/enemy/bullets/glide.h"

namespace ZD {

static const engine::Registered<QShotBullet> registered;
static const engine::Registered<BulletQShot> registeredOnPath;

void QShotBullet::Fields(engine::FieldList& f) {
  f("moveSpeed", moveSpeed)("minRandom", minRandom)("maxRandom", maxRandom)("Distance1", Distance1);
  f("Distance2", Distance2).Required("Target", Target)("ExplosionFXPrefab", ExplosionFXPrefab);
}

void QShotBullet::SetupInfor(float speed, float least, float most, float firstLeg, float secondLeg) {
  moveSpeed = speed;
  minRandom = least;
  maxRandom = most;
  Distance1 = firstLeg;
  Distance2 = secondLeg;
  Shot = true;
}

void QShotBullet::Setup() {
  tWait = 2 * engine::RandomFloat(minRandom, maxRandom);
  currentAngleSpeed = tWait > 0 ? (engine::RandomInt(0, 2) == 1 ? 360 : -360) / tWait : 0;
}

void QShotBullet::OnFrame() {
  if (std::exchange(Shot, false)) Run(Fly());
  if (!moving) return;
  transform.Turn(currentAngleSpeed * engine::DeltaTime());
  transform.Move(transform.Up() * (moveSpeed * engine::DeltaTime()));
}

engine::Routine QShotBullet::Fly() {
  if (auto* bullet = Get<Bullet>()) bullet->Halt();  // its launch only gave it a heading
  const float firstLeg = engine::RandomFloat(Distance1, Distance1 + 1);
  Dis2 = engine::RandomFloat(Distance2, Distance2 + 1);
  Setup();
  co_await FlyLeg(firstLeg);
  moving = true;
  co_await WaitShot();
}

engine::Routine QShotBullet::WaitShot() {
  co_await engine::Seconds(tWait);
  moving = false;
  co_await FlyLeg(Dis2);
  Burst();
}

engine::Tween QShotBullet::FlyLeg(float length) {
  const engine::Vec3 here = transform.Position(), way = (Target->transform.Position() - here).Normalized();
  return tween =
             engine::MoveTo(transform, here + way * length, FlightTime(length, moveSpeed)).Ease(engine::EEase::Linear);
}

void QShotBullet::Burst() {
  if (ExplosionFXPrefab) Utils::Spawn(*ExplosionFXPrefab, transform.Position());
  Utils::Despawn(object);
}

void QShotBullet::OnDisabled() {
  tween.Kill();
  Shot = moving = false;
}

void BulletQShot::Fields(engine::FieldList& f) {
  f("startPaths", startPaths)("Speed", Speed)("RotateOffset", RotateOffset);
}

void BulletQShot::OnEnabled() {
  tmpTween = engine::MoveAlong(transform, startPaths, engine::EPath::Straight, engine::AtSpeed(Speed));
  FaceAhead(tmpTween, transform, RotateOffset).Ease(engine::EEase::Linear);
  tmpTween.OnComplete({this, [this] { Utils::Despawn(object); }});
}

}  // namespace ZD
