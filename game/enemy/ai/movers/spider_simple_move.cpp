#include "game/enemy/ai/movers/spider_simple_move.h"

#include <utility>

#include "engine/core/object.h"
#include "engine/time/clock.h"
#include "game/units/game_unit.h"

namespace ZD {

static const engine::Registered<SpiderSimpleMove> registered;

void SpiderSimpleMove::Fields(engine::FieldList& f) {
  f("Owner", Owner)("moveSpeed", moveSpeed)("detectPos", detectPos)("detectRange", detectRange);
  f("bottomLeft", bottomLeft)("topRight", topRight)("activeMove", activeMove);
  f("BodyMoveAmplitude", BodyMoveAmplitude)("moveTime", moveTime)("bodyMoveCurve", bodyMoveCurve);
  f("StopMoving", &SpiderSimpleMove::StopMoving)("ActiveMoving", &SpiderSimpleMove::ActiveMoving);
  f("BodyMoveDown", &SpiderSimpleMove::BodyMoveDown)("BodyMoveUp", &SpiderSimpleMove::BodyMoveUp);
}

void SpiderSimpleMove::OnEnabled() {
  if (!Owner) Owner = Get<GameUnit>();
  startPos = transform.Position();
  bobbed = 0;
}

void SpiderSimpleMove::OnFrame() {
  if (!activeMove || !Owner->Target || Owner->IsPausing) return;
  const engine::Vec2 here = transform.Position(), walked = here - startPos;
  if (walked.x < bottomLeft.x || walked.x > topRight.x || walked.y < bottomLeft.y || walked.y > topRight.y) return;
  const engine::Vec2 way = engine::Vec2(Owner->Target->transform.Position()) - here - detectPos;
  if (way.Length() > detectRange) transform.Move(way.Normalized() * (moveSpeed * engine::DeltaTime()));
}

void SpiderSimpleMove::Bob(float way) {
  if (std::exchange(bobbed, way) == way) return;
  engine::MoveYTo(transform, transform.Position().y + way * BodyMoveAmplitude, moveTime).Ease(bodyMoveCurve);
}

}  // namespace ZD
