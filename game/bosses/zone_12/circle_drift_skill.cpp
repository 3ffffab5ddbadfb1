/*
 * Turns the owner towards its target, shoots a rope ahead and, if that sticks, swings the owner
 * round the spot while fires are lit at two wheel points. Perform runs these steps in order.
 * ShotRope leaves the live rope in currentRopes, which the wait, the anchor of the swing and the
 * clean-up in Relax all read.
 */
#include "game/bosses/zone_12/circle_drift_skill.h"

#include "engine/anim/animator.h"
#include "engine/time/clock.h"
#include "game/core/pool/spawn.h"
#include "game/core/utils/turning.h"
#include "game/data/tables/unit_stat_tables.h"
#include "game/enemy/bullets/lines/rope_bullet.h"
#include "game/enemy/weapons/weapon.h"
#include "game/enemy/zones/aoe_effect.h"
#include "game/units/enemy.h"

namespace ZD {

using engine::Routine;
using engine::Vec2;

static const engine::Registered<CircleDriftSkill> registered;

constexpr float ROPE_PATIENCE = 5;  // seconds for the hook to stick
constexpr float SWING_ANIMATION_SPEED = 2;

void CircleDriftSkill::Fields(engine::FieldList& f) {
  ScriptedSkill::Fields(f);
  f.Required("RopeBulletPrefab", RopeBulletPrefab).Required("FakeWeapon", FakeWeapon).Required("RootRope", RootRope);
  f.Required("MainGun", MainGun).Required("BodyAnim", BodyAnim).Required("ArrowAnim", ArrowAnim);
  f("wayMark", wayMark)("MaxDistance", MaxDistance)("AngleRotate", AngleRotate)("SpeedRotate", SpeedRotate);
  f("PointCheckSide", PointCheckSide)("OffsetAngleRotateLeft", OffsetAngleRotateLeft);
  f("OffsetAngleRotateRight", OffsetAngleRotateRight)("FirePrefab", FirePrefab)("OffsetSpawn1", OffsetSpawn1);
  f("OffsetSpawn2", OffsetSpawn2)("IntervalSpawnFire", IntervalSpawnFire)("DamageFireMulti", DamageFireMulti);
  probe.Fields(f);
  fire.Fields(f);
}

void CircleDriftSkill::Init(const SkillStats& stats, const GameMultiplier& multiplier) {
  ScriptedSkill::Init(stats, multiplier);
  BulletSpeed = stats.BulletSpeed;
}

void CircleDriftSkill::Warning(bool show) {
  if (wayMark) wayMark->SetActive(show);
}

Routine CircleDriftSkill::Perform() {
  isEndDrift = false;
  Warning(true);
  co_await Helper::RotateTo(TargetPosition(), Owner->object, 4 * Owner->RotateSpeed);
  Warning(false);
  ShotRope();
  const double givesUp = engine::GameTime() + ROPE_PATIENCE;
  // Three things end this wait: the rope is gone, it has stuck, or its time is up. That is why the
  // next line has to ask again before it takes the rope's position as the anchor.
  co_await engine::Until(
      [=, this] { return !currentRopes || currentRopes->isPlugGround || engine::GameTime() > givesUp; });
  if (currentRopes && currentRopes->isPlugGround) co_await StartDriftCircle(currentRopes->transform.Position());
}

void CircleDriftSkill::ShotRope() {
  ArrowAnim->Trigger("Attack1");
  const Vec2 direction = Owner->transform.Up();
  RopeBullet& rope = Utils::Spawn(*RopeBulletPrefab, RootRope->transform.Position());
  rope.SetWeapon(*FakeWeapon);
  rope.rootIsWeapon = false;
  rope.otherRoot = RootRope;
  rope.damage = Damage;
  // The range counts from the owner's position, though the rope itself starts at RootRope.
  rope.SetDestination(Vec2(Owner->transform.Position()) + direction * MaxDistance);
  rope.SetDirection(direction);
  rope.bulletSpeed = BulletSpeed;
  currentRopes = rope;
}

bool CircleDriftSkill::SwingsCounterClockwise() const {
  const Vec2 aside = transform.Position() - PointCheckSide;
  // The product is positive when both parts have the same sign: (2, 1) gives 2 and (-2, 1) gives
  // -2. Level with the point on either axis it is 0, and the swing goes clockwise.
  return aside.x * aside.y > 0;
}

Routine CircleDriftSkill::StartDriftCircle(Vec2 anchor) {
  // The arc is divided by this speed below; at 0 the time would have no end, and the swing would
  // last until a wall.
  if (SpeedRotate <= 0) co_return;
  engine::Transform& car = Owner->transform;
  const bool counterClockwise = SwingsCounterClockwise();
  const float slant = counterClockwise ? OffsetAngleRotateRight : OffsetAngleRotateLeft;
  car.SetAngle(engine::AngleOf(anchor - car.Position()) + slant);
  BodyAnim->Trigger("Move");
  BodyAnim->speed = SWING_ANIMATION_SPEED;
  // The arc is measured in time: 180 degrees at 360 a second take 0.5 s. The wall is tested before
  // each step, the first included, so a car that already touches one does not swing at all.
  for (float elapsed = 0, sinceFire = 0; elapsed < AngleRotate / SpeedRotate && !probe.Touches(Owner->object);) {
    // No fire is lit at the start. With an interval of 0.3 s, a swing of 0.5 s lights one pair.
    if (sinceFire > IntervalSpawnFire) {
      for (const Vec2 wheel : {OffsetSpawn1, OffsetSpawn2})
        fire.Light(FirePrefab, transform.ToWorld(wheel), Damage * DamageFireMulti);
      sinceFire = 0;
    }
    co_await Wait(0);
    // The frame's time is read after the wait, so the turn and both clocks go by the same step.
    car.TurnAround(anchor, (counterClockwise ? SpeedRotate : -SpeedRotate) * engine::DeltaTime());
    MainGun->transform.SetUp(Vec2(MainGun->transform.Position()) - anchor);
    elapsed += engine::DeltaTime();
    sinceFire += engine::DeltaTime();
  }
}

// Does not depend on how far Perform got: the marker, the faster animation and the rope are each
// put back or removed, and a rope that is already gone is passed over.
void CircleDriftSkill::Relax() {
  Warning(false);
  if (BodyAnim) {
    BodyAnim->speed = 1;
    BodyAnim->Trigger("Idle");
  }
  if (currentRopes) currentRopes->Despawn();
  isEndDrift = true;
}

}  // namespace ZD
