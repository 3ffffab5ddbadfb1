#include "game/vehicle/weapons/bazoka_gun.h"

#include "game/core/utils/random_picks.h"
#include "game/vehicle/base_tank.h"
#include "game/vehicle/bullets/bazoka_bullet.h"
#include "game/vehicle/substats/substats_helper.h"

namespace ZD {

static const engine::Registered<BazokaGun> registered;

void BazokaGun::Init(float speed, BaseTank& vehicle) {
  TankWeapon::Init(speed, vehicle);
  substats_effect = {};
}

void BazokaGun::UpdateSubstats(const Helper::SubStats& record) {
  using SubstatsHelper::Share;
  substats_effect = {Share(record, "PercentRate"), Share(record, "PercentDamage"), Share(record, "PercentRange")};
}

void BazokaGun::ExcuteStatsWeapon_SameTarget(GameUnit& target) { isExcute |= target.IsEnemy(); }
void BazokaGun::ResetStatsWeapon_SameTarget(GameUnit*) { isExcute = false; }

BaseBullet& BazokaGun::GetBullet(const engine::Vec3& place, float angle) {
  auto& bullet = dynamic_cast<BazokaBullet&>(TankWeapon::GetBullet(place, angle));
  if (isExcute && Utils::Chance(substats_effect.percentRate))
    bullet.UpdateValueBonus(substats_effect.percentDamage, substats_effect.percentRange);
  return bullet;
}

static const SubstatEffect substat({"INCREASE_EFFECT_BAZOKA"}, [](const Helper::SubStats& r, const SubstatTarget& t) {
  if (auto* gun = dynamic_cast<BazokaGun*>(dynamic_cast<BaseTank&>(t.vehicle).mainWeapon.Get())) gun->UpdateSubstats(r);
});

}  // namespace ZD
