// A launcher that stays where it is, and opens in turns its silo and its racks of rockets. Its ruin stays.
#pragma once

#include "game/bosses/timed_boss.h"

namespace ZD {

class MinibossZone7 : public TimedBoss {
 public:
  static constexpr int LAUNCHER = 0, ROCKETS = 1;  // attacks and their groups

  engine::Ref<engine::Animator> OwnerAnim;

  void KillBossPart1_2();  // the launcher's second part, which can't be hit, falls with its first

  void Fields(engine::FieldList& f) override;

 protected:
  engine::Routine Perform(int attack) override;
  engine::Routine Dying() override { return DieAsWreck(); }
};

}  // namespace ZD
