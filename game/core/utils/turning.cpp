/*
 * Turns objects in the plane, either at once by a capped angle or over several frames. The
 * routines share TurnStep, which gives the part of the remaining angle that a frame covers, and
 * differ in where the direction comes from and when they end. An angle of 0 means that the top
 * points up, while directions are measured from the right, so quarter turns are added or taken
 * away between the two. Steps scale with the frame's time, so a stopped game holds the turning
 * routines in place.
 */
#include "game/core/utils/turning.h"

#include <algorithm>
#include <functional>

#include "engine/time/clock.h"

namespace ZD::Helper {

using engine::LifeRef;
using engine::Object;
using engine::Ref;
using engine::Vec3;

float TurnTo(const engine::Transform& turned, engine::Vec2 place) {
  const engine::Vec2 way = place - engine::Vec2(turned.Position());
  // Closer than about 0.003 units the direction means nothing, so no turn is asked for. Otherwise
  // a place to the right, at 0 degrees, needs the top at -90.
  return way.SquaredLength() > 1e-5f ? engine::AngleBetween(turned.Angle(), engine::AngleOf(way) - 90) : 0;
}

void TurnTowards(engine::Transform& turned, engine::Vec2 place, float most) {
  // `most` must not be below 0, as clamp needs its bounds in order.
  turned.Turn(std::clamp(TurnTo(turned, place), -most, most));
}

// What a frame turns an object whose bottom shall point along the direction.
static float TurnStep(const Object& object, Vec3 direction, float speed, float offsetAngle) {
  // The bottom lies opposite the top, hence +90 instead of -90: a target to the right asks for an
  // angle of 90.
  float wanted = offsetAngle + engine::AngleOf(direction) + 90;
  float way = engine::Angle360(wanted - object.transform.Angle());
  // Takes the shorter way round: from 10 to 350 it is -20 rather than 340.
  if (way > 180) way -= 360;
  // With 90 degrees left, speed is in degrees per second; with less left the step shrinks too. The
  // upper bound keeps a long frame from turning past the goal.
  return way * std::clamp(engine::DeltaTime() * speed / 90, 0.0f, 1.0f);
}

static Vec3 Way(const Object& from, const Object& to) {
  return (to.transform.Position() - from.transform.Position()).Normalized();
}

static void Turn(Object& object, float step) { object.transform.SetAngle(object.transform.Angle() + step); }

// While the game stands still no step is made, and that doesn't mean that it is there.
static bool IsThere(float step, float least) { return std::abs(step) <= least && engine::DeltaTime() > 0; }

static engine::Routine Follow(LifeRef<Object> target, Ref<Object> object, float speed, float offsetAngle,
                              float followTime, float interval, bool& pointsThere) {
  // The target is tested anew after each wait, because it may be gone by then; the flag keeps the
  // false of the last frame.
  for (float elapsed = 0, sinceFaster = 0; target; elapsed += engine::DeltaTime()) {
    const float step = TurnStep(*object, Way(*object, *target), speed, offsetAngle);
    // It is the step that is compared, not the angle left: at speed 400 and 0.02 s a step is about
    // 0.089 of the way, so 0.1 means some 1.1 degrees. This comes before the time limit, so
    // arriving in the last frame still succeeds.
    pointsThere = IsThere(step, 0.1f);
    if (pointsThere || elapsed > followTime) co_return;
    if (sinceFaster > interval) {
      sinceFaster = 0;
      // Steps shrink with the angle left, so a growing speed helps to catch a target that keeps
      // moving.
      speed *= 2;
    } else {
      sinceFaster += engine::DeltaTime();
    }
    Turn(*object, step);
    co_await engine::NextFrame();
  }
}

engine::Attempt FollowPlayer(LifeRef<Object> target, Ref<Object> objectRorate, float rotateSpeed, float offsetAngle,
                             float followTime, float updateRotateSpeedInterval) {
  return engine::Attempt([&](bool& pointsThere) {
    // Follow keeps its own copies of the arguments but only a reference to the flag, which has to
    // outlive the routine.
    return Follow(target, objectRorate, rotateSpeed, offsetAngle, followTime, updateRotateSpeedInterval, pointsThere);
  });
}

engine::Routine FollowPlayerTime(LifeRef<Object> target, Ref<Object> objectRorate, float rotateSpeed, float followTime,
                                 float offsetAngle) {
  for (float elapsed = 0; elapsed < followTime; elapsed += engine::DeltaTime()) {
    // Without a target the object rests, but the time runs on to its end.
    if (target) Turn(*objectRorate, TurnStep(*objectRorate, Way(*objectRorate, *target), rotateSpeed, offsetAngle));
    co_await engine::NextFrame();
  }
}

static engine::Routine TurnUntilThere(Ref<Object> object, float speed, float offsetAngle,
                                      std::function<Vec3()> direction) {
  // There is no time limit: a direction that keeps moving away faster than the object turns keeps
  // this running.
  while (true) {
    const float step = TurnStep(*object, direction(), speed, offsetAngle);
    if (IsThere(step, 0.01f)) co_return;
    Turn(*object, step);
    co_await engine::NextFrame();
  }
}

engine::Routine FollowParent(Ref<Object> parent, Ref<Object> objectRorate, float rotateSpeed, float offsetAngle) {
  // Asked anew in each frame, so a turning parent is followed. An offset of 180 brings both tops
  // to the same side.
  return TurnUntilThere(objectRorate, rotateSpeed, offsetAngle, [parent] { return Vec3(parent->transform.Up()); });
}

engine::Routine RotateTo(Vec3 position, Ref<Object> objectRorate, float rotateSpeed, float offsetAngle) {
  // Points from the place to the object, so the bottom turns away and the top faces the place. It
  // is taken once, and later moves of the object don't change it.
  const Vec3 direction = (objectRorate->transform.Position() - position).Normalized();
  return TurnUntilThere(objectRorate, rotateSpeed, offsetAngle, [direction] { return direction; });
}

}  // namespace ZD::Helper
