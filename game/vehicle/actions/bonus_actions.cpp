/*
 * Gives stat bonuses when a condition comes true and takes them back when it ends. BonusAction
 * holds one on/off switch, which its children turn from tank events, timers or a check in each
 * frame. StackingAttackSpeed stands apart: it keeps its own running sum so that it can return it.
 */
#include "game/vehicle/actions/bonus_actions.h"

#include "game/battle_ui/ui_game_play.h"
#include "game/vehicle/actions/tank_events.h"

namespace ZD {

// The guard keeps giving and taking in pairs: a second true in a row adds nothing, so one false
// undoes everything.
void BonusAction::SetExcute(bool on) {
  if (isExcute == on) return;
  isExcute = on;
  for (const StatBonus& bonus : bonuses) on ? bonus.Give(Tank()) : bonus.TakeBack(Tank());
}

void BonusFollowTime::OnInit() { ListenTo(Tank(), trigger, this, &BonusFollowTime::OnEvent); }

void BonusFollowTime::OnEvent() {
  if (!Utils::Chance(percentRate)) return;
  SetExcute(true);
  // With 5 seconds, events at 0 and 3 give the bonus once and end it at 8.
  ending.Stop();
  if (UIGamePlay::Instance)
    for (const StatBonus& bonus : bonuses) UIGamePlay::Instance->UpdateTimeCounterStats(bonus.stat, timeExcute);
  ending = engine::After(timeExcute, {this, [this] { SetExcute(false); }});
}

void BonusInAnimationState::OnInit() { Tank().EventChangeStateAnimation.Add(this, &BonusInAnimationState::OnChange); }

void BonusInAnimationState::OnChange(EAnimationState state) {
  beginning.Stop();
  SetExcute(false);
  if (state == stateConditional) beginning = engine::After(timeExcute, {this, [this] { SetExcute(true); }});
}

void BonusAtHp::OnUpdate() {
  SetExcute(Helper::CompareConditional(Tank().CurrentHp() / Tank().HP(), hpPercent, compare));
}

void StackingAttackSpeed::OnInit() { Tank().EventChangeStateAnimation.Add(this, &StackingAttackSpeed::OnChange); }

void StackingAttackSpeed::OnChange(EAnimationState state) {
  next.Stop();
  // Takes back exactly what the steps have given, and starts the sum at 0 again.
  Tank().tankStats.AttackSpeed.UpdateValuePercent(-std::exchange(current, 0));
  if (state == stateConditional) next = engine::After(timeExcute, {this, [this] { Step(); }});
}

// The last step may go a little beyond.
void StackingAttackSpeed::Step() {
  // With steps of 0.2 and a limit of 0.5 the sum goes 0.2, 0.4, 0.6 and the chain of timers ends.
  if (current >= maxPercentIncrease) return;
  current += percentInterval;
  Tank().tankStats.AttackSpeed.UpdateValuePercent(percentInterval);
  next = engine::After(timeInterval, {this, [this] { Step(); }});
}

}  // namespace ZD
