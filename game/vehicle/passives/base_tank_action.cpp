/*
 * Supplies the occasions on which the vehicle's passives act. Event classes subscribe in OnInit,
 * roll their chance and call ExecuteOn; state classes switch an effect on and off through
 * SetExecute; the clock acts at intervals. Setup supplies the numbers, and Install binds the
 * vehicle.
 */
#include "game/vehicle/passives/base_tank_action.h"

#include <utility>

#include "engine/time/clock.h"
#include "game/core/utils/random_picks.h"
#include "game/units/unit_kind.h"
#include "game/vehicle/base_tank.h"
#include "game/vehicle/substats/substats_helper.h"

namespace ZD {

using SubstatsHelper::Share;

void BaseTankAction::Install(BaseTank& vehicle) {
  // Comes before OnInit, whose overrides subscribe to the vehicle's events.
  tank = vehicle;
  OnInit();
}

void BaseTankAction::OnDisabled() {
  StopRoutines();
  if (tank) tank->RemoveListener(this);
}

bool BaseTankAction::HpShareIs(ECompare compare, float share) const {
  return Helper::CompareConditional(tank->CurrentHp() / tank->HP(), share, compare);
}

// --- Events

void ConditionalEvent::Setup(const Record& record) { percentRate = Share(record, "PercentRate"); }

bool ConditionalEvent::Checked() const { return Utils::Chance(percentRate); }

void ConditionalEvent::OnEvent(GameUnit* unit) {
  if (Checked()) ExecuteOn(unit);
}

bool ConditionalEvent::IsFoe(const GameUnit* unit) { return unit && ZD::IsFoe(*unit); }

void ConditionalAttackUnit::OnInit() {
  BaseTankAction::OnInit();
  tank->EventAttackUnit.Add(this, [this](GameUnit& unit) { OnEvent(&unit); });
}

void ConditionalKillEnemy::OnInit() {
  BaseTankAction::OnInit();
  tank->EventKillUnit.Add(this, [this](GameUnit& unit) { OnEvent(&unit); });
}

void ConditionalReceiveDamage::OnInit() {
  BaseTankAction::OnInit();
  // The source may be null, so ExecuteOn has to allow for a wound that nobody dealt.
  tank->EventReceiveDamage.Add(this, [this](GameUnit* source, float, bool) { OnEvent(source); });
}

void Conditional_HpLesser_And_ReceiveDamage::Setup(const Record& record, ECompare how) {
  ConditionalEvent::Setup(record);
  percentHPConditional = Share(record, "PercentHp");
  compare = how;
}

// --- States

void ConditionalState::SetExecute(bool on) {
  // Repeated calls with the same value do nothing, so callers may ask on every update.
  if (std::exchange(isExcute, on) != on) on ? ExcuteAttribute() : RemoveAttribute();
}

void ConditionalAnimationState::Setup(EAnimationState state, float seconds) {
  stateConditional = state;
  timeExcute = seconds;
}

void ConditionalAnimationState::OnInit() {
  BaseTankAction::OnInit();
  tank->EventChangeStateAnimation.Add(this, &ConditionalAnimationState::Tank_EventChangeStateAnimation);
}

void ConditionalAnimationState::Tank_EventChangeStateAnimation(EAnimationState state) {
  // Every change of state ends the effect and the wait for it. With 2 seconds asked, standing for
  // 1.5, driving and standing again starts from 0.
  waiting.Stop();
  SetExecute(false);
  if (state == stateConditional) waiting = Run(WaitForExcuteAttribute());
}

engine::Routine ConditionalAnimationState::WaitForExcuteAttribute() {
  co_await engine::Seconds(timeExcute);
  SetExecute(true);
}

void ConditionalHpPercent::Setup(const Record& record, ECompare how) {
  hpPercent = Share(record, "PercentConditional");
  compare = how;
}

// --- The clock

void ConditionalSkillTime::SetupTimeExcute(float seconds) {
  timeExcute = seconds;
  // Until this is set, the clock stands still.
  excute = true;
}

void ConditionalSkillTime::OnUpdate() {
  if (!excute) return;
  timeCount += engine::DeltaTime();
  if (timeCount < timeExcute) return;
  // Time beyond the limit is dropped, not carried over: at 20 seconds, a count of 20.03 starts
  // again from 0.
  timeCount = 0;
  Excute();
}

}  // namespace ZD
