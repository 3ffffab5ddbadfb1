// Turns what a tween moves to where it goes: its top ahead, as all our pictures look.
#pragma once

#include "engine/core/object.h"
#include "engine/time/tween.h"

namespace ZD {

inline engine::Tween& FaceWay(engine::Tween& tween, engine::Transform& moved) {
  return tween.OnStep({&moved.object, [&moved, before = engine::Vec2(moved.Position())]() mutable {
                         const engine::Vec2 now = moved.Position(), way = now - before;
                         if (way.SquaredLength() > 1e-8f) moved.SetUp(way);
                         before = now;
                       }});
}

}  // namespace ZD
