#include "game/units/strikes/hindering_effects.h"

#include <utility>

#include "engine/ai/path_agent.h"
#include "engine/time/clock.h"
#include "game/core/pool/spawn.h"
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

void EffectSkill_IceStrike::Fields(engine::FieldList& f) {
  HinderingEffect::Fields(f);
  f.Required("left", left);
}

void EffectSkill_IceStrike::ExcuteEffect(GameUnit& unit) {
  HinderingEffect::ExcuteEffect(unit);
  frozen = unit;
  unit.OnUnitDie.Add(this, &EffectSkill_IceStrike::OnUnitDie);
}

void EffectSkill_IceStrike::OnUnitDie(GameUnit& unit) {
  Utils::Spawn(*left, unit.transform.Position()).transform.SetLocalScale(transform.Scale());
}

void EffectSkill_IceStrike::OnDisabled() {
  if (const auto unit = std::exchange(frozen, nullptr)) unit->OnUnitDie.Remove(this, &EffectSkill_IceStrike::OnUnitDie);
  HinderingEffect::OnDisabled();
}

void EffectSkill_ShockStrike::Install(BaseMover& mover, float seconds) {
  Hinder(mover, 0, seconds);
  if (stunned) return;
  stunned = cachedUnit.Get();
  stunned->OnUnitDie.Add(this, &EffectSkill_ShockStrike::OnUnitDie);
  stunned->Pause();
  agent = stunned->Get<engine::PathAgent>();
  if (agent) agent->stopped = true;
}

void EffectSkill_ShockStrike::ResetSkill() {
  HinderingEffect::ResetSkill();
  if (const auto held = std::exchange(agent, nullptr)) held->stopped = false;
  if (const auto unit = std::exchange(stunned, nullptr)) {
    unit->OnUnitDie.Remove(this, &EffectSkill_ShockStrike::OnUnitDie);
    unit->Resume();
  }
}

}  // namespace ZD
