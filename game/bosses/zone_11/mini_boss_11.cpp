/*
 * Gives a boss a pair of attacks for each of three phases and, outside the first, ends its tweens
 * when it comes onto a block.
 */
#include "game/bosses/zone_11/mini_boss_11.h"

#include "engine/physics/query.h"
#include "engine/time/tween.h"

namespace ZD {

static const engine::Registered<MiniBoss11> registered;

MiniBoss11::MiniBoss11() {
  phase1AttackSkillIndex = {0, 3};
  phase2AttackSkillIndex = {1, 4};
  phase3AttackSkillIndex = {2, 5};
}

void MiniBoss11::Fields(engine::FieldList& f) {
  HpPhaseBoss::Fields(f);
  f.Require("comboFx");
  f("blockLayer", blockLayer);
}

bool MiniBoss11::IsOnBlock() const { return engine::AtPoint(transform.Position(), blockLayer, &object) != nullptr; }

void MiniBoss11::OnLateFrame() {
  HpPhaseBoss::OnLateFrame();
  if (currentPhase == 1) return;
  const bool isOnBlock = IsOnBlock();
  // Killing them in every frame on the block would hold the boss there for good.
  if (isOnBlock && !dokilled) engine::KillTweens(object);
  dokilled = isOnBlock;
}

}  // namespace ZD
