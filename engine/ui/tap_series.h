// Quick taps at one place, as of somebody impatient, are meant for what was there at the first one. A window that
// appears under them takes none, until they pause or it has been there for a while; and what they buy is bought once.
#pragma once

#include <vector>

#include "engine/core/math.h"
#include "engine/core/ref.h"

namespace engine {

class Object;
class World;

class TapSeries {
 public:
  explicit TapSeries(World&) {}
  static TapSeries& Current();

  // With the widgets there, the topmost first.
  bool Counts(Vec2 screen, const std::vector<Object*>& widgets) const;  // whether a press there would, now
  bool Press(Vec2 screen, const std::vector<Object*>& widgets);         // the same, and notes the press
  double Pause() const;                                                 // since the last press anywhere, in seconds
  void HasBought();  // the window takes no more taps there until the player has seen what the last one brought
  void HasClosed();  // the window goes, and what lies below it takes no taps there until they pause

 private:
  static std::vector<Ref<Object>> WindowsOf(const std::vector<Object*>& widgets);

  static constexpr double PAUSE = 0.4, LONGEST = 2, SEEN = 1.5;  // seconds
  static constexpr float APART = 80;                             // units: another place

  Vec2 place;
  double last = -LONGEST, counted = -LONGEST;  // when somebody pressed, and when that counted
  double bought = -LONGEST;
  std::vector<Ref<Object>> windows;  // there then
};

}  // namespace engine
