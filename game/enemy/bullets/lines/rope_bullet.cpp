/*
 * Throws a grapnel toward a destination, plants it where it arrives or strikes, and redraws the
 * rope from root to head each frame. isPlugGround divides its life in two: before it the head
 * flies, after it the head stays put and OnUpdateRope is raised. The shock variant hooks into the
 * planting to start a routine that hurts whatever lies across the rope. A weapon must be set
 * before the first frame, or the rope despawns, and the destination after enabling, which resets
 * it.
 */
#include "game/enemy/bullets/lines/rope_bullet.h"

#include <utility>

#include "engine/physics/collider.h"
#include "engine/render/line.h"
#include "engine/time/clock.h"
#include "game/core/pool/spawn.h"
#include "game/effects/lightning_fx_raylight.h"
#include "game/enemy/bullets/lines/shock_line.h"
#include "game/enemy/weapons/weapon.h"

namespace ZD {

using engine::Vec2;

static const engine::Registered<RopeBullet> registered;
static const engine::Registered<RopeShockBullet> registeredShock;

void RopeBullet::Fields(engine::FieldList& f) {
  EnemyBullet::Fields(f);
  f.Required("ropeLine", ropeLine)("rootIsWeapon", rootIsWeapon)("otherRoot", otherRoot);
}

// With no destination set, both distances in Fly are 0 and the rope plants itself on its first
// frame. The collider is turned on again because planting turned it off in the life before.
void RopeBullet::OnEnabled() {
  startPos = destination = transform.Position();
  isPlugGround = false;
  collider->SetEnabled(true);
}

void RopeBullet::OnDisabled() {
  EnemyBullet::OnDisabled();
  ropeLine->points.clear();
  isPlugGround = false;
  OnPlugGround = {};
}

void RopeBullet::SetWeapon(Weapon& thrower) { weapon = thrower; }

// The limit is measured from startPos, so this has to come after OnEnabled has stored it.
void RopeBullet::SetMaxDistace(float maxDistance) {
  if (maxDistance > 0) LimitDistance(startPos, maxDistance);
}

Vec2 RopeBullet::Root() const {
  if (rootIsWeapon && weapon) return weapon->transform.Position();
  return otherRoot ? otherRoot->transform.Position() : startPos;
}

void RopeBullet::OnFrame() {
  if (!weapon) return Despawn();
  if (isPlugGround) {
    SetDirection(transform.Position() - weapon->transform.Position());
    OnUpdateRope.Raise();
  } else {
    Fly();
  }
  // Flying or a listener may have ended the rope by now, and drawing it then would refill the
  // points that OnDisabled cleared.
  if (!IsOver()) ropeLine->points = {Root(), transform.Position()};
}

// The way is measured from the start, so a step past the destination still counts as an arrival.
// With 3 to go, a head at 2.9 may step to 3.1, and it plants there on the next frame.
void RopeBullet::Fly() {
  const engine::Vec3 here = transform.Position();
  if ((here - startPos).Length() >= (destination - startPos).Length()) return BulletPlugGround();
  transform.SetPosition(here + (destination - startPos).Normalized() * (bulletSpeed * engine::DeltaTime()));
}

// Arrive may end the bullet, so it is planted only if it is still there afterwards.
void RopeBullet::OnFar() {
  if (isPlugGround) return;
  OnMaxDistance.Raise();
  Arrive();
  if (!IsOver()) BulletPlugGround();
}

void RopeBullet::BulletPlugGround() {
  collider->SetEnabled(false);
  isPlugGround = true;
  OnPlugGround(transform.Position());
}

void RopeBullet::ImpactGameUnit(GameUnit& unit) {
  Hit(unit);
  PlayFx();
  if (!IsOver()) BulletPlugGround();
}

void RopeBullet::ImpactObstacle(engine::Collider& /*obstacle*/) {
  if (canImpactObstacle) BulletPlugGround();
}

// --- Under current

void RopeShockBullet::Fields(engine::FieldList& f) {
  RopeBullet::Fields(f);
  f.Required("prfFXLightning", prfFXLightning)("radiusLine", radiusLine)("timeDPS", timeDPS);
  f("layerDealDamage", layerDealDamage)("delayAppear", delayAppear)("wayMark", wayMark);
}

// OnDisabled empties OnPlugGround but leaves OnUpdateRope alone, so this one subscription serves
// the later lives too.
void RopeShockBullet::OnCreated() {
  RopeBullet::OnCreated();
  OnUpdateRope.Add(this, &RopeShockBullet::UpdateSkill);
}

void RopeShockBullet::OnDisabled() {
  RopeBullet::OnDisabled();
  if (const auto line = std::exchange(fxLight, nullptr)) line->HideLine();
  if (wayMark) wayMark->SetActive(false);
}

// The flag has to be read before the base sets it. The other way round the current would never
// start, and without the check a second planting would start a second routine.
void RopeShockBullet::BulletPlugGround() {
  if (!isPlugGround) Run(IExcuteSkill(delayAppear));
  RopeBullet::BulletPlugGround();
}

// Until the delay has passed there is no fxLight, so the way mark alone shows where the current
// will run. It is as wide as the cast: a radius of 0.2 gives 0.4.
void RopeShockBullet::UpdateSkill() {
  const Vec2 root = weapon->transform.Position(), head = transform.Position();
  if (fxLight) fxLight->ShowLine(root, head);
  if (!wayMark) return;
  wayMark->transform.SetLocalScale({2 * radiusLine, (head - root).Length(), 1});
  wayMark->SetActive(true);
}

// With the default times the ticks come 0.2, 0.7 and 1.2 seconds after planting. Each casts from
// the head toward where the weapon is now, and the loop ends once the weapon is gone.
engine::Routine RopeShockBullet::IExcuteSkill(float delay) {
  co_await engine::Seconds(delay);
  fxLight = Utils::Spawn(*prfFXLightning, transform.Position());
  while (weapon) {
    UpdateSkill();
    ShockAlong(transform.Position(), weapon->transform.Position(), radiusLine, layerDealDamage, damage, Shooter());
    co_await engine::Seconds(timeDPS);
  }
}

}  // namespace ZD
