// A miniboss that picks a group, starts it, and waits for that group's Rest, not for its skills. It never turns.
#pragma once

#include "game/bosses/boss_frame.h"

namespace ZD {

class RestingMiniboss : public BossFrame {
 public:
  bool debugSkils = false;  // every pick is TestId
  int TestId = 0;

  void SelectSkill() { AttackIndex = debugSkils ? TestId : Pick(); }
  void ComboFxDie();  // for a template that ends it by an event of its own
  void Stop() override;

  void Fields(engine::FieldList& f) override;
  void OnFrame() override;

 protected:
  virtual int Pick() { return DrawAny(PossibleAttacks()); }
  virtual void JoinAttack() {}  // after a group of its own pick has begun

 private:
  engine::Routine IEAttack(int level) final;
};

// Groups 1 and 2 in turn. Group 0 is what must fall.
class Miniboss16 : public RestingMiniboss {
 public:
  Miniboss16() { DeathCount = 1; }
  std::vector<int> PossibleAttacks() const override { return {1, 2}; }

 protected:
  int Pick() override;

 private:
  bool checkPart = false;  // group 2 comes next
};

// Any of its first groups, fallen or not, also twice in a row.
class Miniboss17 : public RestingMiniboss {
 public:
  int NumSkill = 3;

  Miniboss17() { DeathCount = 3; }
  std::vector<int> PossibleAttacks() const override;

  void Fields(engine::FieldList& f) override;
};

// The same; once it is wounded, one more group joins every fifth attack.
class Miniboss18 : public Miniboss17 {
 public:
  float ConfigHPPercent = 0.6f;  // the share below which the second phase begins
  int SkillIndependence = 4;     // that group; it is never picked
  int currentPhase = 1;

  std::vector<int> PossibleAttacks() const override;

  void Fields(engine::FieldList& f) override;

 protected:
  void JoinAttack() override;
  void OnBossPartHpChanged(float hp, GameUnit& unit) override;

 private:
  int checkPlay = 0;  // its attacks, from 0 to 100 and round again
};

}  // namespace ZD
