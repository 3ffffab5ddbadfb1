#include "game/vehicle/weapons/base_weapon.h"

#include "engine/core/object.h"
#include "game/core/pool/spawn.h"
#include "game/core/sound/sound_manager.h"
#include "game/vehicle/bullets/tank_bullet.h"

namespace ZD {

void BaseWeapon::Fields(engine::FieldList& f) {
  f("prefBullet", prefBullet)("audioShoot", audioShoot);
  f("timePerAttack", timePerAttack)("distanceFrontBullet", distanceFrontBullet);
}

void BaseWeapon::Init(float speed) {
  bulletSpeed = speed;
  multiBullet = frontBullet = 1;
  diagonalBullet = 0;
}

// The bullets of vehicle and drones fly so many times faster than the tables' numbers say, which are balanced for it.
static constexpr float PACE = 2;

BaseBullet& BaseWeapon::Launch(const engine::Vec3& place, float angle, float range) {
  BaseBullet& bullet = Utils::Spawn(*prefBullet, place, angle);
  bullet.SetMaxDistance(range);
  bullet.Init(Damage(), bulletSpeed * PACE);
  return bullet;
}

void BaseWeapon::CopyBulletStats(BaseBullet& bullet) { static_cast<TankBullet&>(bullet).hasStats = true; }

void BaseWeapon::PlaySound() const { SoundManager::PlaySoundFx(audioShoot); }

float BaseWeapon::FanAngle(float middle, float between, int count, int index) {
  if (count % 2 == 0) middle -= between / 2;
  const auto steps = static_cast<float>((index + 1) / 2);
  return middle + (index % 2 ? steps : -steps) * between;
}

void BaseWeapon::ShootAll() {
  PlaySound();
  Run(ShootFront(multiBullet));
  CreateBullets_Diagonal(GetDamageDiagonal(true), GetDamageDiagonal(false));
}

engine::Routine BaseWeapon::ShootFront(int volleys) {
  for (int i = 0; i < volleys; ++i) {
    if (i > 0) co_await engine::Seconds(timePerAttack);
    CreateBullet_Front(GetDamageFront());
  }
}

void BaseWeapon::CreateBullet_Front(float damage) {
  const engine::Vec2 aside = engine::Direction(Angle) * distanceFrontBullet;
  const float middle = static_cast<float>(frontBullet - 1) / 2;
  for (int i = 0; i < frontBullet; ++i) {
    BaseBullet& bullet =
        GetBullet(transform.Position() + engine::Vec3(aside * (static_cast<float>(i) - middle)), Angle);
    CopyBulletStats(bullet);
    bullet.Damage = damage;
  }
}

void BaseWeapon::CreateBullets_Diagonal(float left, float right) {
  const float step = 90.0f / static_cast<float>(diagonalBullet + 1);
  for (int side : {-1, 1})
    for (int i = 1; i <= diagonalBullet; ++i)
      GetBullet(transform.Position(), Angle + static_cast<float>(side * i) * step).Damage = side < 0 ? left : right;
}

float BaseWeapon::GetDamageDiagonal(bool isLeft) const {
  return Damage() * (1 - (isLeft ? reduceDiagonal_left : reduceDiagona_right));
}

}  // namespace ZD
