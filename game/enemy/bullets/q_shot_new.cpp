/*
 * Ends a looping shot with a marked last leg and a blast. SetUp stores what the blast needs, and
 * WaitShot uses it when the leg is over. The object is despawned last, after the damage and the
 * event.
 */
#include "game/enemy/bullets/q_shot_new.h"

#include "engine/anim/animator.h"
#include "game/core/pool/spawn.h"
#include "game/enemy/bullets/explosives/ring_damage.h"
#include "game/enemy/bullets/glide.h"
#include "game/enemy/zones/mark.h"
#include "game/units/game_unit.h"

namespace ZD {

static const engine::Registered<QShotNew> registered;

void QShotNew::Fields(engine::FieldList& f) {
  QShotBullet::Fields(f);
  f("Damage", Damage)("maxRadius", maxRadius)("MultiTakeDamageEnemy", MultiTakeDamageEnemy)("Layers", Layers);
  f("bullet", bullet)("ScaleOffset", ScaleOffset)("fxAlert", fxAlert)("animRocket", animRocket);
  f("ExplodeDespawn", ExplodeDespawn);
}

void QShotNew::SetUp(float damage, float radius, engine::LayerMask layers, float factor, GameUnit* owner) {
  Damage = damage;
  maxRadius = radius;
  Layers = layers;
  MultiTakeDamageEnemy = factor;
  Owner = owner;
}

engine::Routine QShotNew::WaitShot(float Dis2) {
  if (animRocket) animRocket->Play("End");
  // The mark is placed once, Dis2 from here towards where the target is now: from (0, 0) with the
  // target at (0, 10) and Dis2 = 5 it lies at (0, 5). As a local of the routine it lives until the
  // blast is over.
  const engine::Vec3 here = transform.Position();
  const Mark alert(fxAlert, here + (Target->transform.Position() - here).Normalized() * Dis2, maxRadius,
                   FlightTime(Dis2, flight.speed));
  co_await FlyLeg(Dis2);
  if (ExplosionFXPrefab) Utils::Spawn(*ExplosionFXPrefab, transform.Position()).transform.SetLocalScale(ScaleOffset);
  ExplodeRocket();
  ExplodeDespawn.Raise();
  Utils::Despawn(object);
}

void QShotNew::ExplodeRocket() {
  if (bullet) bullet->Arrive();
  DamageInRings(transform.Position(), {{.Radius = maxRadius}}, Damage, Layers, Owner.Get(), MultiTakeDamageEnemy);
}

}  // namespace ZD
