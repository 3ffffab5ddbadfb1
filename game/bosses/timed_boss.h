// A boss that runs its attacks as timed sequences of its own. It picks one that it can still make, another than last
// time. As it stands, each group has one plain attack; a boss of its own overrides Perform.
#pragma once

#include "game/bosses/boss_frame.h"

namespace ZD {

class TimedBoss : public BossFrame {
 public:
  virtual void FindAttackIndex();  // with nothing else to choose the last one runs again
  std::vector<int> PossibleAttacks() const override;

 protected:
  struct Choice {
    int attack = 0;
    std::vector<int> groups;  // one of them must be able to attack; none: it is always possible
  };
  virtual std::vector<Choice> Choices() const;  // of this phase; each group has the attack of its number, unless said
  virtual engine::Routine Perform(int attack) { return FireGroup(attack); }

  // The shapes that most attacks have. Each ends early when its group falls.
  engine::Routine FireGroup(int group, float leadIn = 0, Firing firing = {});  // activated for its volleys, then a rest
  engine::Routine FirePulses(int group, Firing firing = {});  // activated and warning for half of each volley's time
  engine::Routine FireInTurn(std::vector<int> groups, bool warn = false);  // passes over those that have fallen
  // Doors that can be hit only from the first who comes out until they shut. They take so long to open.
  engine::Routine LetOut(int group, float opening, std::function<bool()> hasRoom);

  engine::Attempt TurningVolleys(int group, engine::Ref<engine::Object> gun, float step);  // degrees with each volley

  engine::Routine IEAttack(int level) override;  // chooses, and performs
};

}  // namespace ZD
