// Turns what a tween moves to where it goes: its top ahead, as all our pictures look.
#pragma once

#include "engine/core/object.h"
#include "engine/time/tween.h"

namespace ZD {

// A curve that has its start twice would set off backwards.
inline engine::Waypoints WithoutStart(engine::Waypoints points, const engine::Transform& moved) {
  if (points.size() > 1 && (points.front() - moved.Position()).Length() < 1e-4f) points.erase(points.begin());
  return points;
}

inline engine::Tween& FaceWay(engine::Tween& tween, engine::Transform& moved) {
  return tween.OnStep({&moved.object, [&moved, before = engine::Vec2(moved.Position())]() mutable {
                         const engine::Vec2 now = moved.Position(), way = now - before;
                         if (way.SquaredLength() > 1e-8f) moved.SetUp(way);
                         before = now;
                       }});
}

// The same for a tween along a path, looking that share of it ahead.
inline engine::Tween& FaceAhead(engine::Tween& tween, engine::Transform& moved, float lookAhead) {
  return tween.Facing(lookAhead).OnStep({&moved.object, [&moved] { moved.Turn(-90); }});  // from its right side
}

}  // namespace ZD
