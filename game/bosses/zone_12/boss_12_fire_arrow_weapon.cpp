/*
 * Runs a weapon's attack in stages: its owner turns to the target, backs away while it fires
 * bullets, then lobs arrows on curved ways. The retreat and the stream run side by side and end
 * each other, through isBlocked and the steering handle. That handle holds whichever routine is
 * steering the owner at the time, so Relax can stop it when the attack ends. attackComplete is
 * cleared at the start and set in Relax, for the boss to poll.
 */
#include "game/bosses/zone_12/boss_12_fire_arrow_weapon.h"

#include "engine/anim/animator.h"
#include "engine/time/clock.h"
#include "game/core/pool/spawn.h"
#include "game/core/utils/turning.h"
#include "game/enemy/ai/movers/face_way.h"
#include "game/enemy/bullets/base_bullet_animation.h"
#include "game/enemy/bullets/glide.h"
#include "game/enemy/weapons/throws/curved_throws.h"
#include "game/enemy/zones/mark.h"
#include "game/units/game_unit.h"

namespace ZD {

using engine::Routine;
using engine::Seconds;
using engine::Vec2;

static const engine::Registered<Boss12FireArrowWeapon> registered;

constexpr float FIRST_TURN_SPEED = 720, AIM_SPEED = 360;
constexpr float STEERS_BEYOND = 5;  // degrees
constexpr float USUAL_WAY = 8;

void Boss12FireArrowWeapon::Fields(engine::FieldList& f) {
  PacingWeapon::Fields(f);
  f.Required("baseGunTransform", baseGunTransform).Required("BodyAnim", BodyAnim).Required("ArrowAnim", ArrowAnim);
  f("moveBackSpeed", moveBackSpeed)("rotationSpeed", rotationSpeed)("angleDynamic", angleDynamic);
  f("bulletNumb", bulletNumb)("bulletDelay", bulletDelay)("betweenTwoTurnDelay", betweenTwoTurnDelay);
  f.Required("ArrowPrefabs", ArrowPrefabs)("arrowNumb", arrowNumb)("arrowDelay", arrowDelay)("endDelay", endDelay);
  f("arrowDamageMul", arrowDamageMul)("arrowSpeed", arrowSpeed)("minBulletSpeed", minBulletSpeed);
  f("offsetMidX", offsetMidX)("offsetMidY", offsetMidY)("offsetEndY", offsetEndY)("animationCurve", animationCurve);
  f("isFixAnimatorSpeedBulletTime", isFixAnimatorSpeedBulletTime)("timeBase", timeBase)("landingMark", landingMark);
  f("fireSpeareDirectionNumb", fireSpeareDirectionNumb)("fireSpeareWaveCount", waves.waveCount);
  f("distanceBetweenWays", waves.waveDistance)("eachWayDelay", waves.waveCooldown)("waveRotateCap", waves.rotateCap);
  f("FireLifeTimeEnd", FireLifeTimeEnd)("DamageFireMulti", DamageFireMulti);
  probe.Fields(f);
  fire.Fields(f);
}

Routine Boss12FireArrowWeapon::Perform() {
  // Both flags are left over from the last attack; an old isBlocked would keep the stream from
  // firing at all.
  attackComplete = isBlocked = false;
  AttackWarning(true);
  co_await Helper::RotateTo(TargetPosition(), Owner->object, FIRST_TURN_SPEED);
  AttackWarning(false);
  co_await FireStream();
  co_await LobArrows();
  co_await Seconds(endDelay);
}

void Boss12FireArrowWeapon::Relax() {
  steering.Stop();
  AttackWarning(false);
  attackComplete = true;
}

// --- The retreat

Routine Boss12FireArrowWeapon::FireStream() {
  steering = Run(MoveBack());
  // A retreat that meets a wall ends the stream at the next check, after the current delay.
  // Otherwise ten bullets at 0.3 seconds take 2.7, as none is waited for after the last.
  for (int fired = 1; fired <= bulletNumb && !isBlocked; ++fired) {
    ArrowAnim->Trigger("Attack1");
    PlayFxAt(baseGunTransform->transform.Position());
    Fire(baseGunTransform->transform.Position(), bulletSpeed, Owner->transform.Angle());
    if (fired < bulletNumb) co_await Seconds(bulletDelay);
  }
  // When the bullets run out first, the retreat is still going and must be stopped here.
  steering.Stop();
  BodyAnim->Trigger("Idle");
}

Routine Boss12FireArrowWeapon::MoveBack() {
  BodyAnim->Trigger("MoveBack");
  while (!probe.Touches(Owner->object)) {
    // In a pause the step is zero: the owner neither moves nor turns, but the routine lives on.
    const float seconds = Owner->IsPausing ? 0 : engine::DeltaTime();
    Owner->transform.Move(Owner->transform.Up() * (-moveBackSpeed * seconds));
    // With the owner at angle 0 and the target straight above, the angle to it is 90, so an
    // angleDynamic of -90 leaves no error.
    const float error = GetToTargetAngle() + angleDynamic;
    // The turn has a fixed size per frame, 3 degrees at a speed of 180 and 60 frames a second.
    // Without the dead zone it would overshoot and tremble about the right angle.
    if (std::abs(error) > STEERS_BEYOND) Owner->transform.Turn(std::copysign(rotationSpeed * seconds, error));
    co_await engine::NextFrame();
  }
  BodyAnim->Trigger("Idle");
  isBlocked = true;
}

float Boss12FireArrowWeapon::GetToTargetAngle() const {
  return engine::AngleBetween(Owner->transform.Angle(), engine::AngleOf(TargetPosition() - transform.Position()));
}

Vec2 Boss12FireArrowWeapon::TargetPosition() const {
  return OwnerTarget() ? OwnerTarget()->transform.Position() : Owner->transform.ToWorld({0, USUAL_WAY});
}

// --- The arrows

Routine Boss12FireArrowWeapon::LobArrows() {
  // Aiming lasts until the last arrow leaves: with the defaults, 1 + 1 * (2 - 1) = 2 seconds.
  const float aimTime = betweenTwoTurnDelay + arrowDelay * static_cast<float>(arrowNumb - 1);
  steering = Run(Helper::FollowPlayerTime(Owner->Target, Owner->object, AIM_SPEED, aimTime, 180));
  co_await Seconds(betweenTwoTurnDelay);
  for (int fired = 1; fired <= arrowNumb; ++fired) {
    ArrowAnim->Trigger("Attack1");
    ShootArrow();
    if (fired < arrowNumb) co_await Seconds(arrowDelay);
  }
}

engine::Waypoints Boss12FireArrowWeapon::GetListPositon() const {
  // The end lies beyond the target on the same line. From (0, 0) to a target at (0, 6), an
  // offsetEndY of 2 gives (0, 8), and an offsetMidY of 0.5 puts the middle at (0, 4) before it is
  // moved aside.
  const Vec2 start = transform.Position(), aim = TargetPosition(), end = aim + (aim - start).Normalized() * offsetEndY;
  const Vec2 aside = TankSpawnerShotSkill2::GetOffset(start, end, aim.x < start.x);
  return {start, start + (end - start) * offsetMidY + aside * offsetMidX, end};
}

void Boss12FireArrowWeapon::ShootArrow() {
  Boss12FireArrowBullet& arrow = Utils::Spawn(*ArrowPrefabs, baseGunTransform->transform.Position());
  arrow.damage = damage * arrowDamageMul;
  // Hit and fire are both reckoned from the weapon's damage: 10 gives 20 for the arrow and 10 for
  // its fire with the default factors.
  arrow.Init(fireSpeareDirectionNumb, waves, fire, damage * DamageFireMulti, FireLifeTimeEnd, Owner.Get());
  const engine::Waypoints points = WithoutStart(GetListPositon(), arrow.transform);
  const float length = CurveLength(arrow, points);
  // Longer ways are flown faster if minBulletSpeed is below 1. With 0.5 and an arrowSpeed of 10, a
  // way of 4 gets 7.5, a way of 8 gets 10 and one of 16 gets 15.
  const float seconds = FlightTime(length, arrowSpeed * (minBulletSpeed + length * (1 - minBulletSpeed) / USUAL_WAY));
  // The animation is stretched to the flight: 2 seconds of it in a flight of 0.5 play at speed 4.
  // A flight of no length would divide by zero.
  if (auto* spin = arrow.Get<BaseBulletAnimation>(); spin && isFixAnimatorSpeedBulletTime && seconds > 0)
    spin->SetSpeed(timeBase / seconds);
  // The mark covers the first wave's distance and the radius of a fire beyond it, around the end
  // of the way.
  Mark(landingMark, points.back(), waves.waveDistance + fire.RadiusFire, seconds).LeaveTo(arrow, seconds);
  FlyAlong(arrow, points, seconds, animationCurve).OnComplete({&arrow, [&arrow] { arrow.Explose(); }});
}

}  // namespace ZD
