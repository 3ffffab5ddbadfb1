#include "game/vehicle/weapons/tank_weapon.h"

#include "engine/anim/skeleton_data.h"
#include "engine/core/world.h"
#include "engine/render/picture.h"
#include "game/core/pool/spawn.h"
#include "game/vehicle/base_tank.h"
#include "game/vehicle/bullets/tank_bullet.h"

namespace ZD {

static const engine::Registered<NormalGun> registeredNormal;
static const engine::Registered<Saw_Blade_Gun> registeredSaw;
static const engine::Registered<LaserGun_1> registeredLaser1;
static const engine::Registered<LaserGun_2> registeredLaser2;
static const engine::Registered<FlamingGun> registeredFlaming;

void TankWeapon::Fields(engine::FieldList& f) {
  BaseWeapon::Fields(f);
  f("dataAsset", dataAsset)("picture", picture)("kick", kick);
}

void TankWeapon::Init(float speed, BaseTank& vehicle) {
  tank = vehicle;
  BaseWeapon::Init(speed);
}

void TankWeapon::OnDisabled() {
  BaseWeapon::OnDisabled();
  isShootingNWave = false;
}

float TankWeapon::Damage() const {
  return tank ? tank->Damage() * (1 + tank->percentDamageOveride + tank->percentDamageOveridePerShot) : 0;
}

bool TankWeapon::ShowsFlash() const { return !tank || !tank->IsHuman(); }

BaseBullet& TankWeapon::GetBullet(const engine::Vec3& place, float angle) {
  BaseBullet& plain = BaseWeapon::GetBullet(place, angle);
  if (!tank) return plain;
  auto& bullet = dynamic_cast<TankBullet&>(plain);
  bullet.SetMaxDistance(tank->RangeAttack());
  bullet.SetPace(BaseBullet::DOUBLE_PACE);
  bullet.SetSource(*tank);
  bullet.ApplySkillStats();
  return bullet;
}

void TankWeapon::CopyBulletStats(BaseBullet& bullet) {
  if (tank) dynamic_cast<TankBullet&>(bullet).CopyBulletStats(*tank);
}

// --- Waves

void TankWeapon::Shot_N_Wave(float between, int count, float damage, float speed) {
  Shot_N_Wave_1(between, count, damage, speed, 1);
}

void TankWeapon::Shot_N_Wave_1(float between, int count, float damage, float speed, int waves) {
  ShootWaves(prefBullet->object, between, count, damage, speed, waves);
}

void FlamingGun::Shot_N_Wave(float between, int count, float damage, float speed) {
  if (const engine::Object* original = object.world.Template("Bullet/Player/Shoot  N Wave/Flaming Bullet Shoot N Wave"))
    ShootWaves(*original, between, count, damage, speed, 1);
}

void TankWeapon::ShootWaves(const engine::Object& original, float between, int count, float damage, float speed,
                            int waves) {
  constexpr double BETWEEN_WAVES = 0.15, REST = 0.5;
  if (std::exchange(isShootingNWave, true)) return;
  disposables.Add(engine::After(REST, {this, [this] { isShootingNWave = false; }}));
  const Fan fan{Fan::Centered(Angle, between, count), between, count};
  auto shoot = [this, &original, fan, damage, speed] { ShootWave(original, fan, damage, speed); };
  if (waves > 0) shoot();
  for (int i = 1; i < waves; ++i) disposables.Add(engine::After(i * BETWEEN_WAVES, {this, shoot}));
}

void TankWeapon::ShootWave(const engine::Object& original, const Fan& fan, float damage, float speed) {
  for (int i = 0; i < fan.count; ++i) {
    auto& bullet = Utils::Spawn(original, transform.Position(), fan.AngleOf(i)).Need<TankBullet>();
    bullet.SetMaxDistance(tank->RangeAttack());
    bullet.Init(damage, speed);
    bullet.SetSource(*tank);
  }
}

}  // namespace ZD
