/*
 * Flies a plane to its goal in two stages, a turn and then a straight flight, and can also send it
 * around a centre. The end of the turn calls Fly, and the end of Fly raises OnDone. Both stages
 * share flight, so Pause and Resume act on whichever is running; circling has its own tween, which
 * they leave alone.
 */
#include "game/enemy/ai/movers/boss19_flying_mover.h"

#include <algorithm>

#include "game/core/utils/random_picks.h"
#include "game/core/utils/screen_edges.h"
#include "game/core/utils/turning.h"
#include "game/units/enemy.h"

namespace ZD {

static const engine::Registered<Boss19FlyingMover> registered;

static constexpr float FARTHEST = 30;  // from a target further away it circles its home

void Boss19FlyingMover::Fields(engine::FieldList& f) {
  EnemyMover::Fields(f);
  f("radiusCheckPos", radiusCheckPos)("distanceAround", distanceAround)("margin", margin);
  f("bigShadow", bigShadow)("smallShadow", smallShadow)("BigPlaneDie", &Boss19FlyingMover::BigPlaneDie);
  f("MoveAround", &Boss19FlyingMover::MoveAround)("StopMoveAround", &Boss19FlyingMover::StopMoveAround);
}

void Boss19FlyingMover::OnCreated() {
  EnemyMover::OnCreated();
  if (bigShadow) bigShadowOffset = bigShadow->transform.LocalPosition();
  if (smallShadow) smallShadowOffset = smallShadow->transform.LocalPosition();
}

void Boss19FlyingMover::ShowShadow(bool big) {
  if (bigShadow) bigShadow->SetActive(big);
  if (smallShadow) smallShadow->SetActive(!big);
}

void Boss19FlyingMover::OnLateFrame() {
  // Sets the place in the world anew with the offset unturned, so a shadow stays on the same side
  // when the plane turns.
  if (bigShadow) bigShadow->transform.SetPosition(transform.Position() + bigShadowOffset);
  if (smallShadow) smallShadow->transform.SetPosition(transform.Position() + smallShadowOffset);
}

void Boss19FlyingMover::Go(const engine::Vec3& position) {
  OnStart.Raise(*Owner);
  // An old flight must end here, or its completion could start Fly or raise OnDone in the middle
  // of the new one.
  flight.Kill();
  ToPosition = position;
  flight = engine::TurnBy(transform, Helper::TurnTo(transform, position), engine::AtSpeed(rotationSpeed))
               .OnComplete({this, [this] { Fly(); }});
}

void Boss19FlyingMover::Fly() {
  const engine::Vec2 way = ToPosition - transform.Position();
  // Stops radiusCheckPos short of the goal: 5 units away with 0.5, it flies 4.5. From 0.3 away the
  // max gives 0, where a negative length would send it backwards.
  const engine::Vec3 end = transform.Position() + way.Normalized() * std::max(0.0f, way.Length() - radiusCheckPos);
  flight = engine::MoveTo(transform, end, engine::AtSpeed(moveSpeed)).Ease(engine::EEase::Linear);
  flight.OnComplete({this, [this] { OnDone.Raise(*Owner); }});
}

void Boss19FlyingMover::Stop() {
  flight.Kill();
  aroundTween.Kill();
}

void Boss19FlyingMover::MoveAround() {
  const engine::Vec2 here = transform.Position();
  const bool isNear = owner->Target && (here - owner->Target->transform.Position()).Length() <= FARTHEST;
  const engine::Vec2 centre = isNear ? owner->Target->transform.Position() : owner->StartPosition;
  const float bearing = engine::AngleOf(here - centre), step = Utils::Chance(0.5f) ? 45 : -45;
  std::vector<engine::Vec3> points;
  // Seven steps of 45 degrees, beginning one step on from its own bearing: from 90 they run 135,
  // 180 and so on to 405, one step short of the full circle.
  for (int i = 1; i <= 7; ++i) {
    const engine::Vec2 point = centre + engine::Direction(bearing + step * static_cast<float>(i)) * distanceAround;
    // Each point is moved by itself, so a circle that reaches past the margin is flattened there.
    points.emplace_back(margin > 0 ? Utils::NearestInScreen(point, margin) : point);
  }
  aroundTween.Kill();
  aroundTween = engine::MoveAlong(transform, points, engine::EPath::CatmullRom, engine::AtSpeed(moveSpeed))
                    .Ease(engine::EEase::Linear);
}

}  // namespace ZD
