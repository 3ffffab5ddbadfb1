/*
 * Runs a boss of two phases that chooses among its skills in the first, holds to a single one in
 * the second, and leaves a burst and a wreck when it dies.
 */
#include "game/bosses/zone_20/mini_boss_20.h"

#include <algorithm>

#include "engine/anim/animator.h"
#include "engine/core/box_format.h"
#include "game/core/pool/spawn.h"

namespace ZD {

static const engine::Registered<MiniBoss20> registered;

MiniBoss20::MiniBoss20() {
  percent = 0.1f;
  DeathCount = 1;
}

void MiniBoss20::Fields(engine::FieldList& f) {
  SkillBoss::Fields(f);
  f("groundAttackIndex", spawnSkillIndex).Required("fxLinght", fxLinght).Required("anim", anim);
  f("animTrigger", animTrigger).Required("exploseFx", exploseFx);
  f.Required("xacBoss2", xacBoss2)("fxScalePhase2", fxScalePhase2)("Floor", Floor);
}

// Starting at (0, 5) with the default Floor, y runs from -4 to 7.5, so (6, 0) becomes (4, 0).
engine::Vec2 MiniBoss20::OnFloor(engine::Vec2 place) const {
  const engine::Vec2 low = Floor.min + StartPosition, high = Floor.max + StartPosition;
  return {std::clamp(place.x, low.x, high.x), std::clamp(place.y, low.y, high.y)};
}

std::vector<int> MiniBoss20::PossibleAttacks() const { return currentPhase == 1 ? PhaseSkills() : std::vector<int>(); }

// at(0) throws on an empty list, so the second phase needs a skill.
int MiniBoss20::Choose() { return currentPhase == 1 ? SkillBoss::Choose() : PhaseSkills().at(0); }

void MiniBoss20::OnPhase(int /*phase*/) { fxLinght->SetActive(true); }

// Not a coroutine itself, so the animation starts at the call, ahead of anything in the base's
// routine.
engine::Routine MiniBoss20::Dying() {
  if (comboFx) anim->Play(animTrigger);
  return SkillBoss::Dying();
}

void MiniBoss20::ReallyDie() {
  Utils::Spawn(*exploseFx, transform.Position()).transform.SetLocalScale(fxScalePhase2);
  Utils::Spawn(*xacBoss2, transform.Position(), transform.Angle());
  SkillBoss::ReallyDie();
}

}  // namespace ZD
