/*
 * Keeps one weapon for each number, on a child object of its own. CreateNewWeapon has to come
 * before Attack for a number; Attack then moves the weapon's start to the enemy and fires from
 * there.
 */
#include "game/enemy/weapons/enemy_weapon_manager.h"

#include "engine/core/world.h"
#include "game/enemy/weapons/bullet_service.h"
#include "game/units/enemy.h"

namespace ZD {

static const engine::Registered<EnemyWeaponManager> registered;

void EnemyWeapon::SetInfo(const engine::Vec3& postion, float rotation) {
  startPosition = postion;
  startRotation = rotation;
}

void EnemyWeapon::Attack() {
  BulletService::ShotBullet(*this, SpawnBullet(startPosition, startRotation), bulletSpeed, 0);
}

void EnemyWeaponManager::Fields(engine::FieldList& f) { f("bulletPrefab", bulletPrefab); }

void EnemyWeaponManager::CreateNewWeapon(int id, float bulletSpeedMulti) {
  // A second call must neither replace the weapon nor multiply its speed again. After RemoveWeapon
  // the number is free for a new one.
  if (weapons.Has(id)) return;
  auto& weapon = object.world.Create("Weapon_" + std::to_string(id), &object).Add<EnemyWeapon>();
  weapon.bulletTemplate = bulletPrefab;
  weapon.bulletSpeed *= bulletSpeedMulti;
  weapons.Set(id, weapon);
}

// Its object stays for the bullets that are still on their way.
void EnemyWeaponManager::RemoveWeapon(int id) { weapons.Remove(id); }

// A number without a weapon fires nothing.
void EnemyWeaponManager::Attack(Enemy& enemy, int weaponID) {
  const auto* weapon = weapons.Find(weaponID);
  if (!weapon) return;
  (*weapon)->SetInfo(enemy.transform.Position(), 0);
  (*weapon)->Shot();
}

}  // namespace ZD
