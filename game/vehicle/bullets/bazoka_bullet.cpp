/*
 * Puts a blast in place of the plain spark, with size and damage taken from the bullet's stats and
 * from bonuses that last one flight.
 */
#include "game/vehicle/bullets/bazoka_bullet.h"

#include "engine/physics/collider.h"
#include "game/core/pool/spawn.h"
#include "game/vehicle/bullets/hit_bazoka_effect.h"
#include "game/vehicle/stats/bullet_stats.h"

namespace ZD {

static const engine::Registered<BazokaBullet> registered;

void BazokaBullet::UpdateValueBonus(float damage, float range) {
  blast.percentDamageBonus = damage;
  blast.percentRangeBonus = range;
}

void BazokaBullet::PlayFx(engine::Vec2 point) {
  auto& effect = Utils::Spawn(effectHit->object, point).Need<HItBazokaEffect>();
  effect.Play(point);
  const BulletStats* stats = Stats();
  if (!stats) return;
  const EffectBulletBazokaStats& more = stats->effectBulletBazoka;
  // This one starts again from the effect's base radius, so it has to come before the bonus, which
  // multiplies what is there.
  effect.UpdateRadius(more.increase_range);
  effect.UpdateRadiusBonus(blast.percentRangeBonus);
  // Damage 10 with a share of 0.5, nothing from the stats and a bonus of 1 gives 10 x 0.5 x 2 =
  // 10.
  effect.SetDamage(Damage * (blast.percentDamage + more.increase_damage_percent) * (1 + blast.percentDamageBonus));
  effect.TakeDamageArea(colliderImpact.Get());
}

void BazokaBullet::OnFar() {
  if (blast.canPlayFxMaxdistance) PlayFx(transform.Position());
  Despawn();
}

void BazokaBullet::OnDisabled() {
  TankBullet::OnDisabled();
  blast = {};
}

}  // namespace ZD
