/*
 * Walks a soldier along a curve once StartMove is called, with one animation trigger after the
 * start and another at the end. The move and the first delay run side by side, so it is already
 * under way when OnStartSuffer is raised. The tween's end starts MoveDone, which waits once more
 * before it reports.
 */
#include "game/enemy/ai/movers/solider_suffering_mover.h"

#include "engine/anim/animator.h"
#include "engine/time/tween.h"
#include "game/units/ground_enemy.h"

namespace ZD {

static const engine::Registered<SoliderSufferingMover> registered;

void SoliderSufferingMover::Fields(engine::FieldList& f) {
  f("posToMove", posToMove)("icon", icon)("moveCurve", moveCurve).Required("anim", anim);
  f("animTrigger1", animTrigger1)("animTrigger2", animTrigger2)("animDelay1", animDelay1)("animDelay2", animDelay2);
  f("OnStartSuffer", OnStartSuffer)("OnMoveDone", OnMoveDone)("StartMove", &SoliderSufferingMover::StartMove);
}

void SoliderSufferingMover::OnTaken(const engine::Component& original) {
  // StartMove shifts the points in place, so a reused copy needs the original offsets back, or
  // they would be shifted twice.
  posToMove = static_cast<const SoliderSufferingMover&>(original).posToMove;
  MoveDoneCheck = false;
}

void SoliderSufferingMover::OnFrame() {
  // The walk turns the body, and this keeps the icon upright.
  if (icon) icon->transform.SetAngle(0);
}

void SoliderSufferingMover::StartMove() {
  GroundEnemy& owner = object.Need<GroundEnemy>();
  owner.OnDie.Add(this, &SoliderSufferingMover::OnDie);
  for (engine::Vec3& point : posToMove) point += transform.Position();
  engine::MoveAlong(transform, posToMove, engine::EPath::CatmullRom, engine::AtSpeed(owner.MoveSpeed))
      .Ease(moveCurve)
      .Facing()
      .OnComplete({this, [this] { Run(MoveDone()); }});
  Run(IEStartMove());
}

engine::Routine SoliderSufferingMover::IEStartMove() {
  co_await engine::Seconds(animDelay1);
  anim->Trigger(animTrigger1);
  OnStartSuffer.Raise();
}

engine::Routine SoliderSufferingMover::MoveDone() {
  anim->Trigger(animTrigger2);
  co_await engine::Seconds(animDelay2);
  // Set before the event, so listeners already read it as true.
  MoveDoneCheck = true;
  OnMoveDone.Raise();
}

void SoliderSufferingMover::OnDie() { engine::KillTweens(object); }

}  // namespace ZD
