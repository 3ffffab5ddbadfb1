#include "game/vehicle/weapons/base_weapon.h"

#include "engine/core/object.h"
#include "engine/render/particles.h"
#include "game/core/pool/spawn.h"
#include "game/core/sound/sound_manager.h"
#include "game/vehicle/bullets/base_bullet.h"

namespace ZD {

static const engine::Registered<BaseWeapon> registered;
static const engine::Registered<SubWeapon> registeredSub;

void BaseWeapon::Fields(engine::FieldList& f) {
  f.Required("prefBullet", prefBullet)("audioShoot", audioShoot)("fxShot", fxShot);
  f("timePerAttack", timePerAttack)("distanceFrontBullet", distanceFrontBullet);
}

void BaseWeapon::Init(float speed) {
  bulletSpeed = speed;
  multiBullet = frontBullet = 1;
  diagonalBullet = 0;
}

void BaseWeapon::SetReduceDamage_Diagonal(float left, float right) {
  reduceDiagonal_left = left;
  reduceDiagona_right = right;
}

float BaseWeapon::GetDamageDiagonal(bool isLeft) const {
  return Damage() * (1 - (isLeft ? reduceDiagonal_left : reduceDiagona_right));
}

// --- One bullet

void BaseWeapon::Attack() {
  ShowShot();
  GetBullet(transform.Position(), Angle);
}

void BaseWeapon::ShowShot() {
  if (audioShoot) SoundManager::PlaySoundFx(audioShoot);
  if (fxShot && ShowsFlash()) fxShot->Play();
}

BaseBullet& BaseWeapon::GetBullet(const engine::Vec3& place, float angle) {
  BaseBullet& bullet = Utils::Spawn(*prefBullet, {place.x, place.y}, angle);
  bullet.Init(Damage(), bulletSpeed);
  return bullet;
}

// --- Volleys

void BaseWeapon::ShootAll() {
  ShowShot();
  if (multiBullet > 0) CreateBullet_Front(GetDamageFront());
  for (int i = 1; i < multiBullet; ++i)
    disposables.Add(
        engine::After(static_cast<float>(i) * timePerAttack, {this, [this] { CreateBullet_Front(GetDamageFront()); }}));
  CreateBullets_Diagonal(GetDamageDiagonal(true), GetDamageDiagonal(false));
}

void BaseWeapon::CreateBullet_Front(float volleyDamage) {
  const engine::Vec3 aside = engine::Direction(Angle) * distanceFrontBullet;
  const float middle = static_cast<float>(frontBullet - 1) / 2;
  for (int i = 0; i < frontBullet; ++i) {
    BaseBullet& bullet = GetBullet(transform.Position() + aside * (static_cast<float>(i) - middle), Angle);
    CopyBulletStats(bullet);
    bullet.SetDamage(volleyDamage);
  }
}

void BaseWeapon::CreateBullets_Diagonal(float left, float right) {
  const float step = 90.0f / static_cast<float>(diagonalBullet + 1);
  for (int i = 1; i <= diagonalBullet; ++i) CreateBullet_Diagonal(Angle - static_cast<float>(i) * step, left);
  for (int i = 1; i <= diagonalBullet; ++i) CreateBullet_Diagonal(Angle + static_cast<float>(i) * step, right);
}

void BaseWeapon::CreateBullet_Diagonal(float angle, float sideDamage) {
  GetBullet(transform.Position(), angle).SetDamage(sideDamage);
}

// --- Fans

float BaseWeapon::Fan::AngleOf(int index) const {
  const auto steps = static_cast<float>((index + 1) / 2);
  return middle + (index % 2 ? steps : -steps) * between;
}

float BaseWeapon::Fan::Centered(float angle, float between, int count) {
  return count % 2 ? angle : angle - between / 2;
}

void BaseWeapon::ShootFan(const Fan& fan, float eachDamage, bool withStats) {
  for (int i = 0; i < fan.count; ++i) {
    BaseBullet& bullet = GetBullet(transform.Position(), fan.AngleOf(i));
    if (withStats) CopyBulletStats(bullet);
    bullet.SetDamage(eachDamage);
  }
}

}  // namespace ZD
