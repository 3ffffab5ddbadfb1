/*
 * Two ways for a vehicle to ram, sharing their effects through RamSkill. The first drives to a
 * point beyond the target and gets its hits from OnEnter, which leaves them in Owner->Hit and
 * hitPos for Perform to read once the drive has ended. The second glides along a length worked out
 * beforehand and feels ahead of itself on the way, so it ends at the first thing it meets and
 * backs off from there.
 */
#include "game/enemy/ai/skills/charges/armored_vehicle_skills.h"

#include "engine/physics/collider.h"
#include "engine/physics/query.h"
#include "game/core/pool/spawn.h"
#include "game/core/utils/constant.h"
#include "game/units/base_mover.h"
#include "game/units/enemy.h"

namespace ZD {

using engine::Routine;
using engine::Vec2;
using engine::Vec3;

static const engine::Registered<ArmoredVehicleSkill> registered;
static const engine::Registered<ArmoredVehicleSkill2> registered2;

static constexpr int BACK_OFF_PROBES = 5;

void RamSkill::Fields(engine::FieldList& f) {
  ChargeSkill::Fields(f);
  f("KnockbackDistance", KnockbackDistance)("hitFx", hitFx)("hitFxScale", hitFxScale)("goreFx", goreFx);
  f("goreScale", goreScale)("goreOffset", goreOffset)("goreRotation", goreRotation);
  f("PlayFXGore", &RamSkill::PlayFXGore);
}

void RamSkill::PlayFXGore() {
  if (!goreFx) return;
  Utils::Spawn(*goreFx, Ahead(goreOffset), transform.Angle() + goreRotation).transform.SetLocalScale({goreScale, 1});
}

void RamSkill::PlayHitFx(Vec2 place) const {
  if (hitFx) Utils::Spawn(*hitFx, place).transform.SetLocalScale({hitFxScale, 1});
}

// --- Through the player

void ArmoredVehicleSkill::Fields(engine::FieldList& f) {
  RamSkill::Fields(f);
  f("TakeRunUpDistance", TakeRunUpDistance)("ThroughDistance", ThroughDistance)("OnHit", OnHitEvent);
}

Routine ArmoredVehicleSkill::Perform() {
  Owner->Hit = false;
  // Fixed before the run-up, so a target that moves away during it can escape. With the target at
  // (0, -4), the vehicle facing down and a ThroughDistance of 0.5, it drives to (0, -4.5).
  const Vec3 destination = TargetPosition() + Vec3(transform.Up() * ThroughDistance);
  Warning(true);
  Trigger("TakeRunUp");
  // Distance over pace gives the time: 1 unit at a pace of 2 takes half a second. The pace has to
  // be above zero.
  co_await Glide(Ahead(-TakeRunUpDistance), TakeRunUpDistance / OwnPace());

  Warning(false);
  Trigger("Gore");
  PlayFXGore();
  ActiveFXGore(true);
  SetPace(MoveSpeedGore);
  co_await GoTo(destination);
  if (Owner->Mover) Owner->Mover->Stop();
  // MoveSpeedGore holds for the drive alone; the bounce below is timed by OwnPace again.
  ResetPace();
  if (!Owner->Hit) co_return;

  OnHitEvent.Raise();
  // Touching the player again while bouncing back must not hurt him a second time. Relax allows
  // hits again.
  canHit = false;
  PlayHitFx(hitPos);
  co_await Glide(Ahead(-KnockbackDistance), KnockbackDistance / OwnPace());
}

void ArmoredVehicleSkill::Relax() {
  RamSkill::Relax();
  Trigger("Idle");
  canHit = true;
}

void ArmoredVehicleSkill::OnEnter(engine::Collider& other) {
  if (!canHit || !other.object.HasTag(Constant::TAG_PLAYER)) return;
  Owner->Hit = true;
  hitPos = other.ClosestPoint(transform.Position());
  Hurt(other);
}

// --- Up to the first thing

void ArmoredVehicleSkill2::Fields(engine::FieldList& f) {
  RamSkill::Fields(f);
  f("KnockbackDistanceByCol", KnockbackDistanceByCol)("TimeKnockback", TimeKnockback)("curveGore", curveGore);
  f("TimeDelayFXKnockback", TimeDelayFXKnockback)("timebettwenfx", timebettwenfx);
  f("goreTargetOffset", goreTargetOffset)("layerCheckCollision", layerCheckCollision);
  f("offsetFront", offsetFront)("radiusCheckLayerFront", radiusCheckLayerFront);
  f("offsetBehind", offsetBehind)("radiusCheckLayer", radiusCheckLayer);
}

Routine ArmoredVehicleSkill2::Perform() {
  // An older tween on this object would compete with the glides below.
  engine::KillTweens(object);
  const float length = TargetDistance() + goreTargetOffset;
  destination = Ahead(length);
  // Length and time are taken before it backs off, so the glide covers that extra ground in the
  // same time. A length of 6 at a speed of 8 gives 0.75 seconds; a speed of 0 gives 0 instead of a
  // division by zero.
  const float timeAttack = MoveSpeedGore > 0 ? length / MoveSpeedGore : 0;
  RunBeside(PlayGoreEffects());
  Warning(true);
  co_await BackOff(KnockbackDistance);

  Warning(false);
  ActiveFXGore(true);
  bool hasMet = false;
  // The glide goes on for as long as the check returns true. hasMet keeps the last answer, which
  // tells a collision from an arrival once the glide is over.
  co_await GlideWhile(destination, timeAttack, curveGore, [&] { return !(hasMet = MeetsSomething()); });
  ActiveFXGore(false);
  EndCharge();
  if (hasMet) co_await BackOff(KnockbackDistanceByCol);
}

Routine ArmoredVehicleSkill2::PlayGoreEffects() {
  // The second delay counts from the first effect: 0.3 and 0.2 show them at 0.3 and 0.5 seconds,
  // running beside the charge.
  for (const float delay : {TimeDelayFXKnockback, timebettwenfx}) {
    co_await Wait(delay);
    PlayFXGore();
  }
}

// As far as there is room: all of the way, or a half, a third...
Routine ArmoredVehicleSkill2::BackOff(float most) {
  const Vec2 back = -transform.Up(), feeler = transform.ToWorld(offsetBehind);
  // The first free length wins: for a most of 1 it tries 1, 0.5, 0.33, 0.25 and 0.2. If all are
  // blocked the length stays 0, and it glides on the spot for TimeKnockback.
  float length = 0;
  for (int part = 1; part <= BACK_OFF_PROBES && length == 0; ++part) {
    const float tried = most / static_cast<float>(part);
    if (!engine::CastCircle(feeler, radiusCheckLayer, back, tried, layerCheckCollision, &Owner->object)) length = tried;
  }
  return Glide(Ahead(-length), TimeKnockback, curveGore);
}

bool ArmoredVehicleSkill2::MeetsSomething() {
  const Vec2 front = transform.ToWorld(offsetFront);
  // The player's layer is added here, so he is met even when layerCheckCollision doesn't list it.
  const engine::LayerMask layers = layerCheckCollision | engine::LayerMask{"PLAYER"};
  const engine::Collider* met = engine::FirstInCircle(front, radiusCheckLayerFront, layers, &Owner->object);
  if (!met) return false;
  // The effect shows for whatever was met, but only the player is hurt.
  PlayHitFx(front);
  if (met->object.HasTag(Constant::TAG_PLAYER)) Hurt(*met);
  return true;
}

}  // namespace ZD
