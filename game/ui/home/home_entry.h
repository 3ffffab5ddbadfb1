// A button of the home screen. A feature declares its own in its own .cpp, and home finds room for it:
//   static const HomeEntry entry{{.name = "Wheel", .place = EHomePlace::Activities, .order = 30,
//                                 .icon = "ads/wheel", .title = "title_lucky_wheel",
//                                 .open = [] { Open<UILuckyWheelPopup>(); }, .needsLogin = true,
//                                 .isWaiting = [] { return Wheel().HasFreeSpin(); }}};
// More in docs/home.md.
#pragma once

#include <string>
#include <vector>

namespace ZD {

enum class EHomePlace {
  Offers,       // the left column, folded to its first: what is for sale
  Activities,   // the right column: quests, gifts, events
  Header,       // between them, below the counters
  LeftOfPlay,   // room for two
  RightOfPlay,  // room for two
  Menu,
  Settings
};

// Its questions are asked twice a second while its place is seen, also before any login: keep them cheap.
struct HomeEntryInfo {
  const char* name;  // of its object: tests and guided steps find it by this
  EHomePlace place;
  int order;  // the lowest stands first
  const char* icon = nullptr;
  const char* title = nullptr;  // the key of its text
  void (*open)() = nullptr;
  bool needsLogin = false;              // `open` runs behind the login gate
  bool (*isShown)() = nullptr;          // always, without one
  bool (*isWaiting)() = nullptr;        // its dot, which a folded column and the menu's button pass on
  bool (*isLocked)() = nullptr;         // looks closed; its window still opens, or says what opens it
  std::string (*timeLeft)() = nullptr;  // stands below the title
  const char* look = nullptr;  // a template of its own in place of Home/Button, which then shows and opens by itself

  HomeEntryInfo AlsoIn(EHomePlace other, int itsOrder, const char* itsName) const;  // the same button, a second time
};

// Lasts as long as it lives, so that a test can stand in for a feature.
struct HomeEntry : HomeEntryInfo {
  explicit HomeEntry(const HomeEntryInfo& info);
  ~HomeEntry();
  HomeEntry(const HomeEntry&) = delete;

  bool IsShown() const { return !isShown || isShown(); }
  bool IsWaiting() const { return isWaiting && IsShown() && isWaiting(); }

  static std::vector<const HomeEntry*> At(EHomePlace place);  // in their order
  static bool IsAnyWaiting(EHomePlace place);
};

}  // namespace ZD
