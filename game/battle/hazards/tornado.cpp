/*
 * Lays a list of points from the whirlwind's place and endPos, moves it along them, then fades it
 * out and hides it. StartMove lays the way afresh at each call and travels only if there is one.
 * The pull is a component of its own, which draws units in as they touch its trigger, whether the
 * whirlwind travels or not.
 */
#include "game/battle/hazards/tornado.h"

#include "engine/core/log.h"
#include "engine/physics/collider.h"
#include "engine/physics/query.h"
#include "engine/time/clock.h"
#include "engine/time/tween.h"
#include "game/battle/hazards/affected_kinds.h"
#include "game/battle/hazards/damage_by_time.h"
#include "game/core/utils/angles.h"
#include "game/vehicle/base_tank.h"

namespace ZD {

using engine::Vec2;
using engine::Vec3;

static const engine::Registered<TornadoEffect> registered;
static const engine::Registered<TornadoPullingEffect> registeredPull;

static constexpr size_t MOST_POINTS = 1000;  // steps that shrink would never get there
static constexpr float PULLED_RADIUS = 0.2f, FADED_SCALE = 0.1f;

void TornadoPullingEffect::Fields(engine::FieldList& f) {
  f("pullPlayer", pullPlayer)("pullForce", pullForce)("effectedEnemyType", effectedEnemyType)("blockLayer", blockLayer);
}

void TornadoPullingEffect::OnStay(engine::Collider& other) {
  // For the vehicle pullPlayer alone decides; anything else must be an enemy of a listed kind.
  if (other.Get<BaseTank>() ? !pullPlayer : !EnemyAmong(effectedEnemyType, other)) return;
  const Vec2 place = other.transform.Position();
  const Vec2 direction = (Vec2(transform.Position()) - place).Normalized();
  float distance = pullForce * engine::DeltaTime();
  if (const engine::Hit wall = engine::CastCircle(place, PULLED_RADIUS, direction, distance, blockLayer, &other.object))
    distance = (wall.collider->ClosestPoint(place) - place).Length();
  other.transform.Move(direction * distance);
}

void TornadoEffect::Fields(engine::FieldList& f) {
  f.Required("effectCollider", effectCollider).Required("damageCollider", damageCollider);
  f("pullingEffect", pullingEffect)("damageZone", damageZone)("moveType", moveType)("moveSpeed", moveSpeed);
  f("endPos", endPos)("startDrawDistance", startDrawDistance)("endDrawDistance", endDrawDistance);
  f("deltaY", deltaY)("deltaYMultiple", deltaYMultiple)("circlePoint", circlePoint)("speedCurve", speedCurve);
  f("pathType", pathType)("fadeTime", fadeTime)("StartMove", &TornadoEffect::StartMove);
}

void TornadoEffect::OnStarted() {
  transform.SetScale(1);
  SetHarmful(true);
}

// The move along the way and the shrinking are tweens on this object, and must not go on once it
// is hidden.
void TornadoEffect::OnDisabled() { engine::KillTweens(object); }

void TornadoEffect::SetHarmful(bool on) {
  effectCollider->object.SetActive(on);
  damageCollider->object.SetActive(on);
}

void TornadoEffect::StartMove() {
  GetPosToGo();
  if (!posToGo.empty()) Run(Travel());
}

engine::Routine TornadoEffect::Travel() {
  transform.SetPosition(posToGo.front());
  // The first point is where it has just been put, so the path holds only the others.
  const std::vector<Vec3> ahead(posToGo.begin() + 1, posToGo.end());
  co_await engine::MoveAlong(transform, ahead, pathType, engine::AtSpeed(moveSpeed)).Ease(speedCurve);
  // The fade has two halves. With a fadeTime of 1 it stands at the end for 0.5 s and still does
  // harm, then shrinks harmlessly for 0.5 s and is hidden.
  co_await engine::Seconds(fadeTime / 2);
  SetHarmful(false);
  // Not awaited: the pause below lasts just as long.
  engine::ScaleTo(transform, FADED_SCALE, fadeTime / 2);
  co_await engine::Seconds(fadeTime / 2);
  object.SetActive(false);
}

void TornadoEffect::GetPosToGo() {
  posToGo.clear();
  // A circlePoint of 0 would divide by zero in LaySpiral. The list is already empty here, so
  // StartMove does not travel.
  if (deltaY <= 0 || deltaYMultiple <= 0 || circlePoint <= 0)
    return engine::LogOnce(engine::ELog::Warning, object.Path() + ": the steps of its way must be above 0");
  // The direction from the goal back to the start; the edges of a zigzag lie 90 degrees to either
  // side of it.
  const float backward = Utils::GetAngleFromTwoPosition(endPos.Normalized(), {}) - 90;
  moveType == EMoveType::ziczac ? LayZigzag(backward) : LaySpiral(backward);
}

// From the right edge of a widening lane to its left and back. Each edge has its own growing steps.
void TornadoEffect::LayZigzag(float backward) {
  const Vec3 start = transform.Position();
  const auto edge = [&](float side) {
    const Vec3 from = Utils::GetPositionFromAngle(start, side, startDrawDistance / 2);
    // An edge is its first point and the vector to its last. Each lies half a width from the
    // middle line, by default 0.5 at the start and 2 at the goal.
    return std::pair(from, Utils::GetPositionFromAngle(start + endPos, side, endDrawDistance / 2) - from);
  };
  const auto [startLineLeft, left] = edge(backward - 90);
  const auto [startLineRight, right] = edge(backward + 90);
  const auto step = [&](size_t point) { return deltaY * std::pow(deltaYMultiple, static_cast<float>(point)); };
  posToGo.push_back(startLineRight);
  for (float onLeft = deltaY, onRight = 0; onLeft < left.Length() && posToGo.size() < MOST_POINTS;) {
    // Read before the two points are added, so it runs 1, 3, 5: the right edge takes the even
    // powers and the left the odd ones. With the defaults the left points lie at 0.3, 0.66 and
    // 1.18 along their edge, the right ones at 0, 0.3, 0.73 and 1.35.
    const size_t point = posToGo.size();
    onRight += step(point - 1);
    posToGo.push_back(startLineLeft + left.Normalized() * onLeft);
    posToGo.push_back(startLineRight + right.Normalized() * onRight);
    onLeft += step(point);
  }
}

void TornadoEffect::LaySpiral(float backward) {
  const Vec3 middle = transform.Position() + endPos;
  // Here deltaYMultiple is a plain factor, and the rings are evenly spaced. The defaults give 0.3
  // * 1.2 / 8 = 0.045 a point, or 0.36 a turn, so an endPos 3.6 away takes about ten turns.
  const float inward = deltaY * deltaYMultiple / static_cast<float>(circlePoint);
  const auto turn = static_cast<float>(360 / circlePoint);  // whole degrees
  // Point 0 lies a full endPos length backward from the middle, which is where the whirlwind
  // stands, so it sets out without a jump.
  for (float i = 0; endPos.Length() - i * inward > 0 && posToGo.size() < MOST_POINTS; ++i)
    posToGo.push_back(Utils::GetPositionFromAngle(middle, turn * i + backward, endPos.Length() - i * inward));
}

}  // namespace ZD
