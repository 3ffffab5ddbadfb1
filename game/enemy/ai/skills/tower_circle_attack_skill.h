// Makes a ring of its one gun. Once played it fires the whole ring in waves, and its tower ticks on after each.
#pragma once

#include <string>

#include "game/enemy/ai/skills/weapon_skill.h"

namespace engine {
class Animator;
}

namespace ZD {

class TowerCircleAttackSkill : public WeaponSkill {
 public:
  int gunNumb = 1;
  engine::Ref<engine::Object> baseBody;  // what turns
  engine::Ref<engine::Object> partical;  // warns of each wave
  float particalDelay = 0;
  engine::Ref<engine::Animator> anim;
  std::string animTrigger;
  float animDealy = 0.5f;  // from there to the shots
  int waveNumb = 0;
  float rotatePerWave = 0, waveRotateTime = 0;  // it waits as long before the turn
  float waveDelay = 0, attackDelay = 0;         // after each wave, and after all

  void Init(const SkillStats& stats, const GameMultiplier& multiplier) override;
  void Play() override;
  void Stop() override;

  void Fields(engine::FieldList& f) override;

 private:
  void CompleteRing();
  engine::Routine IEAttack();
  engine::Routine Wave();

  engine::RoutineHandle cycle;
};

}  // namespace ZD
