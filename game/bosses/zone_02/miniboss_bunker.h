// A bunker whose turret sweeps round and back. When that has fallen, the soldier who worked it rises from the hatch
// below and fights on.
#pragma once

#include "game/bosses/timed_boss.h"

namespace ZD {

class MinibossBunker : public TimedBoss {
 public:
  static constexpr int TURRET = 0, SOLDIER = 1;  // attacks and their groups

  engine::Ref<engine::Animator> OwnerAnim;                     // for the template's events
  engine::Ref<engine::Animator> BotTopAnim;                    // the hatch
  engine::Ref<engine::Object> attack2Transform;                // the turret
  engine::Ref<engine::Object> soldierTransform, gunOfSolider;  // who rises, and what he then holds
  float rotateSpeed = 720;                                     // degrees of one sweep

  void Fields(engine::FieldList& f) override;
  void OnStarted() override;

 protected:
  std::vector<Choice> Choices() const override;
  engine::Routine Perform(int attack) override;
  engine::Routine Dying() override { return DieAsWreck(); }

 private:
  engine::Routine SweepAndBack();
  engine::Routine FireFromHatch();
  void Present(int group, bool shown);
  void Raise(bool up);
  float lowY = 0;  // of the soldier while he hides
};

}  // namespace ZD
