// The program around a world. Tests and tools without a window drive the same frames themselves: world.Frames(60).
#pragma once

namespace engine {

class Window;
class World;

// Hands the system's events to the game and shows its frames, at most 60 a second, until the game has quit.
void RunApplication(World& world, Window& window);

}  // namespace engine
