/*
 * Walks a body straight towards its owner's living target and passes orders on to its legs.
 * OnFrame does the walking, while the methods offered by name in Fields switch it on and off, bob
 * the body or send the legs through a round of steps. StopMoving halts body and legs but leaves a
 * StepInTurn under way to run out.
 */
#include "game/enemy/ai/movers/spider_simple_move.h"

#include <algorithm>
#include <utility>

#include "engine/core/object.h"
#include "engine/time/clock.h"
#include "game/enemy/ai/movers/new_spider_leg.h"
#include "game/units/game_unit.h"

namespace ZD {

static const engine::Registered<SpiderSimpleMove> registered;

void SpiderSimpleMove::Fields(engine::FieldList& f) {
  f("Owner", Owner)("moveSpeed", moveSpeed)("detectPos", detectPos)("detectRange", detectRange);
  f("bottomLeft", bottomLeft)("topRight", topRight)("activeMove", activeMove);
  f("BodyMoveAmplitude", BodyMoveAmplitude)("moveTime", moveTime)("bodyMoveCurve", bodyMoveCurve);
  f("legs", legs)("waitLeg", waitLeg)("LegMoveToStandPos", &SpiderSimpleMove::LegMoveToStandPos);
  f("OwnerDie", &SpiderSimpleMove::OwnerDie);
  f("StopMoving", &SpiderSimpleMove::StopMoving)("ActiveMoving", &SpiderSimpleMove::ActiveMoving);
  f("BodyMoveDown", &SpiderSimpleMove::BodyMoveDown)("BodyMoveUp", &SpiderSimpleMove::BodyMoveUp);
}

void SpiderSimpleMove::OnEnabled() {
  if (!Owner) Owner = Get<GameUnit>();
  startPos.reset();
  bobbed = 0;
  moveStand = false;
  for (const auto& leg : legs) leg->object.SetActive(true);
}

void SpiderSimpleMove::StopMoving() {
  activeMove = false;
  for (const auto& leg : legs) leg->StopMove();
}

void SpiderSimpleMove::ActiveMoving() {
  activeMove = true;
  for (const auto& leg : legs) leg->ActivedMove();
}

engine::Routine SpiderSimpleMove::StepInTurn() {
  moveStand = true;
  for (const auto& leg : legs) {
    leg->LegMove();
    co_await engine::Seconds(leg->legMoveTime);
  }
  moveStand = false;
}

void SpiderSimpleMove::OwnerDie() {
  // A round cut off here never reaches its last line, so moveStand has to be cleared by hand.
  StopRoutines();
  moveStand = false;
  for (const auto& leg : legs) leg->object.SetActive(false);
}

void SpiderSimpleMove::OnFrame() {
  // Taken ahead of the early returns, so the box is laid round the first frame's place even if the
  // walk begins much later.
  if (!startPos) startPos = transform.Position();
  const engine::Object* target = Owner->LivingTarget();
  if (!activeMove || !target || Owner->IsPausing) return;
  if (waitLeg && std::ranges::any_of(legs, [](const auto& leg) { return leg->IsMoving(); })) return;
  const engine::Vec2 here = transform.Position(), walked = here - *startPos;
  if (walked.x < bottomLeft.x || walked.x > topRight.x || walked.y < bottomLeft.y || walked.y > topRight.y) return;
  // Measured from the middle of the reach: with the body at (0, 0), detectPos (0, -2) and the
  // target at (0, -5), way is (0, -3), and it walks on while detectRange is below 3.
  const engine::Vec2 way = engine::Vec2(target->transform.Position()) - here - detectPos;
  if (way.Length() > detectRange) transform.Move(way.Normalized() * (moveSpeed * engine::DeltaTime()));
}

void SpiderSimpleMove::Bob(float way) {
  // The exchange stores the new way and compares the old one, so a second BodyMoveUp in a row does
  // nothing instead of lifting the body further.
  if (std::exchange(bobbed, way) == way) return;
  engine::MoveYTo(transform, transform.Position().y + way * BodyMoveAmplitude, moveTime).Ease(bodyMoveCurve);
}

}  // namespace ZD
