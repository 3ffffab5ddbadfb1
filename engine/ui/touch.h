// How touches reach widgets. A press goes to the topmost drawn graphic that takes touches, and from it up the
// hierarchy to the first component that answers. A move past a few units becomes a drag of the first one
// upwards that fits its direction, which ends the tap.
#pragma once

#include <vector>

#include "engine/core/event.h"
#include "engine/core/math.h"
#include "engine/core/ref.h"

namespace engine {

class Object;
class World;

struct Touch {
  int id = 0;
  Vec2 position, start;  // in the world
  Vec2 moved;            // since the last call, in interface units
  Vec2 screen;           // in pixels
};

// What a component implements to be touched.
class TouchReceiver {
 public:
  virtual ~TouchReceiver() = default;
  virtual bool TakesTaps() const { return false; }
  // `direction` is the move so far; for areas that drag from the first touch it is 0.
  virtual bool TakesDrag(Vec2 /*direction*/) const { return false; }
  virtual void OnPress(const Touch&) {}    // with TakesTaps, or a drag from the first touch
  virtual void OnTap(const Touch&) {}      // released on the same widget
  virtual void OnRelease(const Touch&) {}  // after each press, also when no tap came of it
  virtual void OnDragBegin(const Touch&) {}
  virtual void OnDrag(const Touch&) {}
  virtual void OnDragEnd(const Touch&) {}
  virtual bool OnWheel(Vec2 /*notches*/) { return false; }
};

// What lies under a point of the screen, the topmost first: graphics that take touches.
std::vector<Object*> WidgetsAt(Vec2 screen);
inline Object* WidgetAt(Vec2 screen) {
  auto all = WidgetsAt(screen);
  return all.empty() ? nullptr : all[0];
}

}  // namespace engine
