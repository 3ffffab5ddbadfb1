/*
 * Keeps a blade sliding by a chain of tweens: the end of each leg calls the method that starts the
 * opposite one. Hiding the trap kills the leg and so breaks the chain; enabling it starts anew if
 * isAutoActive is set.
 */
#include "game/battle/hazards/trap_saw.h"

#include "game/battle/hazards/dps_overlap_box_trap.h"
#include "game/data/tables/game_multiplier.h"
#include "game/data/tables/unit_stat_tables.h"

namespace ZD {

static const engine::Registered<TrapSaw> registered;

void TrapSaw::Fields(engine::FieldList& f) {
  f.Required("dps", dps).Required("stats", stats).Required("Saw", Saw)("posXStart", posXStart)("posXEnd", posXEnd);
  f("beginDelay", beginDelay)("delayMoveNext", delayMoveNext)("animationCurve", animationCurve);
  f("isAutoActive", isAutoActive)("OnActive", OnActive)("ActiveMove", &TrapSaw::ActiveMove);
}

void TrapSaw::OnEnabled() {
  if (!stats || !dps) return;
  if (!isInitialize) InitWithStats(*stats);
  if (isAutoActive) ActiveMove();
}

void TrapSaw::InitWithStats(const EnemyStats& record) {
  isInitialize = true;
  dps->SetDPS(record.Damage * GameMultiplier::GetInstance().Damage);
}

void TrapSaw::ActiveMove() {
  if (stats && Saw) Run(Begin());
}

engine::Routine TrapSaw::Begin() {
  co_await engine::Seconds(beginDelay);
  OnActive.Raise();
  // The first leg heads for posXEnd from wherever the blade stands, and waits delayMoveNext on top
  // of beginDelay.
  MoveLeft();
}

void TrapSaw::Slide(float x, void (TrapSaw::*next)()) {
  // ActiveMove may come while a leg is under way, and two tweens would pull the blade to different
  // ends.
  leg.Kill();
  leg = engine::MoveLocalXTo(Saw->transform, x, engine::AtSpeed(stats->MoveSpeed))
            .Ease(animationCurve)
            .Delay(delayMoveNext)
            .OnComplete({this, [this, next] { (this->*next)(); }});
}

}  // namespace ZD
