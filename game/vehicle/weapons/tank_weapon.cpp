#include "game/vehicle/weapons/tank_weapon.h"

#include "engine/anim/skeleton_data.h"
#include "engine/core/object.h"
#include "engine/render/particles.h"
#include "engine/render/picture.h"
#include "game/core/pool/spawn.h"
#include "game/vehicle/base_tank.h"
#include "game/vehicle/bullets/tank_bullet.h"

namespace ZD {

static const engine::Registered<TankWeapon> registered;

// The vehicle's bullets fly so many times faster than the tables' numbers say, which are balanced for it.
static constexpr float PACE = 2;

void TankWeapon::Fields(engine::FieldList& f) {
  BaseWeapon::Fields(f);
  f("dataAsset", dataAsset)("picture", picture)("fxShot", fxShot);
}

void TankWeapon::Init(float bulletSpeed, BaseTank& vehicle) {
  tank = vehicle;
  BaseWeapon::Init(bulletSpeed);
}

float TankWeapon::Damage() const {
  return tank->Damage() * (1 + tank->percentDamageOveride + tank->percentDamageOveridePerShot);
}

void TankWeapon::Attack() {
  PlaySound();
  if (fxShot) fxShot->Play();
  Run(ShootFront(multiBullet));
  CreateBullets_Diagonal(GetDamageDiagonal(true), GetDamageDiagonal(false));
}

engine::Routine TankWeapon::ShootFront(int volleys) {
  for (int i = 0; i < volleys; ++i) {
    if (i > 0) co_await engine::Seconds(timePerAttack);
    CreateBullet_Front(GetDamageFront());
  }
}

BaseBullet& TankWeapon::GetBullet(const engine::Vec3& place, float angle) {
  auto& bullet = dynamic_cast<TankBullet&>(Utils::Spawn(*prefBullet, place, angle));
  bullet.SetSource(*tank);
  bullet.SetMaxDistance(tank->RangeAttack());
  bullet.Init(Damage(), BulletSpeed() * PACE);
  return bullet;
}

void TankWeapon::CopyBulletStats(BaseBullet& bullet) { static_cast<TankBullet&>(bullet).hasStats = true; }

}  // namespace ZD
