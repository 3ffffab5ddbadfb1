/*
 * Slows an enemy by entering the effect as a cause in its mover's Slowdown, and withdraws that
 * cause when time runs out, the unit is lost or the effect is disabled. The shock also pauses the
 * unit and stops its path agent.
 */
#include "game/units/strikes/hindering_effects.h"

#include <utility>

#include "engine/ai/path_agent.h"
#include "engine/time/clock.h"
#include "game/units/game_unit.h"
#include "game/units/strikes/slowdown.h"

namespace ZD {

static const engine::Registered<EffectSkill_IceStrike> registeredIce;
static const engine::Registered<EffectSkill_ShockStrike> registeredShock;

void HinderingEffect::Hinder(BaseMover& mover, float shareLeft, float seconds) {
  timeDelay = seconds;
  slowdown = Slowdown::Of(mover);
  slowdown->Hold(*this, shareLeft, shareLeft);
}

void HinderingEffect::ResetSkill() {
  // The reference is emptied first, so a second call, such as OnDisabled after the unit's death,
  // finds nothing to release.
  if (const auto held = std::exchange(slowdown, nullptr)) held->Release(*this);
}

void HinderingEffect::OnFrame() {
  timeDelay -= engine::DeltaTime();
  if (timeDelay <= 0 || !HasUnit()) Despawn();
}

void HinderingEffect::OnDisabled() {
  ResetSkill();
  EffectSkill::OnDisabled();
}

void EffectSkill_ShockStrike::Install(BaseMover& mover, float seconds) {
  // A share of 0 takes all speed away. This comes before the stunned check so that a further hit
  // renews the time without pausing or subscribing again.
  Hinder(mover, 0, seconds);
  if (stunned) return;
  stunned = cachedUnit.Get();
  stunned->OnUnitDie.Add(this, &EffectSkill_ShockStrike::ResetSkill);
  stunned->Pause();
  agent = stunned->Get<engine::PathAgent>();
  if (agent) agent->stopped = true;
}

void EffectSkill_ShockStrike::ResetSkill() {
  HinderingEffect::ResetSkill();
  if (const auto held = std::exchange(agent, nullptr)) held->stopped = false;
  if (const auto unit = std::exchange(stunned, nullptr)) {
    // The effect may serve another enemy later; still listening, it would free that one when this
    // unit died.
    unit->OnUnitDie.Remove(this, &EffectSkill_ShockStrike::ResetSkill);
    unit->Resume();
  }
}

}  // namespace ZD
