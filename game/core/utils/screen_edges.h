// Where the screen ends in the world: what the scene's camera sees, which always holds the whole design area.
#pragma once

#include "engine/core/math.h"

namespace ZD::Utils {

engine::Box ScreenBox();  // nothing without a camera
inline float ScreenLeftEdge() { return ScreenBox().min.x; }
inline float ScreenRightEdge() { return ScreenBox().max.x; }
inline float ScreenTopEdge() { return ScreenBox().max.y; }
inline float ScreenBottomEdge() { return ScreenBox().min.y; }
inline engine::Vec2 ScreenCentre() { return ScreenBox().Center(); }

// On a screen so much wider and higher on each side; smaller with offsets below 0.
inline bool IsPointInScreen(engine::Vec2 point, float offsetX = 0, float offsetY = 0) {
  const engine::Box box = ScreenBox();
  const engine::Vec2 more{offsetX, offsetY};
  return engine::Box{box.min - more, box.max + more}.Contains(point);
}

// There a player sees who stands: not outside, and not under the counters at the top.
inline bool IsInPlainView(engine::Vec2 point) {
  constexpr float COUNTERS = 1.2f;
  return IsPointInScreen(point) && point.y < ScreenTopEdge() - COUNTERS;
}

engine::Vec2 NearestInScreen(engine::Vec2 point, float margin);  // at least so far from each side, if there is room

}  // namespace ZD::Utils
