// Fires some of its weapons, each with a reach of its own, and where a bullet comes down something burns.
#pragma once

#include "game/enemy/ai/skills/common_weapon_skill.h"

namespace ZD {

class Bullet;

class RandomWeaponInSkill : public CommonWeaponSkill {
 public:
  int numShootMin = 2, numShootMax = 4;
  float minDistance = 4, maxDistance = 12;
  std::vector<engine::Ref<engine::Object>> fireEffectPrefabs;
  engine::Vec2 offsetSpawn;  // from the bullet

  void Play() override;

  void Fields(engine::FieldList& f) override;

 private:
  void SpawnFire(Bullet& bullet);
};

}  // namespace ZD
