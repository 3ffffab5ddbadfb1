// Turns of bodies, guns, turrets and other parts. The routines turn over several frames: fast at first, slower towards
// their end.
//   if (co_await Helper::FollowPlayer(Target.Get(), gun, 180)) Fire();
#pragma once

#include "engine/core/object.h"
#include "engine/time/attempt.h"

namespace ZD::Helper {

// By how many degrees an object must turn until its top points to a place; none when it stands there.
float TurnTo(const engine::Transform& turned, engine::Vec2 place);
void TurnTowards(engine::Transform& turned, engine::Vec2 place, float most);  // by so many degrees at most

// Turn the bottom (-y) of an object to the target. The first succeeds when it points there, and fails after
// `followTime` or without a target; its speed doubles after each interval. The second follows all the time.
engine::Attempt FollowPlayer(engine::LifeRef<engine::Object> target, engine::Ref<engine::Object> objectRorate,
                             float rotateSpeed, float offsetAngle = 0, float followTime = 3,
                             float updateRotateSpeedInterval = 1);
engine::Routine FollowPlayerTime(engine::LifeRef<engine::Object> target, engine::Ref<engine::Object> objectRorate,
                                 float rotateSpeed, float followTime, float offsetAngle = 0);
// Against the way the parent's top points.
engine::Routine FollowParent(engine::Ref<engine::Object> parent, engine::Ref<engine::Object> objectRorate,
                             float rotateSpeed, float offsetAngle = 0);
// Turns the top of an object to a place.
engine::Routine RotateTo(engine::Vec3 position, engine::Ref<engine::Object> objectRorate, float rotateSpeed,
                         float offsetAngle = 0);

}  // namespace ZD::Helper
