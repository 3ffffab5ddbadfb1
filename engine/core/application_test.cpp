#include "engine/core/application.h"

#include <SDL.h>
#include <gtest/gtest.h>

#include "engine/core/world.h"
#include "engine/render/screen.h"
#include "engine/render/window.h"

namespace engine {
namespace {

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
  SDL_FlushEvents(SDL_FIRSTEVENT, SDL_LASTEVENT);
  for (int what : {SDL_WINDOWEVENT_FOCUS_LOST, SDL_WINDOWEVENT_MINIMIZED, SDL_WINDOWEVENT_MINIMIZED,
                   SDL_WINDOWEVENT_RESTORED, SDL_WINDOWEVENT_FOCUS_GAINED, SDL_WINDOWEVENT_MINIMIZED}) {
    SDL_Event event{.type = SDL_WINDOWEVENT};
    event.window.event = static_cast<Uint8>(what);
    SDL_PushEvent(&event);
  }
  SDL_Event quit{.type = SDL_QUIT};
  SDL_PushEvent(&quit);
  RunApplication(world, window);
  EXPECT_EQ(diary.text, "unseen, away, back, seen, away, frame, quit, ");
  Screen::Current().SetSize(DESIGN_SIZE);  // as the tests after this one expect it
}

}  // namespace
}  // namespace engine
