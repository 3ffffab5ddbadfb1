/*
 * Keeps a mover's speeds at its own speeds times the shares of all causes in force. Hold and
 * Release change the list, and Apply works the product out afresh from the remembered own speed,
 * so even a share of 0 can be undone. InstallSlowSpeedEnemy is one such cause, whose flag admits
 * one slow at a time.
 */
#include "game/units/strikes/slowdown.h"

#include <utility>

#include "game/units/base_mover.h"
#include "game/units/enemy.h"

namespace ZD {

Slowdown& Slowdown::Of(BaseMover& mover) {
  auto& slowdown = mover.object.GetOrAdd<Slowdown>();
  slowdown.mover = mover;
  return slowdown;
}

float Slowdown::OwnSpeed(const BaseMover& mover) {
  const Slowdown* slowdown = mover.Get<Slowdown>();
  // A speed other than the one last given was set by someone else since, so it counts as the
  // mover's own.
  return slowdown && slowdown->move.given == mover.MoveSpeed() ? slowdown->move.own : mover.MoveSpeed();
}

void Slowdown::SetOwnSpeed(BaseMover& mover, float speed) {
  auto* slowdown = mover.Get<Slowdown>();
  if (slowdown) {
    slowdown->move.own = speed;
    // Recording the slowed speed as given keeps Times from taking it for a new own speed. At share
    // 0.5, an own speed of 4 is stored and the mover gets 2.
    speed = slowdown->move.given = speed * slowdown->move.share;
  }
  mover.SetMoveSpeed(speed);
}

void Slowdown::Hold(const engine::Component& cause, float moveShare, float turnShare) {
  // One entry for each cause: a repeated hold of 0.5 leaves 0.5, not 0.25.
  std::erase_if(causes, [&](const Cause& known) { return known.who == &cause; });
  causes.push_back({&cause, moveShare, turnShare});
  Apply();
}

void Slowdown::Release(const engine::Component& cause) {
  if (std::erase_if(causes, [&](const Cause& known) { return known.who == &cause; })) Apply();
}

float Slowdown::Speed::Times(float left, float found) {
  // Say own is 4 and given is 2 at share 0.5. Finding 2 keeps own at 4, so a share of 1 gives 4
  // back; finding 3 means the speed was changed meanwhile, so own becomes 3 and half of it is 1.5.
  if (found != given) own = found;
  share = left;
  return given = own * share;
}

void Slowdown::Apply() {
  if (!mover) return;
  float moveShare = 1, turnShare = 1;
  for (const Cause& cause : causes) {
    moveShare *= cause.move;
    turnShare *= cause.turn;
  }
  // Some movers set out anew when they are told a speed.
  if (const float speed = move.Times(moveShare, mover->MoveSpeed()); speed != mover->MoveSpeed())
    mover->SetMoveSpeed(speed);
  if (const float speed = turn.Times(turnShare, mover->RotationSpeed()); speed != mover->RotationSpeed())
    mover->SetRotationSpeed(speed);
}

InstallSlowSpeedEnemy& InstallSlowSpeedEnemy::Of(Enemy& enemy) {
  auto& marker = enemy.object.GetOrAdd<InstallSlowSpeedEnemy>();
  marker.slowdown = Slowdown::Of(*enemy.Mover);
  return marker;
}

void InstallSlowSpeedEnemy::InstallSlow(float percentSlow) {
  // A percentSlow of 30 leaves 0.7 of the move speed; the turn share of 1 leaves turning alone.
  if (!std::exchange(slowSkill, true)) slowdown->Hold(*this, 1 - percentSlow / 100, 1);
}

void InstallSlowSpeedEnemy::ResetSpeed() {
  if (std::exchange(slowSkill, false) && slowdown) slowdown->Release(*this);
}

}  // namespace ZD
