// The Night Cab, a car with a gun, a box on its back and two chains. Its second phase opens with the chains.
#pragma once

#include "game/bosses/skill_boss.h"

namespace ZD {

class Skill3_RoketChase;

class Miniboss25 : public SkillBoss {
 public:
  enum EGroup { BODY, DRIFT, TURRETS, ROCKETS, CHAINS };

  Miniboss25() { percent = 0.5f; }

  engine::Ref<Skill3_RoketChase> skill3_Roket;
  engine::Ref<engine::Object> IconXE;  // all that is seen of it

  void Fields(engine::FieldList& f) override;

 protected:
  int Choose() override;
  engine::Routine PlaySkill() override;
  void ReallyDie() override;

 private:
  bool usePhase2 = false;  // it has chosen in that phase
};

}  // namespace ZD
