// Fingers and the mouse as one thing. The window's events and tests' come in through Press, Move and Release;
// they are handed on in their order at the next frame's input. Positions are pixels of the window from its
// upper left.
#pragma once

#include <vector>

#include "engine/core/event.h"
#include "engine/core/math.h"

namespace engine {

class World;

enum class EPointer { Press, Move, Release, Cancel, Wheel };

struct PointerEvent {
  EPointer what;
  int id = 0;      // 0 is the mouse or the first finger
  int button = 0;  // 0 is a finger or the main button; only that one acts on widgets
  Vec2 position;
  Vec2 wheel;  // notches, up and right are positive
};

struct Pointer {
  int id;
  Vec2 position;
  Vec2 start;
};

class Pointers {
 public:
  explicit Pointers(World& world);
  static Pointers& Current();

  void Press(int id, Vec2 position, int button = 0);
  void Move(int id, Vec2 position);
  void Release(int id, Vec2 position, int button = 0);
  void Wheel(Vec2 position, Vec2 notches);
  void CancelAll();  // the application lost the screen: no press that began counts

  const Pointer* FindHeld(int id) const;
  Vec2 Position() const { return last; }  // where the mouse or the last finger is or was

  Event<const PointerEvent&> Happened;

 private:
  void HandOn();  // all that came since the last frame
  void HandOn(const PointerEvent& event);
  void Follow(const PointerEvent& event);

  std::vector<PointerEvent> waiting;
  std::vector<Pointer> held;
  Vec2 last;
};

}  // namespace engine
