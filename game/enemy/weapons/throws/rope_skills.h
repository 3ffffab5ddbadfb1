// Weapons that throw ropes, and hold them until they are told to let go.
#pragma once

#include <vector>

#include "game/enemy/weapons/throws/throw_weapon.h"

namespace ZD {

class RopeBullet;

class RopeWeapon : public ThrowWeapon {
 public:
  engine::Ref<RopeBullet> RopeBulletPrefab;

  void ClearRopes();

  void Fields(engine::FieldList& f) override;
  void OnDisabled() override;

 protected:
  bool FiresBullets() const override { return false; }
  void Throw(const engine::Vec3& destination);

 private:
  std::vector<engine::LifeRef<RopeBullet>> currentRopes;
};

// One rope through the target, for its owner to pull itself along.
class RopeGoreSkill : public RopeWeapon {
 public:
  engine::Vec3 lastTarget;  // a unit beyond where the target stood

  using Weapon::Attack;
  void Attack() override;
};

// Ropes to all sides.
class RopeShockSkill : public RopeWeapon {
 public:
  float radius = 3;
  int numRope = 12;

  using Weapon::Attack;
  void Attack() override;

  void Fields(engine::FieldList& f) override;
};

}  // namespace ZD
