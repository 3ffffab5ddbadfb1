#include "game/core/utils/turning.h"

#include <algorithm>

#include "engine/time/clock.h"

namespace ZD::Helper {

using engine::Object;
using engine::Ref;
using engine::Vec3;

float TurnTo(const engine::Transform& turned, engine::Vec2 place) {
  const engine::Vec2 way = place - engine::Vec2(turned.Position());
  return way.SquaredLength() > 1e-5f ? engine::AngleBetween(turned.Angle(), engine::AngleOf(way) - 90) : 0;
}

// What a frame turns an object whose bottom shall point along the direction.
static float TurnStep(const Object& object, Vec3 direction, float speed, float offsetAngle) {
  float wanted = offsetAngle + engine::AngleOf(direction) + 90;
  float way = engine::Angle360(wanted - object.transform.Angle());
  if (way > 180) way -= 360;
  return way * std::clamp(engine::DeltaTime() * speed / 90, 0.0f, 1.0f);
}

static Vec3 Way(const Object& from, const Object& to) {
  return (to.transform.Position() - from.transform.Position()).Normalized();
}

static void Turn(Object& object, float step) { object.transform.SetAngle(object.transform.Angle() + step); }

engine::Routine FollowPlayer(Ref<Object> target, Ref<Object> objectRorate, float rotateSpeed,
                             std::function<void()> callback, std::function<void()> breakAction, float followTime,
                             float updateRotateSpeedInterval, float offsetAngle) {
  for (float elapsed = 0, sinceFaster = 0;;) {
    float step = TurnStep(*objectRorate, Way(*objectRorate, *target), rotateSpeed, offsetAngle);
    if (std::abs(step) <= 0.1f) break;
    if (sinceFaster > updateRotateSpeedInterval) {
      sinceFaster = 0;
      rotateSpeed *= 2;
    } else {
      sinceFaster += engine::DeltaTime();
    }
    if (elapsed > followTime) {
      if (breakAction) breakAction();
      co_return;
    }
    Turn(*objectRorate, step);
    co_await engine::NextFrame();
    elapsed += engine::DeltaTime();
  }
  if (callback) callback();
}

engine::Routine FollowPlayerTime(Ref<Object> target, Ref<Object> objectRorate, float rotateSpeed, float followTime,
                                 float offsetAngle) {
  for (float elapsed = 0; elapsed < followTime; elapsed += engine::DeltaTime()) {
    Turn(*objectRorate, TurnStep(*objectRorate, Way(*objectRorate, *target), rotateSpeed, offsetAngle));
    co_await engine::NextFrame();
  }
}

static engine::Routine TurnUntilThere(Ref<Object> object, float speed, float offsetAngle,
                                      std::function<void()> callback, std::function<Vec3()> direction) {
  while (true) {
    float step = TurnStep(*object, direction(), speed, offsetAngle);
    if (std::abs(step) <= 0.01f) break;
    Turn(*object, step);
    co_await engine::NextFrame();
  }
  if (callback) callback();
}

engine::Routine FollowParent(Ref<Object> parent, Ref<Object> objectRorate, float rotateSpeed,
                             std::function<void()> callback, float offsetAngle) {
  return TurnUntilThere(objectRorate, rotateSpeed, offsetAngle, std::move(callback),
                        [parent] { return Vec3(parent->transform.Up()); });
}

engine::Routine RotateTo(Vec3 position, Ref<Object> objectRorate, float rotateSpeed, float offsetAngle,
                         std::function<void()> callback) {
  const Vec3 direction = (objectRorate->transform.Position() - position).Normalized();
  return TurnUntilThere(objectRorate, rotateSpeed, offsetAngle, std::move(callback), [direction] { return direction; });
}

}  // namespace ZD::Helper
