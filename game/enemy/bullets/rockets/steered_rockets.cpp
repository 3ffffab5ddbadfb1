/*
 * Flies three kinds of rocket and launches one of them on a random curve. The homing one wanders,
 * searches and then dashes, with its progress in a Flight record that SetUp starts and OnDisabled
 * clears. The rolling one eases its turn rate towards one random value after another. The path
 * rocket leaves its movement to a tween whose end calls Explode, and WindingShot builds such a
 * path through two random points.
 */
#include "game/enemy/bullets/rockets/steered_rockets.h"

#include "engine/physics/collider.h"
#include "engine/physics/query.h"
#include "engine/time/clock.h"
#include "engine/time/random.h"
#include "game/core/pool/spawn.h"
#include "game/enemy/bullets/explosives/ring_damage.h"
#include "game/enemy/bullets/skill_bullet.h"
#include "game/enemy/weapons/weapon.h"
#include "game/units/set_pieces/obstacle.h"

namespace ZD {

using engine::DeltaTime;
using engine::RandomFloat;
using engine::Vec2;

static const engine::Registered<Boss17HomingRocket> registeredHoming;
static const engine::Registered<RocketZ20> registeredRolling;
static const engine::Registered<Boss24Rocket> registeredOnPath;

// --- Wandering, then homing

void Boss17HomingRocket::Course::Fields(engine::FieldList& f) {
  f("startMoveSpeed", startMoveSpeed)("speedAcceleration", speedAcceleration)("maxBulletSpeed", maxBulletSpeed);
  f("startRotateSpeed", startRotateSpeed)("angleSpeedAcceleration", angleSpeedAcceleration);
  f("maxRotateSpeed", maxRotateSpeed)("offsetAngle", offsetAngle);
  f("timeFlyRandom", timeFlyRandom)("homingSpeed", homingSpeed);
}

void Boss17HomingRocket::SetUp(Weapon& firedBy, float strength, const Course& way) {
  weapon = firedBy;
  damage = strength;
  course = way;
  bulletSpeed = course.startMoveSpeed;
  // Setting randomFly is what lets OnFrame move the rocket; the members not named here go back to
  // their defaults, so no search or dash is left from an earlier flight.
  flight = {
      .rotationSpeed = course.startRotateSpeed, .multiple = engine::RandomInt(0, 2) ? 1.f : -1.f, .randomFly = true};
}

void Boss17HomingRocket::OnDisabled() {
  EnemyBullet::OnDisabled();
  flight = {};
}

bool Boss17HomingRocket::IsFacing() const {
  const engine::Object* aim = weapon ? weapon->OwnerTarget() : nullptr;
  if (!aim) return false;
  const float way = engine::AngleOf(aim->transform.Position() - transform.Position());
  // The nose counts as facing when it is less than 2 degrees off on either side. Without a weapon
  // or a target the answer is false, which Home relies on.
  return std::abs(engine::AngleBetween(transform.Angle() + course.offsetAngle, way)) < 2;
}

void Boss17HomingRocket::OnFrame() {
  if (!flight.randomFly) return;
  flight.t += DeltaTime();
  // This still runs in the dash, but with the default homingSpeed of 10 above the maxBulletSpeed
  // of 8 it adds nothing there.
  if (bulletSpeed < course.maxBulletSpeed) bulletSpeed += course.speedAcceleration * DeltaTime();
  if (flight.t < course.timeFlyRandom)
    Wander();
  else if (!flight.faced)
    Home();
  // Once faced, the heading is frozen and the dash goes straight on, even if the target moves
  // away.
  if (!flight.faced) transform.Turn(flight.rotationSpeed * DeltaTime());
  transform.SetPosition(transform.Position() + transform.Right() * (bulletSpeed * DeltaTime()));
}

void Boss17HomingRocket::Wander() {
  // Past the limit the acceleration turns against the rate, which makes it swing back. With the
  // defaults, 5 seconds take the rate from 30 to about 180, or to about -120 if the other sign was
  // drawn.
  if (std::abs(flight.rotationSpeed) > course.maxRotateSpeed) flight.multiple = flight.rotationSpeed > 0 ? -1 : 1;
  flight.rotationSpeed += course.angleSpeedAcceleration * DeltaTime() * flight.multiple;
}

// It can never face a target that is gone or stands within its circle: after a whole turn it dashes all the same.
void Boss17HomingRocket::Home() {
  // Wandering may end with a rate near zero, at which the search would hardly advance. The rate is
  // pushed away from zero in the direction it has, and a rate of exactly zero goes negative.
  if (std::abs(flight.rotationSpeed) < course.maxBulletSpeed)
    flight.rotationSpeed += course.angleSpeedAcceleration * DeltaTime() * (flight.rotationSpeed > 0 ? 1.f : -1.f);
  flight.searched += std::abs(flight.rotationSpeed) * DeltaTime();
  const bool isFacing = IsFacing();
  // The degrees add up whichever way it turns: at 120 a second the search gives up after about 3.3
  // seconds.
  if (!isFacing && flight.searched < 400) return;
  flight.faced = true;
  bulletSpeed = course.homingSpeed;
  // Facing implies that weapon and target exist, so they are used unchecked. A target 5 away gives
  // a limit of 8, and a dash without one ends after 3.
  const float distance = isFacing ? (weapon->OwnerTarget()->transform.Position() - transform.Position()).Length() : 0;
  LimitDistance(transform.Position(), distance + 3);
}

// --- Rolling

void RocketZ20::Fields(engine::FieldList& f) {
  EnemyBullet::Fields(f);
  f("timeBeforRoll", timeBeforRoll)("startSpeed", startSpeed)("maxSpeed", maxSpeed);
  f("speedAcceleration", speedAcceleration)("angleChangeSpeed", angleChangeSpeed);
  f("minAngleSpeed", minAngleSpeed)("maxAngleSpeed", maxAngleSpeed);
  f("minTimeRoll", minTimeRoll)("maxTimeRoll", maxTimeRoll);
}

void RocketZ20::Setup(Weapon& firedBy, float maxDistance, const engine::Vec3& startPosition) {
  EnemyBullet::Setup(firedBy, maxDistance, startPosition);
  ResetRoll();
}

void RocketZ20::ResetRoll() {
  // As tLerp starts at 1, there is nothing to ease into at first: after timeBeforRoll the rocket
  // still flies straight for wRoll seconds, and only then draws a rate.
  roll = {.moveSpeed = startSpeed, .timeBeforRoll = timeBeforRoll, .wRoll = RandomFloat(minTimeRoll, maxTimeRoll)};
}

void RocketZ20::OnFrame() {
  const float time = DeltaTime();
  // The sign of the acceleration picks the side from which maxSpeed is approached: from 8 down to
  // 3 at -2 takes 2.5 seconds.
  if (speedAcceleration > 0 ? roll.moveSpeed < maxSpeed : roll.moveSpeed > maxSpeed)
    roll.moveSpeed += speedAcceleration * time;
  if (roll.timeBeforRoll > 0) {
    roll.timeBeforRoll -= time;
  } else if (roll.tLerp < 1) {
    roll.tLerp = roll.timeLerp > 0 ? std::min(roll.tLerp + time / roll.timeLerp, 1.0f) : 1;
    // Each frame eases from the rate already reached, so the change is not linear. From 0 to 90
    // with tLerp at 0.25, 0.5, 0.75 and 1 the rate goes 22.5, 56.25, about 81.6 and 90. The last
    // share of 1 lands exactly on the target.
    roll.angleSpeed = engine::Lerp(roll.angleSpeed, roll.targetAngleSpeed, roll.tLerp);
  } else if ((roll.tRoll += time) > roll.wRoll) {
    NextRoll();
  }
  transform.Turn(roll.angleSpeed * time);
  transform.SetPosition(transform.Position() + transform.Up() * (roll.moveSpeed * time));
}

// A rate that is felt, and differs from the last.
void RocketZ20::NextRoll() {
  // The bound ends the search where no rate can fit, as when maxAngleSpeed is below minAngleSpeed;
  // the last draw is then used as it is.
  constexpr int MOST_DRAWS = 102;
  float rate = 0;
  for (int i = 0; i < MOST_DRAWS; ++i) {
    rate = RandomFloat(-maxAngleSpeed, maxAngleSpeed);
    if (std::abs(rate) >= minAngleSpeed && std::abs(rate - roll.targetAngleSpeed) >= minAngleSpeed) break;
  }
  roll.targetAngleSpeed = rate;
  roll.tRoll = roll.tLerp = 0;
  roll.wRoll = RandomFloat(minTimeRoll, maxTimeRoll);
  // Going from 30 to -60 at 45 takes 2 seconds. With an angleChangeSpeed of 0 the time is endless,
  // tLerp stays at 0, and the rocket keeps its present rate for good.
  roll.timeLerp = angleChangeSpeed > 0 ? std::abs(rate - roll.angleSpeed) / angleChangeSpeed : INFINITY;
}

// --- Along a path

void Boss24Rocket::Fields(engine::FieldList& f) {
  EnemyBullet::Fields(f);
  f.Required("Icon", Icon)("Layers", Layers);
}

// Explode hides the icon, so it has to be shown again when the rocket is reused.
void Boss24Rocket::OnEnabled() { Icon->SetActive(true); }

void Boss24Rocket::OnDisabled() {
  EnemyBullet::OnDisabled();
  warningObj.Hide();
}

// Speed, damage and OwnerBase should be set by the caller beforehand: the speed is read here, the
// other two when the path ends.
void Boss24Rocket::ShotRocket(engine::Waypoints path, const engine::Curve& rocketCurve,
                              engine::Ref<engine::Object> burst, float radius, float scale, Mark warning) {
  fxExplose = burst;
  exploseRadius = radius;
  fxScale = scale;
  warningObj = std::move(warning);
  engine::MoveAlong(transform, std::move(path), engine::EPath::CatmullRom, engine::AtSpeed(bulletSpeed))
      .Ease(rocketCurve)
      .Facing()
      .OnComplete({this, [this] { Explose(); }});
}

void Boss24Rocket::Explose() {
  Icon->SetActive(false);
  const engine::Vec3 place = transform.Position();
  if (fxExplose) Utils::Spawn(*fxExplose, place).transform.SetLocalScale({fxScale, fxScale, fxScale});
  BlastVehicle(place, exploseRadius, damage, OwnerBase.Get(), Layers);
  // Only colliders that carry a CoverObstacle are hurt here, since the vehicle has had its share
  // from BlastVehicle.
  for (engine::Collider* hit : engine::InCircle(place, exploseRadius, Layers))
    if (GameUnit* cover = hit->Get<CoverObstacle>()) cover->TakeDamage(damage, OwnerBase.Get());
  Despawn();
}

void WindingShot::Fields(engine::FieldList& f) {
  f.Required("rocketPrefabs", rocketPrefabs)("rocketCurve", rocketCurve)("firstCircleOffset", firstCircleOffset);
  f("warningObj", warningObj)("fxExplose", fxExplose)("exploseDamageRadius", exploseDamageRadius)("fxScale", fxScale);
}

void WindingShot::Send(const PerformanceSkill& skill, Vec2 start, Vec2 ahead, Vec2 target, float speed) const {
  const Vec2 way = target - start;
  // Both the distance along the way and the scatter grow with the share. With firstCircleOffset
  // 0.3 and a way of 10, the first point lies 1.5 along with a scatter of up to 1.5, the second
  // 6.5 along with up to 6.5.
  const auto about = [&](float share) { return start + way * share + engine::RandomInCircle(way.Length() * share); };
  const float first = firstCircleOffset / 2;
  Boss24Rocket& rocket = SpawnSkillBullet(skill, *rocketPrefabs, start);
  rocket.bulletSpeed = speed;
  rocket.ShotRocket({ahead, about(first), about(first + 0.5f), target}, rocketCurve, fxExplose, exploseDamageRadius,
                    fxScale, Mark(warningObj, target, exploseDamageRadius));
}

}  // namespace ZD
