/*
 * Runs the main loop: it takes the system's events, advances the world by the real time that has
 * passed, draws it and sleeps until the next frame is due. In the background it neither advances
 * nor draws, but waits for events. Close and Advance work on the world alone and need no loop.
 */
#include "engine/core/application.h"

#include <SDL.h>

#include <algorithm>
#include <chrono>
#include <cmath>
#include <thread>

#include "engine/core/world.h"
#include "engine/input/system_events.h"
#include "engine/render/window.h"
#include "engine/time/boot_time.h"
#include "engine/time/clock.h"

namespace engine {
namespace {

constexpr double SHORTEST_FRAME = 1.0 / 60, RESTING_FRAME = 1.0 / 25;

class Application {
 public:
  Application(World& world, Window& window) : world(world), window(window) {
    // What asks to quit is then the system alone, which doesn't wait: a log-out, or a signal.
    SDL_SetHint(SDL_HINT_QUIT_ON_LAST_WINDOW_CLOSE, "0");
  }

  void Run() {
    double last = SecondsSinceBoot(), next = last;
    while (!world.HasQuit()) {
      SDL_Event event;
      while (SDL_PollEvent(&event)) Take(event);
      if (inBackground) {
        // Given no event to fill, it leaves the one that woke it in the queue, for SDL_PollEvent
        // to take. `last` stands still meanwhile, so the first frame afterwards is handed the
        // whole time away.
        SDL_WaitEvent(nullptr);
        continue;
      }
      const double now = SecondsSinceBoot();
      Advance(world, now - last);
      window.Draw(world);
      ++world.Part<Pictures>().shown;
      last = now;
      // Counted from the last due time, so small delays in sleeping don't add up. After a slow
      // frame `now` wins, and lost frames aren't made up in a rush.
      next = std::max(next + (Rests() ? RESTING_FRAME : SHORTEST_FRAME), now);
      std::this_thread::sleep_for(std::chrono::duration<double>(next - SecondsSinceBoot()));
    }
  }

 private:
  void Take(const SDL_Event& event) {
    if (window.Handle(event)) return;
    TakeInput(event);
    switch (event.type) {
      case SDL_QUIT:
      case SDL_APP_TERMINATING:
        world.Quit();
        return End();
      case SDL_APP_WILLENTERBACKGROUND:
        return GoToBackground(true);
      case SDL_APP_DIDENTERFOREGROUND:
        return GoToBackground(false);
      case SDL_WINDOWEVENT:
        switch (event.window.event) {
          case SDL_WINDOWEVENT_MINIMIZED:
            return GoToBackground(true);
          case SDL_WINDOWEVENT_RESTORED:
          case SDL_WINDOWEVENT_MAXIMIZED:
            return GoToBackground(false);
          case SDL_WINDOWEVENT_FOCUS_LOST:
            return world.Focus(false);
          case SDL_WINDOWEVENT_FOCUS_GAINED:
            return world.Focus(true);
          case SDL_WINDOWEVENT_CLOSE:
            // If something objected to closing, the window is brought to the front instead.
            return Close(world) ? End() : window.Raise();
        }
    }
  }

  bool Rests() const {
    const auto& attention = world.Part<Attention>();
    return attention.isElsewhere && attention.mayRest && attention.mayRest();
  }

  // Without this, quitting in the background would leave the loop waiting for yet another event.
  void End() { inBackground = false; }  // for one more frame

  void GoToBackground(bool goes) {
    // Several events can report the same change; the world is told only once.
    if (inBackground == goes) return;
    inBackground = goes;
    world.Pause(goes);
  }

  World& world;
  Window& window;
  bool inBackground = false;
};

}  // namespace

bool Close(World& world) {
  bool stays = false;
  // Whoever objects sets `stays`, which is read once all have been asked.
  world.Part<Closing>().Raise(stays);
  if (!stays) world.Quit();
  return !stays;
}

void Advance(World& world, double realSeconds) {
  const bool isHitch = realSeconds > Clock::LONGEST_FRAME;  // its game time is cut
  // Long frames are split into steps near the shortest one: 0.04 seconds is 2.4 of them, so two of
  // 0.02. At least one runs, which also keeps the division below from dividing by 0. A hitch stays
  // whole.
  const auto frames = isHitch ? 1 : std::max(std::lround(realSeconds / SHORTEST_FRAME), 1L);
  for (long i = 0; i < frames && !world.HasQuit(); ++i) world.Frame(realSeconds / static_cast<double>(frames));
}

void RunApplication(World& world, Window& window) { Application(world, window).Run(); }

}  // namespace engine
