/*
 * Plays the application's frames against an offscreen window and judges them by what they leave
 * behind: the text a component wrote, the number of frames, or how often a handler was asked.
 * Events are pushed into SDL's queue before RunApplication starts, and the call comes back once
 * the game has quit. So the last event pushed has to be one that ends the game.
 */
#include "engine/core/application.h"

#include <SDL.h>
#include <gtest/gtest.h>

#include "engine/core/world.h"
#include "engine/render/screen.h"
#include "engine/render/window.h"
#include "engine/time/clock.h"

namespace engine {
namespace {

void Push(Uint32 type, int ofWindow = 0) {
  SDL_Event event{.type = type};
  if (ofWindow) event.window.event = static_cast<Uint8>(ofWindow);
  SDL_PushEvent(&event);
}

struct Diary : Component {
  std::string text;
  void OnPause(bool paused) override { text += paused ? "away, " : "back, "; }
  void OnFocus(bool focused) override { text += focused ? "seen, " : "unseen, "; }
  void OnFrame() override { text += "frame, "; }
  void OnQuit() override { text += "quit, "; }
};

TEST(Application, TellsTheGameOfTheWindowAndEndsWithIt) {
  Window window({.title = "Test", .width = 72, .height = 128, .offscreen = true});
  SDL_GL_LoadLibrary(nullptr);  // stays loaded, so that its leaks have a name
  World world;
  Diary& diary = world.Create("diary").Add<Diary>();
  // Making the window may queue events of its own, which would end up in the diary.
  SDL_FlushEvents(SDL_FIRSTEVENT, SDL_LASTEVENT);
  // Minimized comes twice in a row, but the game hears "away" once.
  for (int what : {SDL_WINDOWEVENT_FOCUS_LOST, SDL_WINDOWEVENT_MINIMIZED, SDL_WINDOWEVENT_MINIMIZED,
                   SDL_WINDOWEVENT_RESTORED, SDL_WINDOWEVENT_FOCUS_GAINED, SDL_WINDOWEVENT_MINIMIZED})
    Push(SDL_WINDOWEVENT, what);
  Push(SDL_QUIT);
  RunApplication(world, window);
  EXPECT_EQ(diary.text, "unseen, away, back, seen, away, frame, quit, ");
  Screen::Current().SetSize(DESIGN_SIZE);  // as the tests after this one expect it
}

TEST(Application, PlaysNoFewerFramesOnASlowDevice) {
  World world;
  // 0.05 seconds make three frames of about 0.0167, while 0.4 passes as a single one. The time
  // that goes by is the whole picture either way.
  for (auto [picture, frames] : {std::pair(0.008, 1), {0.018, 1}, {0.036, 2}, {0.05, 3}, {0.4, 1}}) {
    const int before = FrameCount();
    const double start = RealTime();
    Advance(world, picture);
    EXPECT_EQ(FrameCount() - before, frames) << picture;
    EXPECT_NEAR(RealTime() - start, picture, 1e-9);
  }
}

TEST(Application, AsksBeforeItClosesButNotTheSystem) {
  Window window({.title = "Test", .width = 72, .height = 128, .offscreen = true});
  SDL_GL_LoadLibrary(nullptr);
  for (Uint32 last : {SDL_WINDOWEVENT, SDL_QUIT}) {
    World world;
    int asked = 0;
    // Refuses the first request and lets the second through.
    world.Part<Closing>().Add(&world, [&](bool& stays) { stays = ++asked == 1; });
    SDL_FlushEvents(SDL_FIRSTEVENT, SDL_LASTEVENT);
    Push(SDL_WINDOWEVENT, SDL_WINDOWEVENT_CLOSE);
    // A second close asks again, while SDL_QUIT ends the game without a question and leaves the
    // count at 1.
    Push(last, SDL_WINDOWEVENT_CLOSE);
    RunApplication(world, window);
    EXPECT_EQ(asked, last == SDL_QUIT ? 1 : 2);
  }
  Screen::Current().SetSize(DESIGN_SIZE);
}

}  // namespace
}  // namespace engine
