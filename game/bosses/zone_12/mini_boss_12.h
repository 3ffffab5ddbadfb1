// A racer full of fireworks. It laps the vehicle and drops them, stops to fire its tail gun, or rushes at it with one
// great bomb. Each of the three has a fiercer twin for its second phase.
#pragma once

#include "game/bosses/hp_phase_boss.h"

namespace engine {
class Animator;
}

namespace ZD {

class MiniBoss12 : public HpPhaseBoss {
 public:
  static constexpr int BOMB_PATH = 0, TAIL_FIRE = 2, BOMB_RUSH = 4;  // groups; the twin of each follows it

  engine::Ref<engine::Animator> anim;  // "Skill1" on its laps, "Skill3" for the rush, "SkillEnd"

  MiniBoss12();
  void Fields(engine::FieldList& f) override;

 private:
  int DrawGroup() override;
  engine::Routine PlaySkill() override;
  engine::Routine BombRun(int group);

  int beforeLast = -1;
};

}  // namespace ZD
