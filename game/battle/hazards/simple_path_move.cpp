/*
 * Runs an object along a smooth curve in a time worked out from its length, with an event at both
 * ends. The snowball adds growth over the same time and curve, so size and way keep step.
 */
#include "game/battle/hazards/simple_path_move.h"

#include <utility>

#include "engine/time/tween.h"
#include "game/battle/hazards/snow_ball.h"

namespace ZD {

static const engine::Registered<SimplePathMove> registered;
static const engine::Registered<SnowBallMoving> registeredSnowBall;

void SimplePathMove::Fields(engine::FieldList& f) {
  f("OnStart", OnStart)("OnMoveDone", OnMoveDone)("averageSpeed", averageSpeed)("moveCurve", moveCurve);
  f("pathToMove", pathToMove)("Go", &SimplePathMove::Go)("Stop", &SimplePathMove::Stop);
}

// The path must be set before, as at(0) throws on an empty one. 12 units of curve at speed 2 take
// 6 seconds.
void SimplePathMove::Go() {
  transform.SetPosition(pathToMove.at(0));
  const std::vector<engine::Vec3> ahead(pathToMove.begin() + 1, pathToMove.end());
  timeMove = engine::Path(transform.Position(), ahead, engine::EPath::CatmullRom).Length() / averageSpeed;
  OnStart.Raise();
  engine::MoveAlong(transform, ahead, engine::EPath::CatmullRom, timeMove)
      .Ease(moveCurve)
      .Facing()
      .OnComplete({this, [this] { OnMoveDone.Raise(); }});
}

void SimplePathMove::Stop() { engine::KillTweens(object); }

void SnowBallMoving::Fields(engine::FieldList& f) {
  SimplePathMove::Fields(f);
  f.Required("IconObj", IconObj)("startScale", startScale)("endScale", endScale)("snowBallCarring", snowBallCarring);
}

void SnowBallMoving::Go() {
  if (std::exchange(actived, true)) return;
  IconObj->transform.SetLocalScale({startScale, startScale, startScale});
  // This comes before the scaling, which needs the timeMove that it works out.
  SimplePathMove::Go();
  engine::ScaleTo(IconObj->transform, endScale, timeMove).Ease(moveCurve);
}

void SnowBallMoving::OnDisabled() {
  SimplePathMove::OnDisabled();
  // The growth is a tween of IconObj, so it is ended apart from the movement.
  if (IconObj) engine::KillTweens(*IconObj);
  actived = false;
}

}  // namespace ZD
