// The Old Root. Its pods lob spores all the time, and roots and saplings take turns to go for the vehicle. Beside all
// that it opens and closes, and can be hit only while it is open. Each time it shuts, roots run out on all sides:
// three, and two more with each third of its hit points that is gone.
#pragma once

#include "game/bosses/skill_boss.h"

namespace engine {
class Animator;
}

namespace ZD {

class Skill2_UnderGround;
class Skill3_SpawnMiniTree;

class MiniBoss23 : public SkillBoss {
 public:
  bool useSkill2 = false, useSkill3 = false;  // the skill that is due: as one ends, it makes the other due
  float timeOpen = 6, timeClose = 6;
  float delaySkill1 = 2;
  int numbUseSkill4 = 3;  // volleys when it has opened
  float intervalSkill4 = 0.2f;
  engine::Ref<engine::Animator> Anim, AnimShadow;
  engine::Ref<Skill2_UnderGround> skill2;
  engine::Ref<Skill3_SpawnMiniTree> skill3;
  engine::Ref<engine::Collider> colliderHpPart;

  MiniBoss23() { DeathCount = 1; }
  void LetStart() { Run(IEChance()); }
  std::vector<int> PossibleAttacks() const override { return {ROOTS, SAPLING}; }
  void Stop() override { Idle(); }

  void Fields(engine::FieldList& f) override;

 protected:
  engine::Routine FirstAttack() override;
  int Choose() override { return useSkill3 ? SAPLING : ROOTS; }
  engine::Routine PlaySkill() override;

 private:
  enum { HEART, PODS, ROOTS, SAPLING, SEEDS };
  void StartWhatIsDue();
  engine::Routine IEChance();
  engine::Routine IEAttack4();
  void Move(const char* trigger);
  int RaysWhenShut() const { return 3 + 2 * static_cast<int>(3 * (1 - HpShare())); }
};

}  // namespace ZD
