// A boss whose skills run by themselves once begun. Each attack starts all the groups of its list, also those that
// still run, and is over a second later.
#pragma once

#include "game/bosses/boss_frame.h"

namespace ZD {

class AllAtOnceBoss : public BossFrame {
 public:
  std::vector<int> attackSkillIndex;

  std::vector<int> PossibleAttacks() const override { return {0}; }
  void Stop() override { StopSkills(); }

  void Fields(engine::FieldList& f) override;

 protected:
  virtual std::vector<int> GroupsToStart() const { return attackSkillIndex; }
  void ReallyDie() override { Die(); }  // it stays where it is

 private:
  engine::Routine IEAttack(int level) final;
};

// One that is taken apart group by group, and tells its template how far that has come.
class FortBoss : public AllAtOnceBoss {
 public:
  engine::Event<> firstAttackPartDie, lastAttackPartDie;  // the first and the third group have fallen

  void SetPartDied(int count) override;
  void Fields(engine::FieldList& f) override;
};

class Boss15 : public FortBoss {
 protected:
  engine::Vec2 Middle() const override { return transform.Position(); }  // its lamps and its ferry are far off
};
class Boss16 : public FortBoss {};

class Boss18 : public AllAtOnceBoss {
 public:
  bool debugSkils = false;  // only TestId is started
  int TestId = 0;

  Boss18() { DeathCount = 1; }
  void Fields(engine::FieldList& f) override;

 protected:
  std::vector<int> GroupsToStart() const override { return debugSkils ? std::vector{TestId} : attackSkillIndex; }
};

}  // namespace ZD
