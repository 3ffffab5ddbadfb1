// A boss that runs its attacks as timed sequences of its own. Its behaviour tree asks for one; the boss picks one that
// it can still make, another than last time, and answers when that is over.
#pragma once

#include "engine/time/routine.h"
#include "game/units/boss/boss.h"

namespace ZD {

class ComboFx;

class TimedBoss : public Boss {
 public:
  using Answer = std::function<void()>;
  engine::Ref<ComboFx> comboFx;  // what it dies with

  void FindAttackIndex();

  using Boss::Attack;
  void Attack(Answer done, int level = -1) override;
  void Fields(engine::FieldList& f) override;

 protected:
  struct Choice {
    int attack = 0;
    std::vector<int> groups;  // one of them must be able to attack; none: it is always possible
  };
  virtual std::vector<Choice> Choices() const;  // each group has the attack of its number, unless said
  virtual void Begin(int attack, Answer done) = 0;

  bool CanAttack(int group) const { return Attackers.at(group).CanAttack(); }
  // A group's volleys with the pauses between them. When it falls meanwhile they end, and the attack shall too.
  engine::Routine Volleys(int group);
  bool groupFell = false;  // in the last volleys
  void End(const Answer& done);

  // Everything stops, the bursts play, and then it is gone.
  void FallApart();

 private:
  void ReallyDie();
};

}  // namespace ZD
