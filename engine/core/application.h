// The program around a world. Tests and tools without a window drive the same frames themselves: world.Frames(60).
#pragma once

#include <functional>

#include "engine/core/event.h"

namespace engine {

class Window;
class World;

// Hands the system's events to the game and shows its frames, at most 60 a second, until the game has quit.
void RunApplication(World& world, Window& window);

// Time that passes between two pictures. A slow device plays it in several frames: waits and shots fall due with a
// frame, and would otherwise all come later than at 60 frames a second.
void Advance(World& world, double realSeconds);

// The pictures that the player has seen. A part of the world.
struct Pictures {
  explicit Pictures(World&) {}
  int shown = 0;
};

// Whether the player has turned to another window. A part of the world.
struct Attention {
  explicit Attention(World&) {}
  bool isElsewhere = false;
  std::function<bool()> mayRest;  // fewer frames will do meanwhile; without an answer all are drawn
};

// The player closes the window: the game quits, unless a handler sets `stays` to ask first. A part of the world.
struct Closing : Event<bool&> {
  explicit Closing(World&) {}
};
bool Close(World& world);  // answers whether it quits

}  // namespace engine
