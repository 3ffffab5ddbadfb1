// A tower with a gun on each side. The one that faces the vehicle lobs fans of balls, which hop further and burst
// wider with each landing. Once played it goes on until it is stopped.
#pragma once

#include <string>

#include "game/enemy/ai/base_skill_action.h"
#include "game/enemy/bullets/bouncing_bullet_new.h"

namespace engine {
class Animator;
}

namespace ZD {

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

  GrowingHops hops;

  void Play() override { Run(IEAttack()); }
  void Stop() override { StopRoutines(); }
  void Fields(engine::FieldList& f) override;

 private:
  engine::Routine IEAttack();
  engine::Routine Wave();
  void CalculateDir();
  void Attack(int ofFan);
  void PlayFxGun();
  const engine::Transform& Gun() const;

  int gunToFire = 0;
};

}  // namespace ZD
