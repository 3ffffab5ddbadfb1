/*
 * Flies two kinds of scripted bullets by tween and routine instead of by a bullet's own motion.
 * QShotBullet goes straight toward its target, makes a full loop, aims again for a second leg, and
 * then explodes and despawns. BulletQShot follows a fixed path from the moment it is enabled and
 * despawns at its end.
 */
#include "game/enemy/bullets/q_shot_bullet.h"

#include "engine/time/clock.h"
#include "engine/time/random.h"
#include "game/core/pool/spawn.h"
#include "game/enemy/ai/movers/face_way.h"
#include "game/enemy/bullets/glide.h"

namespace ZD {

static const engine::Registered<QShotBullet> registered;
static const engine::Registered<BulletQShot> registeredOnPath;

void QShotFlight::Fields(engine::FieldList& f) {
  f("minRandom", minRandom)("maxRandom", maxRandom)("Distance1", Distance1)("Distance2", Distance2);
}

void QShotBullet::Fields(engine::FieldList& f) {
  // The speed is listed here and not in QShotFlight::Fields, but it is part of the flight, so
  // SetupInfor replaces it with the rest.
  f("moveSpeed", flight.speed);
  flight.Fields(f);
  f.Required("Target", Target)("ExplosionFXPrefab", ExplosionFXPrefab);
}

void QShotBullet::SetupInfor(const QShotFlight& way) {
  flight = way;
  SetOff();
}

// The turning speed is one full circle over tWait: a draw of 0.5 gives 1 second at 360 degrees a
// second, either way round. The random bounds have to stay above 0, since tWait is a divisor.
engine::Routine QShotBullet::Fly() {
  if (auto* bullet = Get<Bullet>()) bullet->Halt();  // its launch only gave it a heading
  const float Dis1 = engine::RandomFloat(flight.Distance1, flight.Distance1 + 1);
  const float Dis2 = engine::RandomFloat(flight.Distance2, flight.Distance2 + 1);
  const float tWait = 2 * engine::RandomFloat(flight.minRandom, flight.maxRandom);
  const float currentAngleSpeed = (engine::RandomInt(0, 2) == 1 ? 360 : -360) / tWait;
  co_await FlyLeg(Dis1);
  for (float time = 0; time < tWait; time += engine::DeltaTime()) {
    transform.Turn(currentAngleSpeed * engine::DeltaTime());
    transform.Move(transform.Up() * (flight.speed * engine::DeltaTime()));
    co_await engine::NextFrame();
  }
  co_await WaitShot(Dis2);
}

engine::Routine QShotBullet::WaitShot(float Dis2) {
  co_await FlyLeg(Dis2);
  if (ExplosionFXPrefab) Utils::Spawn(*ExplosionFXPrefab, transform.Position());
  Utils::Despawn(object);
}

// The aim is taken once, as the leg begins, so a target that moves on is not followed. The length
// comes from the draw and not from the distance, so a leg may stop short of the target or pass it;
// a Distance1 of 3 gives 3 to 4.
engine::Tween QShotBullet::FlyLeg(float length) {
  const engine::Vec3 here = transform.Position(), way = (Target->transform.Position() - here).Normalized();
  return engine::MoveTo(transform, here + way * length, FlightTime(length, flight.speed)).Ease(engine::EEase::Linear);
}

void BulletQShot::Fields(engine::FieldList& f) {
  f("startPaths", startPaths)("Speed", Speed)("RotateOffset", RotateOffset);
}

// The path and its speed are read here, so later changes to them don't touch a flight that has
// begun.
void BulletQShot::OnEnabled() {
  tmpTween = engine::MoveAlong(transform, startPaths, engine::EPath::Straight, engine::AtSpeed(Speed));
  FaceAhead(tmpTween, transform, RotateOffset).Ease(engine::EEase::Linear);
  tmpTween.OnComplete({this, [this] { Utils::Despawn(object); }});
}

}  // namespace ZD
