#include "game/vehicle/weapons/machine_gun.h"

#include "game/vehicle/base_tank.h"
#include "game/vehicle/substats/substats_helper.h"

namespace ZD {

static const engine::Registered<MachineGun> registered;

void MachineGun::Fields(engine::FieldList& f) {
  TankWeapon::Fields(f);
  f("numberBullet", numberBullet)("angleBetweenBullet", angleBetweenBullet);
  f("percentDamagePerBullet", percentDamagePerBullet);
}

void MachineGun::SetSubstatsMachineGun(const Helper::SubStats& record) {
  numberBullet = static_cast<int>(SubstatsHelper::Number(record, "Value"));
  angleBetweenBullet = SubstatsHelper::Number(record, "AngleBetweenBullet");
  percentDamagePerBullet = SubstatsHelper::Share(record, "PercentDamage");
}

void MachineGun::CreateBullet_Front(float damage) {
  const float middle = Fan::Centered(Angle, angleBetweenBullet, numberBullet);
  ShootFan({middle, angleBetweenBullet, numberBullet * frontBullet}, damage * percentDamagePerBullet, true);
}

void MachineGun::CreateBullet_Diagonal(float angle, float damage) {
  ShootFan({angle, angleBetweenBullet, numberBullet}, damage * percentDamagePerBullet, false);
}

static const SubstatEffect substat({"MACHINE_GUN_NUMBER_BULLET"}, [](const Helper::SubStats& r,
                                                                     const SubstatTarget& t) {
  if (auto* gun = dynamic_cast<MachineGun*>(dynamic_cast<BaseTank&>(t.vehicle).mainWeapon.Get()))
    gun->SetSubstatsMachineGun(r);
});

}  // namespace ZD
