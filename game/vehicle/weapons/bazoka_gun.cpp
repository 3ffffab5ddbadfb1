#include "game/vehicle/weapons/bazoka_gun.h"

#include "game/core/utils/random_picks.h"
#include "game/units/substats/substats_helper.h"
#include "game/vehicle/base_tank.h"
#include "game/vehicle/bullets/bazoka_bullet.h"

namespace ZD {

static const engine::Registered<BazokaGun> registered;

void BazokaGun::Init(float bulletSpeed, BaseTank& vehicle) {
  TankWeapon::Init(bulletSpeed, vehicle);
  substats_effect = {};
}

void BazokaGun::ExcuteStatsWeapon_SameTarget(GameUnit& target) { isExcute = target.IsEnemy(); }
void BazokaGun::ResetStatsWeapon_SameTarget(GameUnit*) { isExcute = false; }

BaseBullet& BazokaGun::GetBullet(const engine::Vec3& place, float angle) {
  auto& bullet = dynamic_cast<BazokaBullet&>(TankWeapon::GetBullet(place, angle));
  if (isExcute && Utils::Chance(substats_effect.percentRate)) {
    bullet.percentDamageBonus = substats_effect.percentDamage;
    bullet.percentRangeBonus = substats_effect.percentRange;
  }
  return bullet;
}

static const SubstatEffect substat({"INCREASE_EFFECT_BAZOKA"}, [](const Helper::SubStats& r, const SubstatTarget& t) {
  using SubstatsHelper::Share;
  if (auto* gun = dynamic_cast<BazokaGun*>(dynamic_cast<BaseTank&>(t.vehicle).mainWeapon.Get()))
    gun->substats_effect = {Share(r, "PercentRate"), Share(r, "PercentDamage"), Share(r, "PercentRange")};
});

}  // namespace ZD
