#include "game/vehicle/weapons/machine_gun.h"

#include "engine/core/object.h"
#include "game/units/substats/substats_helper.h"
#include "game/vehicle/base_tank.h"
#include "game/vehicle/bullets/base_bullet.h"

namespace ZD {

static const engine::Registered<MachineGun> registered;

void MachineGun::Fields(engine::FieldList& f) {
  TankWeapon::Fields(f);
  f("numberBullet", numberBullet)("angleBetweenBullet", angleBetweenBullet);
  f("percentDamagePerBullet", percentDamagePerBullet);
}

void MachineGun::Fan(float angle, int count, float damage, bool hasStats) {
  for (int i = 0; i < count; ++i) {
    BaseBullet& bullet = GetBullet(transform.Position(), FanAngle(angle, angleBetweenBullet, numberBullet, i));
    if (hasStats) CopyBulletStats(bullet);
    bullet.Damage = percentDamagePerBullet * damage;
  }
}

void MachineGun::CreateBullet_Front(float damage) { Fan(Angle, numberBullet * frontBullet, damage, true); }

void MachineGun::CreateBullets_Diagonal(float left, float right) {
  const float step = 90.0f / static_cast<float>(diagonalBullet + 1);
  for (int side : {-1, 1})
    for (int i = 1; i <= diagonalBullet; ++i)
      Fan(Angle + static_cast<float>(side * i) * step, numberBullet, side < 0 ? left : right, false);
}

static const SubstatEffect substat({"MACHINE_GUN_NUMBER_BULLET"}, [](const Helper::SubStats& r,
                                                                     const SubstatTarget& t) {
  auto* gun = dynamic_cast<MachineGun*>(dynamic_cast<BaseTank&>(t.vehicle).mainWeapon.Get());
  if (!gun) return;
  gun->numberBullet = static_cast<int>(SubstatsHelper::Number(r, "Value"));
  gun->angleBetweenBullet = SubstatsHelper::Number(r, "AngleBetweenBullet");
  gun->percentDamagePerBullet = SubstatsHelper::Share(r, "PercentDamage");
});

}  // namespace ZD
