/*
 * Gives a bullet the owner, reach, damage and speed that a weapon would otherwise bring.
 */
#include "game/enemy/bullets/no_weapon_enemy_bullet.h"

#include "game/units/game_unit.h"

namespace ZD {

static const engine::Registered<NoWeaponEnemyBullet> registered;

void NoWeaponEnemyBullet::Setup(GameUnit* owner, float maxDistance, const engine::Vec3& startPosition,
                                float bulletDamage, float speed) {
  // A reach of 0 or less keeps the limit it already has, or else takes its range.
  const float before = MaxDistance() > 0 ? MaxDistance() : range;
  LimitDistance(startPosition, maxDistance > 0 ? maxDistance : before);
  OwnerBase = owner;
  damage = bulletDamage;
  bulletSpeed = speed;
}

}  // namespace ZD
