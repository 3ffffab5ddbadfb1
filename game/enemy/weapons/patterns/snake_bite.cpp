/*
 * Waits for a first Attack, then lets OnLateFrame run it by the distance to the target: it comes
 * up through Attack, hides through Deactive and starts a Bite when the pause is over. What belongs
 * to one life sits in `life`, which OnDisabled resets.
 */
#include "game/enemy/weapons/patterns/snake_bite.h"

#include <utility>

#include "engine/anim/animator.h"
#include "engine/physics/collider.h"
#include "engine/time/clock.h"
#include "game/core/pool/spawn.h"
#include "game/units/game_unit.h"

namespace ZD {

static const engine::Registered<SnakeBite> registered;

void SnakeBite::Fields(engine::FieldList& f) {
  GunWeapon::Fields(f);
  f.Required("anim", anim).Required("icon", icon)("attackCollider", attackCollider);
  f("activeTrigger", activeTrigger)("deactiveTrigger", deactiveTrigger)("attackTrigger", attackTrigger);
  f("activeBool", activeBool)("deltaXFloatSet", deltaXFloatSet)("deltaYFloatSet", deltaYFloatSet);
  f("startDelay", startDelay)("attackDelay", attackDelay)("attackRange", attackRange)("animDelay", animDelay);
  f("damageDealDelay", damageDealDelay)("canDeactive", canDeactive)("deactiveDistance", deactiveDistance);
  f("spawnObstacl", spawnObstacl)("obstaclePrf", obstaclePrf)("BiteDone", &SnakeBite::BiteDone);
  f("SpawnObstacle", &SnakeBite::SpawnObstacle)("DespawnObstacle", &SnakeBite::DespawnObstacle);
}

void SnakeBite::Attack() {
  life.started = life.actived = true;
  anim->Trigger(activeTrigger);
  anim->Set(activeBool, 1);
  Run(ComeUp());
}

engine::Routine SnakeBite::ComeUp() {
  co_await engine::Seconds(startDelay);
  // It may have hidden again during the delay, and must not become hittable while it is down.
  if (life.actived) SetHittable(true);
}

void SnakeBite::Deactive() {
  // Returns with actived still true, so one that can't hide stays up and goes on biting however
  // far the target went.
  if (!canDeactive) return;
  life.actived = false;
  anim->Trigger(deactiveTrigger);
  anim->Set(activeBool, 0);
  SetHittable(false);
}

void SnakeBite::SetHittable(bool on) {
  if (Owner) Owner->CanBeAttacked = Owner->TakeDamageByPlayerBullet = on;
  if (attackCollider) attackCollider->SetEnabled(on);
}

void SnakeBite::OnLateFrame() {
  if (!life.started || IsHeld() || !OwnerTarget()) return;
  const engine::Vec2 way = OwnerTarget()->transform.Position() - Owner->transform.Position();
  const bool isNear = way.Length() <= deactiveDistance;
  if (life.actived != isNear) isNear ? Attack() : Deactive();
  if (!life.actived) return;
  anim->Set(deltaXFloatSet, way.Normalized().x);
  anim->Set(deltaYFloatSet, way.Normalized().y);
  // Counts while the target is out of reach too. By default a target 3 away keeps it up but is
  // beyond the 2 of a bite, so it bites as soon as the target steps close enough.
  life.sinceBite += engine::DeltaTime();
  if (life.sinceBite > attackDelay && way.Length() < attackRange) Run(Bite(way));
}

// The way is fixed when the bite starts: a target that moves during damageDealDelay can slip past
// the bullet.
engine::Routine SnakeBite::Bite(engine::Vec2 way) {
  life.sinceBite = 0;
  anim->Trigger(attackTrigger);
  angle = engine::AngleOf(way);
  // The same angle that DealDamage fires at, so icon and bullet agree.
  icon->transform.SetAngle(angle - 90);
  co_await engine::Seconds(damageDealDelay);
  DealDamage();
  co_await engine::Seconds(animDelay);
  BiteDone();
}

void SnakeBite::DealDamage() {
  MaxDistance = attackRange;
  Fire(transform.Position(), bulletSpeed, angle - 90);
  // Named by its class because PlayFx is overridden here to do nothing.
  GunWeapon::PlayFx();
}

void SnakeBite::BiteDone() { icon->transform.SetAngle(0); }

void SnakeBite::SpawnObstacle() {
  if (!obstaclePrf || !spawnObstacl || !Owner || life.currentObstacle) return;
  life.currentObstacle = Utils::Spawn(*obstaclePrf, Owner->transform.Position(), 0, &Owner->object);
}

void SnakeBite::DespawnObstacle() { Utils::Despawn(std::exchange(life.currentObstacle, nullptr).Get()); }

void SnakeBite::OnDisabled() {
  GunWeapon::OnDisabled();
  // Has to come before the reset, which would drop the reference to the obstacle and leave it
  // standing.
  DespawnObstacle();
  life = {};
}

}  // namespace ZD
