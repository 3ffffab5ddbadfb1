// Turns of bodies, guns, turrets and other parts. The routines turn over several frames: fast at first, slower towards
// their end.
//   co_await Helper::FollowPlayerTime(target, gun, 180, 1.5f, 0);
#pragma once

#include <functional>

#include "engine/core/object.h"
#include "engine/time/routine.h"

namespace ZD::Helper {

// By how many degrees an object must turn until its top points to a place; none when it stands there.
float TurnTo(const engine::Transform& turned, engine::Vec2 place);

// Turn the bottom (-y) of an object to the target. The first ends when it points there, and runs `callback`, or after
// `followTime`, and runs `breakAction`; its speed doubles after each interval. The second follows all the time.
engine::Routine FollowPlayer(engine::Ref<engine::Object> target, engine::Ref<engine::Object> objectRorate,
                             float rotateSpeed, std::function<void()> callback, std::function<void()> breakAction,
                             float followTime, float updateRotateSpeedInterval, float offsetAngle);
engine::Routine FollowPlayerTime(engine::Ref<engine::Object> target, engine::Ref<engine::Object> objectRorate,
                                 float rotateSpeed, float followTime, float offsetAngle);
// Against the way the parent's top points.
engine::Routine FollowParent(engine::Ref<engine::Object> parent, engine::Ref<engine::Object> objectRorate,
                             float rotateSpeed, std::function<void()> callback, float offsetAngle);
// Turns the top of an object to a place.
engine::Routine RotateTo(engine::Vec3 position, engine::Ref<engine::Object> objectRorate, float rotateSpeed,
                         float offsetAngle, std::function<void()> callback);

}  // namespace ZD::Helper
