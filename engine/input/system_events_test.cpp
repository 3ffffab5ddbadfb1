/*
 * Feeds hand-made SDL events to TakeInput, runs frames of a fresh World and compares the pointer
 * events and keys that come out. Touch builds the finger events, and Fingers writes what it hears
 * into one line of text. The checks come after World::Frame, so they cover the way from the
 * system's event to the listener.
 */
#include "engine/input/system_events.h"

#include <SDL.h>
#include <gtest/gtest.h>

#include "engine/core/world.h"
#include "engine/input/keys.h"
#include "engine/input/pointer.h"
#include "engine/render/screen.h"

namespace engine {
namespace {

struct Fingers : Referable {
  ~Fingers() { EndReferences(); }
  void Take(const PointerEvent& event) {
    // The number of event.what picks the sign from the four, and the position is cut to a whole
    // number: "+0@360" is finger 0 going down at 360.
    text += "+~-x"[static_cast<int>(event.what)] + std::to_string(event.id) + "@" +
            std::to_string(static_cast<int>(event.position.x)) + " ";
  }
  std::string text;
};

void Touch(Uint32 type, SDL_FingerID finger, float x) {
  SDL_Event event{};
  event.tfinger.type = type;
  event.tfinger.fingerId = finger;
  event.tfinger.x = x;
  TakeInput(event);
}

TEST(SystemEvents, FingersAreCountedFromZeroWhateverTheSystemCallsThem) {
  World world;
  Fingers fingers;
  Pointers::Current().Happened.Add(&fingers, &Fingers::Take);
  Screen::Current().SetSize(DESIGN_SIZE);
  Touch(SDL_FINGERDOWN, 7001, 0.5f);
  Touch(SDL_FINGERDOWN, 7002, 0.25f);
  Touch(SDL_FINGERUP, 7001, 0.5f);
  Touch(SDL_FINGERDOWN, 7003, 0.75f);
  Touch(SDL_FINGERMOTION, 7002, 0.5f);
  SDL_Event mouse{};  // the system sends each touch as a mouse too
  mouse.button.type = SDL_MOUSEBUTTONDOWN;
  mouse.button.which = SDL_TOUCH_MOUSEID;
  mouse.button.button = SDL_BUTTON_LEFT;
  TakeInput(mouse);
  world.Frame(0.01);
  // Positions come in as shares of the width: 0.25 gives 180 and 0.5 gives 360. Finger 7003 gets
  // number 0, which 7001 had freed, and the mouse event adds nothing.
  EXPECT_EQ(fingers.text, "+0@360 +1@180 -0@360 +0@540 ~1@360 ");
  Touch(SDL_FINGERUP, 7002, 0);
  Touch(SDL_FINGERUP, 7003, 0);
}

TEST(SystemEvents, EscapeIsTheBackKeyForOneFrame) {
  World world;
  SDL_Event event{};
  event.key.type = SDL_KEYDOWN;
  event.key.keysym.sym = SDLK_ESCAPE;
  TakeInput(event);
  world.Frame(0.01);
  EXPECT_TRUE(Keys::Current().WentDown(EKey::Back));
  world.Frame(0.01);
  EXPECT_FALSE(Keys::Current().WentDown(EKey::Back));
  EXPECT_TRUE(Keys::Current().IsDown(EKey::Back));
  event.key.repeat = 1;  // held, it would open and close the pause in turns
  TakeInput(event);
  world.Frame(0.01);
  EXPECT_FALSE(Keys::Current().WentDown(EKey::Back));
}

}  // namespace
}  // namespace engine
