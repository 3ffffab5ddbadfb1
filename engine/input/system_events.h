// Turns events of the system into pointers and keys. The window's loop hands them in.
#pragma once

union SDL_Event;

namespace engine {

void TakeInput(const SDL_Event& event);

}  // namespace engine
