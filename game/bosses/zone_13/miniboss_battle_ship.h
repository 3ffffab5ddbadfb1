// A battleship that takes turns: planes leave its hangar for one of their rounds, and its guns fire one after another.
// The planes fall with the hangar.
#pragma once

#include "game/bosses/timed_boss.h"
#include "game/enemy/kinds/mini_air_plane.h"

namespace ZD {

class MinibossBattleShip : public TimedBoss, public MiniAirPlaneFather {
 public:
  static constexpr int PLANES = 0, GUNS = 1;  // attacks and their groups

  engine::Ref<engine::Animator> OwnerAnim;  // "Open", "Close"
  engine::Ref<MiniAirPlane> miniAirPlane;   // of which the hangar launches copies

  void SetPartDied(int count) override;
  void Fields(engine::FieldList& f) override;

 protected:
  engine::Routine Perform(int attack) override { return attack == PLANES ? LaunchPlanes() : FireGunByGun(); }
  engine::Routine Dying() override { return DieAsWreck(); }

 private:
  engine::Routine LaunchPlanes();
  engine::Routine FireGunByGun();
};

}  // namespace ZD
