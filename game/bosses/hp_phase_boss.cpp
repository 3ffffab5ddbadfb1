/*
 * Takes the phase from the share of hit points at each request, draws a group for a row of
 * attacks, and tints the pictures late in each frame. TakeRequest has to set currentPhase before
 * Choose compares it with lastPhase.
 */
#include "game/bosses/hp_phase_boss.h"

#include <algorithm>
#include <cmath>

#include "engine/render/drawable.h"
#include "engine/time/clock.h"
#include "engine/time/random.h"

namespace ZD {

void HpPhaseBoss::Fields(engine::FieldList& f) {
  SkillBoss::Fields(f);
  f("phase2HpConfig", phase2HpConfig)("phase3HpConfig", phase3HpConfig)("maxRandomAttack", maxRandomAttack);
  f("spineMaterial", spineMaterial)("startColor", startColor)("fadeColor", fadeColor)("fadeColorSpeed", fadeColorSpeed);
}

int HpPhaseBoss::PhaseByHp() const {
  // The lower share is tested first, since a boss at 0.3 is below both.
  if (BossCurrentHp() < BossHp() * phase3HpConfig) return 3;
  return BossCurrentHp() < BossHp() * phase2HpConfig ? 2 : 1;
}

bool HpPhaseBoss::TakeRequest() {
  currentPhase = PhaseByHp();
  return true;
}

int HpPhaseBoss::Choose() {
  // A new phase drops what is left of the row, as its group may not belong to that phase.
  const bool drawsAnew = attackNumb <= 0 || currentPhase != lastPhase;
  if (drawsAnew) attackNumb = engine::RandomInt(1, maxRandomAttack + 1);
  --attackNumb;
  lastPhase = currentPhase;
  return drawsAnew ? DrawGroup() : AttackIndex;
}

void HpPhaseBoss::OnLateFrame() {
  if (currentPhase == 1) return Tint({});
  t += engine::DeltaTime();
  const float pulse = std::sin(t * fadeColorSpeed * (currentPhase == 2 ? 1.0f : 2.0f));
  // The negative half of the wave is cut off, so the colour rests at startColor between pulses.
  Tint(engine::Lerp(startColor, fadeColor, std::max(pulse, 0.0f)));
}

void HpPhaseBoss::Tint(const engine::Color& color) {
  for (const auto& picture : spineMaterial) picture->color = color;
}

void HpPhaseBoss::ReallyDie() {
  Tint({});
  SkillBoss::ReallyDie();
}

}  // namespace ZD
