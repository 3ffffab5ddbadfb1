// Guns by number, for enemies that have none of their own. One stands in the battle.
#pragma once

#include "engine/core/map.h"
#include "game/core/sole.h"
#include "game/enemy/weapons/weapon.h"

namespace ZD {

class Enemy;

// Fires up the map, from a place that it is told.
class EnemyWeapon : public Weapon {
 public:
  void SetInfo(const engine::Vec3& postion, float rotation);

  using Weapon::Attack;
  void Attack() override;

 private:
  engine::Vec3 startPosition;
  float startRotation = 0;
};

class EnemyWeaponManager : public engine::Component {
 public:
  static inline Sole<EnemyWeaponManager> Instance;
  engine::Ref<engine::Object> bulletPrefab;

  void CreateNewWeapon(int id, float bulletSpeedMulti);  // one that is there stays as it is
  void RemoveWeapon(int id);
  void Attack(Enemy& enemy, int weaponID);

  void Fields(engine::FieldList& f) override;
  void OnCreated() override { Instance = this; }

 private:
  engine::Map<int, engine::Ref<EnemyWeapon>> weapons;
};

}  // namespace ZD
