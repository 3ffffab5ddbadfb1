// The flame engine. Bombs with lasers and rockets take turns; when a group has fallen it only has lasers, and after
// the second the floor and the walls of its hall fight for it.
#pragma once

#include <string>

#include "game/bosses/skill_boss.h"

namespace ZD {

class Boss22 : public SkillBoss {
 public:
  enum EGroup { CANNONS, ROCKETS, LASERS, FLOOR, WALLS };

  engine::Ref<engine::Animator> BaseGroundAnim;
  std::string GoPhase2Trigger = "GoPhase2";
  engine::Ref<engine::Object> effectExplose;  // of PlayFx, which animations call
  engine::Vec3 offsetFx{1, 1, 1}, scaleFx{1, 1, 1};

  Boss22() { DeathCount = 3; }
  int CurrentPhase() const { return currentPhase; }
  void PlayFx();

  std::vector<int> PossibleAttacks() const override;
  void Resume() override { StartOver(); }
  void Die() override;
  void Fields(engine::FieldList& f) override;

 protected:
  int Choose() override;
  engine::Routine PlaySkill() override;
  void OnGroupFell(int count) override;

 private:
  bool activePhase3 = false;
};

}  // namespace ZD
