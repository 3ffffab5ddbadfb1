// A spear with a ring of small ones, and a wave that nobody stops.
#pragma once

#include <string>
#include <vector>

#include "game/enemy/bullets/no_weapon_enemy_bullet.h"

namespace engine {
class Animator;
}

namespace ZD {

// It strikes nothing itself. Its children ride on it, spread while it spins, and go back to the pool with it.
class Boss14CirCleSpearBullet : public NoWeaponEnemyBullet {
 public:
  float rotateSpeed = 0;

  void SetUpBullet(const NoWeaponEnemyBullet& child, int count, float maxSpread, float spreadSpeed, float childDamage);
  void AddBullet(NoWeaponEnemyBullet& child) { spread.childBullets.emplace_back(child); }
  void DeactiveBullet();

  void OnFrame() override;
  void OnDisabled() override;

 private:
  struct Spread {  // of one life
    std::vector<engine::LifeRef<NoWeaponEnemyBullet>> childBullets;
    float sprededSpeed = 0, maxSpreadDistance = 0, spreadDis = 0;
    bool rotate = false;
  } spread;
};

class Boss14ShockWaveBullet : public EnemyBullet {
 public:
  engine::Ref<engine::Animator> anim;
  std::vector<std::string> animationName;

  void SetAnim();  // one of them, by chance
  void ImpactGameUnit(GameUnit& unit) override;

  void Fields(engine::FieldList& f) override;
};

}  // namespace ZD
