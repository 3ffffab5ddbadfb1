/*
 * Keeps vehicles circling their target by chaining short ways: TakePath asks Plan for points,
 * MoveNext follows them, and the end of that tween calls TakePath again. The bike plans a whole
 * lap of corners around the target, the car two or three points shaped by its heading. The car
 * also overrides TakePath and MoveNext, to time each way and to trigger its animation, so the
 * shared loop runs through these on every round.
 */
#include "game/enemy/ai/movers/ring_path_movers.h"

#include <algorithm>
#include <numbers>
#include <utility>

#include "engine/anim/animator.h"
#include "engine/time/clock.h"
#include "game/enemy/ai/movers/jetski_path_mover.h"
#include "game/units/enemy.h"

namespace ZD {

static const engine::Registered<MotoBikePathMover> registeredBike;
static const engine::Registered<ChasePlayerPathMover> registeredChase;

using engine::Vec2;
using engine::Vec3;

void RingPathMover::Fields(engine::FieldList& f) {
  PathMover::Fields(f);
  f("pathDistance", pathDistance)("UseCurvePath", UseCurvePath)("pathType", pathType)("rotateDelay", rotateDelay);
}

void RingPathMover::TakePath() {
  moveTweener.Kill();
  // Without a target the old way is gone and no new one follows, so the chain ends here. The bike
  // then needs another Go; an active car can take it up again in OnLateFrame.
  if (owner && owner->Target) MoveNext(Plan(Middle()));
}

// While the vehicle is a wreck, the way goes around the spot.
Vec2 RingPathMover::Middle() const {
  const engine::Object* target = owner->LivingTarget();
  return (target ? target->transform : transform).Position();
}

void RingPathMover::MoveNext(const std::vector<Vec3>& points) {
  Follow(points, UseCurvePath ? pathType : engine::EPath::Straight, rotateDelay);
  moveTweener.OnComplete({this, [this] {
                            TakePath();  // first, so that who hears of the arrival can stop it
                            Arrive();
                          }});
}

// --- The bike

void MotoBikePathMover::Fields(engine::FieldList& f) {
  RingPathMover::Fields(f);
  f("pathNumb", pathNumb)("pathDistanceMultiple", pathDistanceMultiple)("EnemyPrefab", EnemyPrefab);
  f("offsetPosSpawn", offsetPosSpawn)("SpawnEnemy", &MotoBikePathMover::SpawnEnemy);
}

void MotoBikePathMover::Go(const Vec3& /*position*/) {
  OnStart.Raise(*Owner);
  TakePath();
}

void MotoBikePathMover::SpawnEnemy() {
  if (EnemyPrefab) DropRider(*EnemyPrefab, (offsetPosSpawn ? offsetPosSpawn->transform : transform).Position(), *owner);
}

// From the corner nearest to the bike, or beside that when it is inside the ring. The bike's heading shapes the lap.
std::vector<Vec3> MotoBikePathMover::Plan(Vec2 target) {
  constexpr float DEGREE = std::numbers::pi_v<float> / 180;
  // At least one corner, or the division below fails; at most 360, or the whole-number step would
  // become 0.
  const int corners = std::clamp(pathNumb, 1, 360);
  const auto step = static_cast<float>(360 / corners);
  const Vec2 way = target - transform.Position();
  const float bearing = engine::Angle360(engine::AngleOf(-way));
  // Bearing is that of the bike seen from the target. With 6 corners, 60 degrees apart, a bearing
  // of 100 gives 1.67 - 0.5, rounded up to corner 2, at 120 degrees.
  int corner = std::min(static_cast<int>(std::ceil(bearing / step - 0.5f)), corners - 1);
  // From the left the corner numbers fall, from the right they rise; on an unstretched ring both
  // lead over the top first.
  int turnAround = way.x >= 0 ? -1 : 1;
  if (way.Length() <= pathDistance) {
    turnAround = bearing > step * static_cast<float>(corner) ? 1 : -1;
    corner += way.y >= 0 ? 1 : -1;
  }
  // The sines below take this as radians. Heading 0 gives 180, hence with a multiple of 2 a
  // winding of about 2.6 and a stretch of about 2.2; other headings shift it by up to 1 either
  // way.
  const float shape = std::sin(transform.Angle() * DEGREE / 2) + 180;
  const float winding = std::abs(std::sin(shape)) * pathDistanceMultiple + 1;
  const float stretch = std::abs(std::cos(shape)) * pathDistanceMultiple + 1;
  std::vector<Vec3> points;
  for (int i = 0; i < corners; ++i, corner += turnAround) {
    // Counting down can take corner below zero, where % would stay negative: of 6 corners, -2
    // becomes (-2 + 12) % 6 = 4.
    const float angle = step * static_cast<float>((corner + 2 * corners) % corners) * DEGREE;
    points.emplace_back(target + Vec2(std::cos(angle * winding), std::sin(angle) * stretch) * pathDistance);
  }
  return points;
}

// --- The car

void ChasePlayerPathMover::Fields(engine::FieldList& f) {
  RingPathMover::Fields(f);
  f("baseAnimator", baseAnimator)("animatorTrigger", animatorTrigger)("FirstPath", FirstPath);
  f("startAtPath", startAtPath)("clampDistance", clampDistance)("revokeDistance", revokeDistance);
  f("revokeTime", revokeTime)("bottomLeft", bottomLeft)("topRight", topRight);
}

void ChasePlayerPathMover::OnEnabled() {
  RingPathMover::OnEnabled();
  isActive = firstStart = false;
}

void ChasePlayerPathMover::Go(const Vec3& /*position*/) {
  // isActive stays false on the first path, so a second Go during that falls through to the next
  // line and is ignored. After Stop the same line keeps the car standing, until OnEnabled clears
  // firstStart.
  if (isActive) return TakePath();
  if (std::exchange(firstStart, true)) return;
  if (FirstPath.empty()) return TakePath();
  const std::vector<Vec3> points = InWorld(FirstPath);
  if (startAtPath) transform.SetPosition(points.front());
  MoveNext(points);
}

void ChasePlayerPathMover::Stop() {
  moveTweener.Kill();
  // Otherwise OnLateFrame could send it off again. Unlike the base, this raises no OnDone.
  isActive = false;
}

void ChasePlayerPathMover::TakePath() {
  isActive = true;
  // Each way gets its full revokeTime before it may be dropped.
  t = 0;
  RingPathMover::TakePath();
}

void ChasePlayerPathMover::MoveNext(const std::vector<Vec3>& points) {
  if (baseAnimator) baseAnimator->Trigger(animatorTrigger);
  RingPathMover::MoveNext(points);
}

std::vector<Vec3> ChasePlayerPathMover::Plan(Vec2 target) {
  const Vec2 here = transform.Position(), ahead = transform.Up();
  const auto inside = [this](Vec2 place) {
    // std::clamp needs bottomLeft to be no greater than topRight on both axes.
    return Vec3(std::clamp(place.x, bottomLeft.x, topRight.x), std::clamp(place.y, bottomLeft.y, topRight.y));
  };
  // The first point lies straight ahead, so the car does not turn on the spot: with the target 6
  // away and clampDistance 2, it is 3 ahead. The second lies pathDistance beyond the target, along
  // the same heading.
  std::vector<Vec3> points{inside(here + ahead * ((target - here).Length() / std::max(clampDistance, 0.1f))),
                           inside(target + ahead * pathDistance)};
  // A target well off the heading gets a third point, on its left as the car looks, to bring the
  // car around.
  if (std::abs(engine::AngleBetween(engine::AngleOf(ahead), engine::AngleOf(target - here))) > 45)
    points.push_back(inside(target + Vec2(-ahead.y, ahead.x) * pathDistance));
  return points;
}

void ChasePlayerPathMover::OnLateFrame() {
  if (!isActive || !owner->Target || owner->IsPausing) return;
  t += engine::DeltaTime();
  // Without a living target Middle is the car's own place, so this is 0 and the way is kept.
  const float away = (Middle() - transform.Position()).Length();
  // The clock runs from the start of the way, not from when the car got far: with revokeTime 3,
  // one that strays only after 5 seconds plans anew at once.
  if (away > revokeDistance && t >= revokeTime) TakePath();
}

}  // namespace ZD
