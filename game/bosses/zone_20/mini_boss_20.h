// The Floor Polisher. Its floor and its answer to hits run from the first attack on; with its last hit points it
// becomes a storm that lasts until it falls.
#pragma once

#include "game/bosses/skill_boss.h"

namespace engine {
class Animator;
}  // namespace engine

namespace ZD {

class MiniBoss20 : public SkillBoss {
 public:
  bool isFree = true;                    // no skill holds it
  engine::Ref<engine::Object> fxLinght;  // shown in the second phase
  engine::Ref<engine::Animator> anim;
  std::string animTrigger = "Hit";                  // as its bursts begin
  engine::Ref<engine::Object> exploseFx, xacBoss2;  // its last burst, and its wreck
  engine::Vec3 fxScalePhase2{1, 1, 1};
  engine::Box Floor{{-4, -9}, {4, 2.5f}};  // that it polishes, around where it stands at first

  engine::Vec2 OnFloor(engine::Vec2 place) const;  // or the nearest place there

  MiniBoss20();
  std::vector<int> PossibleAttacks() const override;  // the storm is never answered

  void Fields(engine::FieldList& f) override;

 protected:
  int Choose() override;
  bool PausesWhenStopped() const override { return false; }
  void OnPhase(int phase) override;
  engine::Routine Dying() override;
  void ReallyDie() override;
};

}  // namespace ZD
