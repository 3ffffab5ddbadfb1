#include "game/enemy/ai/movers/ring_path_movers.h"

#include <algorithm>

#include "engine/time/clock.h"
#include "game/enemy/ai/movers/face_way.h"
#include "game/units/enemy.h"

namespace ZD {

static const engine::Registered<MotoBikePathMover> registeredBike;
static const engine::Registered<ChasePlayerPathMover> registeredChase;

using engine::Vec2;
using engine::Vec3;

void RingPathMover::Fields(engine::FieldList& f) {
  PathMover::Fields(f);
  f("pathDistance", pathDistance);
}

void RingPathMover::Go(const Vec3& /*position*/) {
  SetMoving(true);
  OnStart.Raise(*Owner);
  NextLap();
}

void RingPathMover::Stop() {
  moveTweener.Kill();
  SetMoving(false);
}

void RingPathMover::NextLap() {
  moveTweener.Kill();
  if (!owner || !owner->Target) return;
  moveTweener = engine::MoveAlong(transform, Plan(), engine::EPath::CatmullRom, engine::AtSpeed(moveSpeed))
                    .Ease(engine::EEase::Linear)
                    .OnComplete({this, [this] {
                                   Arrive();
                                   if (IsMoving()) NextLap();
                                 }});
  if (FollowPath) FaceWay(moveTweener, transform);
}

void MotoBikePathMover::Fields(engine::FieldList& f) {
  RingPathMover::Fields(f);
  f("pathNumb", pathNumb);
}

std::vector<Vec3> MotoBikePathMover::Plan() {
  const Vec2 target = owner->Target->transform.Position(), away = Vec2(transform.Position()) - target;
  if (away.Length() <= pathDistance) side = -side;
  const float step = 360 / static_cast<float>(std::max(pathNumb, 3));
  std::vector<Vec3> points;
  for (int i = 1; i <= pathNumb; ++i)
    points.emplace_back(target +
                        engine::Direction(engine::AngleOf(away) + side * step * static_cast<float>(i)) * pathDistance);
  return points;
}

void ChasePlayerPathMover::Fields(engine::FieldList& f) {
  RingPathMover::Fields(f);
  f("clampDistance", clampDistance)("revokeDistance", revokeDistance)("revokeTime", revokeTime);
  f("bottomLeft", bottomLeft)("topRight", topRight);
}

std::vector<Vec3> ChasePlayerPathMover::Plan() {
  t = 0;
  const Vec2 here = transform.Position(), target = owner->Target->transform.Position(), ahead = transform.Up();
  const auto inside = [this](Vec2 place) {
    return Vec3(std::clamp(place.x, bottomLeft.x, topRight.x), std::clamp(place.y, bottomLeft.y, topRight.y));
  };
  std::vector<Vec3> points{inside(here + ahead * ((target - here).Length() / clampDistance)),
                           inside(target + ahead * pathDistance)};
  if (std::abs(engine::AngleBetween(engine::AngleOf(ahead), engine::AngleOf(target - here))) > 45)
    points.push_back(inside(target + Vec2(-ahead.y, ahead.x) * pathDistance));
  return points;
}

void ChasePlayerPathMover::OnLateFrame() {
  if (!IsMoving() || !owner->Target) return;
  t += engine::DeltaTime();
  const float away = Vec2(owner->Target->transform.Position() - transform.Position()).Length();
  if (away > revokeDistance && t >= revokeTime) NextLap();
}

}  // namespace ZD
