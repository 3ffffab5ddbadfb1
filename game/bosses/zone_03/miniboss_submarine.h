// A submarine that changes its place under water: its parts are there only while it lies still.
#pragma once

#include "game/bosses/timed_boss.h"

namespace ZD {

class MinibossSubmarine : public TimedBoss {
 public:
  static constexpr int ROCKETS = 0, GUNS = 1;  // attacks and their groups

  engine::Ref<engine::Animator> OwnerAnim;  // "GunOpen", "GunClose"
  engine::Ref<BaseMover> groundMover;

  void Fields(engine::FieldList& f) override;
  void OnFrame() override;

 protected:
  engine::Routine Perform(int attack) override { return attack == ROCKETS ? FireRockets() : FireGuns(); }
  engine::Routine Dying() override { return DieAsWreck(); }

 private:
  engine::Routine FireRockets();
  engine::Routine FireGuns();
};

}  // namespace ZD
