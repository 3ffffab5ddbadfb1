#include "game/vehicle/weapons/tank_weapon.h"

#include "engine/anim/skeleton_data.h"
#include "engine/core/object.h"
#include "engine/render/particles.h"
#include "engine/time/clock.h"
#include "game/core/pool/spawn.h"
#include "game/vehicle/base_tank.h"
#include "game/vehicle/bullets/tank_bullet.h"

namespace ZD {

static const engine::Registered<TankWeapon> registered;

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
  if (fxShot && !tank->IsHuman()) fxShot->Play();
  ShootAll();
}

BaseBullet& TankWeapon::GetBullet(const engine::Vec3& place, float angle) {
  auto& bullet = dynamic_cast<TankBullet&>(Launch(place, angle, tank->RangeAttack()));
  bullet.SetSource(*tank);
  return bullet;
}

void TankWeapon::Shot_N_Wave(float between, int count, float damage, float speed, int waves) {
  constexpr double REST = 0.5;
  if (engine::GameTime() < nextWave) return;
  nextWave = engine::GameTime() + REST;
  Run(ShootWaves(between, count, damage, speed, waves));
}

engine::Routine TankWeapon::ShootWaves(float between, int count, float damage, float speed, int waves) {
  const float middle = Angle;
  for (int wave = 0; wave < waves; ++wave) {
    if (wave > 0) co_await engine::Seconds(0.15);
    for (int i = 0; i < count; ++i) {
      auto& bullet = Utils::Spawn(*prefBullet, transform.Position(), FanAngle(middle, between, count, i));
      bullet.SetMaxDistance(tank->RangeAttack());
      bullet.Init(damage, speed);
      dynamic_cast<TankBullet&>(bullet).SetSource(*tank);
    }
  }
}

}  // namespace ZD
