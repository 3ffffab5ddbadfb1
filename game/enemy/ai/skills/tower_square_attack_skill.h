// A tower with a gun on each side. The one that faces the vehicle lobs fans of balls, which hop further and burst
// wider with each landing. Once played it goes on until it is stopped.
#pragma once

#include <string>

#include "engine/core/math.h"
#include "engine/time/curve.h"
#include "engine/time/routine.h"
#include "game/enemy/ai/base_skill_action.h"

namespace engine {
class Animator;
}

namespace ZD {

class BouncingBulletNew;

class TowerSquareAttackSkill : public BaseSkillAction {
 public:
  std::vector<engine::Ref<engine::Object>> gunTransforms;  // right, up, left, down; each fires along its +x
  engine::Ref<engine::Animator> anim;
  std::string deltaX, deltaY, attackTrigger;  // the first two tell it the side
  float animAttackDelay = 0, attackDelay = 3;
  int waveNumb = 3, dirNumb = 3;
  float waveDelay = 1, bulletDelay = 0.3f;
  engine::Ref<engine::Object> fxGun;
  float fxGunScale = 1, fxGunAngleDynamic = 0, fxDelay = 0;

  // The first hop, and how each grows over the one before.
  engine::Ref<BouncingBulletNew> bulletPrefabs;
  int bounceNumb = 5;
  float bouncingDistance = 2, bounceDistanceMultiple = 1.5f;
  float bounceHeight = 2, bouncingHighMultiple = 1.2f;
  float bouncingDamageRadius = 1, overlapRadiusMultiple = 1.2f;
  engine::Curve bulletMoveCurve;
  bool deadlDamageAOE = false;
  float bouncingExplosionDamageMultiple = 1.2f;
  engine::Ref<engine::Object> fxBouncingExplose, fxGroundMark;
  float bouncingFxStartScale = 1;

  void Play() override { Run(IEAttack()); }
  void Stop() override { StopRoutines(); }
  void Fields(engine::FieldList& f) override;

 private:
  engine::Routine IEAttack();
  engine::Routine Wave();
  void CalculateDir();
  void Attack(int ofFan);
  void SetHops(BouncingBulletNew& ball) const;
  void PlayFxGun();
  const engine::Transform& Gun() const;

  int gunToFire = 0;
};

}  // namespace ZD
