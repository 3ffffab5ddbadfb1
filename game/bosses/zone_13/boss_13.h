// The torpedo platform. What it may do goes by how many groups have fallen: each lays the next one open, and the third
// ends it. It may do the same twice, and waits out the group's rest.
#pragma once

#include "game/bosses/boss_frame.h"

namespace ZD {

class Boss13_Test : public BossFrame {
 public:
  static constexpr int SECOND_TARGET = 5, LAST_TARGET = 1;  // groups

  std::vector<int> skillIndex1, skillIndex2, skillIndex3;  // to choose from, with no, one and two groups fallen
  std::vector<int> AllWaySkill;                            // groups that nothing stops while it lives
  bool selectSkill = true;                                 // else it keeps to its first choice
  bool debugSkills = false;                                // every choice is TestId
  int TestId = 0;

  Boss13_Test() { DeathCount = 3; }
  void SelectSkill();
  std::vector<int> PossibleAttacks() const override;
  void Stop() override;

  void Fields(engine::FieldList& f) override;
  void OnStarted() override;

 private:
  engine::Routine IEAttack(int level) override;
  void OnGroupFell(int /*count*/) override { Stop(); }
  bool GoesOn(int group) const;
};

}  // namespace ZD
