#include "game/vehicle/bullets/bazoka_bullet.h"

#include "game/battle/effects/hit_bazoka_effect.h"

namespace ZD {

static const engine::Registered<BazokaBullet> registered;

void BazokaBullet::Fields(engine::FieldList& f) {
  TankBullet::Fields(f);
  f("percentDamage", percentDamage);
}

void BazokaBullet::OnDisabled() {
  TankBullet::OnDisabled();
  percentDamageBonus = percentRangeBonus = 0;
}

void BazokaBullet::PlayFx(const engine::Collider& struck) {
  auto* blast = dynamic_cast<HItBazokaEffect*>(ShowHit(struck));
  if (!blast) return;
  const BulletStats* stats = Stats();
  const EffectBulletBazokaStats more = stats ? stats->effectBulletBazoka : EffectBulletBazokaStats();
  blast->damage = Damage * (percentDamage + more.increase_damage_percent) * (1 + percentDamageBonus);
  blast->UpdateRadius(more.increase_range);
  blast->UpdateRadius(percentRangeBonus);
  blast->TakeDamageArea(&struck);
}

}  // namespace ZD
