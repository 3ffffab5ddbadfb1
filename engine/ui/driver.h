// Plays screens in tests as a player would, without a window: by what can be seen and reached.
//
//   Driver player;
//   player.Tap("Close");
//   EXPECT_EQ(player.Text("Coins"), "120");
#pragma once

#include <string>
#include <string_view>

#include "engine/core/math.h"

namespace engine {

class Object;

// Widgets are named by their object or a path's end ("Shop/Close"). Of several the first counts, and home comes before
// the windows over it: there "Panel/Count" is safer than "Count". What isn't there or hidden throws, and so does a
// touch on what is covered.
class Driver {
 public:
  void Tap(std::string_view widget);
  void Tap(const Object& widget) { Hold(widget, 0); }  // one of several with the same name
  void Hold(std::string_view widget, float seconds);
  void Hold(const Object& widget, float seconds);
  void Drag(std::string_view widget, Vec2 by, float seconds = 0.2f);  // in interface units
  void Type(std::string_view widget, std::string_view text);          // into a text input, as its whole text
  void Back();

  bool Shows(std::string_view widget) const;
  std::string Text(std::string_view widget) const;  // of the first label on it or below
  Object& Find(std::string_view widget) const;
};

}  // namespace engine
