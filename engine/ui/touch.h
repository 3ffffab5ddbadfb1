// How touches reach widgets. A press goes to the topmost graphic that takes touches, and from there up the
// hierarchy to the first component that answers. A move past a few units becomes a drag of the first one upwards
// that fits its direction, and ends the tap.
#pragma once

#include <vector>

#include "engine/core/math.h"

namespace engine {

class Component;
class Object;
class Transform;

// Positions are in the world, as the camera stands now.
struct Touch {
  int id = 0;
  Vec2 position, previous, start;
  Vec2 screen;  // in pixels

  Vec2 Moved(const Transform& inUnitsOf) const;  // since the last call
};

// What a component implements to be touched.
class TouchReceiver {
 public:
  virtual ~TouchReceiver() = default;
  virtual bool TakesTaps() const { return false; }
  // `way` is the move so far. An area that drags from the first touch on says so when asked with 0.
  virtual bool TakesDrag(Vec2 /*way*/) const { return false; }
  // A finger came down on it or on anything in it. True: that was all it did, such as stopping a list that ran.
  virtual bool OnTouched() { return false; }
  virtual void OnPress(const Touch&) {}
  virtual void OnTap(const Touch&) {}        // released over the same widget, after OnRelease
  virtual void OnRelease(const Touch&) {}    // ends each press, also when a drag or the system took the finger
  virtual void OnInside(bool /*inside*/) {}  // a finger that pressed it moved off its rectangle, or back
  virtual void OnDragBegin(const Touch&) {}
  virtual void OnDrag(const Touch&) {}
  virtual void OnDragEnd(const Touch&) {}
  virtual bool OnWheel(Vec2 /*notches*/) { return false; }  // false: not for me
};

// The objects of the graphics under a point of the screen that take touches, the topmost first.
std::vector<Object*> WidgetsAt(Vec2 screen);

// Makes the running world's pointers reach widgets. Each canvas asks for it.
void ListenToTouches();

}  // namespace engine
