// Sweeps its fan from one side to the other, and back with the next attack. A soldier's gun turns with it.
#pragma once

#include "engine/time/routine.h"
#include "game/enemy/weapons/patterns/n_way_simple.h"

namespace ZD {

class BaseSkillAction;
class SoldierGunAimingController;

class NWayRandom : public NWaySimple {
 public:
  bool randomNumBullet = false;
  int numBulletMin = 1, numBulletMax = 3;
  bool randomBulletSpeed = false;  // so much more or less, the same for a whole attack
  float bulletSpeedOffsetMin = 1, bulletSpeedOffsetMax = 3;
  float randomAngleBetweenBullet = -1;  // how far bullets stray to both sides together; not at all at 0 and below
  bool randomTimeBetweenBullet = false;
  float timeBetweenBullet = 0, timeBetweenBulletMin = 0, timeBetweenBulletMax = 1;
  bool isLeft = true;

  engine::Ref<BaseSkillAction> SkillController;  // is told how long the attack lasts
  engine::Event<> OnEachShot;
  engine::Ref<SoldierGunAimingController> GunAimingController;  // off meanwhile
  engine::Ref<engine::Object> GunContainerRotate;

  void Shot() override { Attack(); }  // each bullet has its own flash
  using Weapon::Attack;
  using Weapon::Shot;
  void Attack() override;
  void EnableGunAiming();

  void Fields(engine::FieldList& f) override;
  void OnDisabled() override;

 private:
  engine::Routine Sweep(int count, float speed, std::vector<float> pauses);
  void RotateToDirectionShot(float direction);
};

}  // namespace ZD
