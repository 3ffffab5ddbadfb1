// The bombs of the winter soldiers: one is lobbed just past the vehicle, and breaks into crackers that go off in turn.
#pragma once

#include <vector>

#include "engine/time/curve.h"
#include "engine/time/routine.h"
#include "game/enemy/weapons/throws/throw_weapon.h"

namespace engine {
class Animator;
}

namespace ZD {

class ExplodeBulletV2New;

struct WinterThrow {
  float TimeWaitAttack = 0.01f;  // from the warning to the throw
  float powerUnit = 0.3f;        // the height of a jump for each unit of its length
  float OffsetPlayer = 2;        // how far past the vehicle the bomb lands
  float MaxDistanThrowBomb = 10;
  int QuantityBulletCrack = 3;
  float SpeedBulletMini = 5, OffsetRandom = 2;  // how fast and how far the crackers scatter
  float TimeWaitBetweenBullet = 1;              // each one's fuse is so much longer
  engine::Curve animationCurve, animationCurveCrack;

  void Fields(engine::FieldList& f);
};

class WinterShotGunBomb : public ThrowWeapon {
 public:
  WinterThrow how;
  engine::Ref<engine::Object> HeadWeapon;  // where the bomb starts; its own object unless said
  engine::Ref<ExplodeBulletV2New> FireDame;
  engine::Ref<engine::Animator> GunAnim;
  engine::Event<> OnShowAttackWarning, OnHideAttackWarning;

  using Weapon::Attack;
  void Attack() override { AttackNew(); }
  void AttackNew() { Run(Throw()); }
  void CrackToAround(engine::Vec2 point);

  void Fields(engine::FieldList& f) override;
  void OnDisabled() override;

 private:
  engine::Routine Throw();
  void Land(Bullet& bomb);

  engine::LifeRef<engine::Object> BulletObj;  // the last bomb
};

// Gives several such weapons the same throw.
class SoldierShotGunCustomSkill : public engine::Component {
 public:
  std::vector<engine::Ref<WinterShotGunBomb>> SkillNormal;
  WinterThrow how;

  void SetSkill1();
  void Fields(engine::FieldList& f) override;
};

// Arms the cracker beside it as one of a row.
class ControllerBombShotGun : public engine::Component {
 public:
  engine::Ref<ExplodeBulletV2New> bullet;

  void ActiveBomb(float fuseStep, int index, float damage);
  void Fields(engine::FieldList& f) override;
};

}  // namespace ZD
