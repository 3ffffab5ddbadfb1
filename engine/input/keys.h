// Keys by what they mean here: the phone's back key and Escape are one.
#pragma once

#include <bitset>
#include <string>
#include <string_view>
#include <vector>

#include "engine/core/event.h"
#include "engine/core/math.h"

namespace engine {

class World;

enum class EKey {
  None,
  Back,
  Enter,
  Erase,
  Delete,
  Space,
  Tab,
  Left,
  Right,
  Up,
  Down,
  Home,
  End,
  A,
  B,
  C,
  D,
  E,
  F,
  G,
  H,
  I,
  J,
  K,
  L,
  M,
  N,
  O,
  P,
  Q,
  R,
  S,
  T,
  U,
  V,
  W,
  X,
  Y,
  Z,
  Digit0,
  Digit1,
  Digit2,
  Digit3,
  Digit4,
  Digit5,
  Digit6,
  Digit7,
  Digit8,
  Digit9,
  F1,
  F2,
  F3,
  F4,
  F5,
  F6,
  F7,
  F8,
  F9,
  F10,
  F11,
  F12,
  Count
};

class Keys {
 public:
  explicit Keys(World& world);
  static Keys& Current();

  // From the window or a test; they count from the next frame's input on.
  void Press(EKey key);
  void Release(EKey key);
  void Type(std::string_view text);  // what the keyboard made of the keys, in UTF-8

  bool WentDown(EKey key) const { return wentDown[static_cast<int>(key)]; }  // in this frame; repeats count
  bool IsDown(EKey key) const { return down[static_cast<int>(key)]; }
  // In this frame. A press of Erase stands between the letters as '\b', for a phone's keyboard corrects a word by both.
  const std::string& Typed() const { return typed; }
  Vec2 Axes() const;  // arrows or WASD, each of -1, 0 and 1

  // Raised when keys or text came, before anybody else can ask. Who edits a text listens and takes them, so that no
  // key of the game fires while a player writes.
  Event<> Came;
  void TakeAll();

  // The keyboard on the screen, for a text at this place in pixels.
  void ShowKeyboard(const Box& forText);
  void HideKeyboard();

 private:
  struct Change {
    EKey key;
    bool pressed;
  };
  void BeginFrame();

  std::vector<Change> waiting;
  std::string waitingText, typed;
  std::bitset<static_cast<int>(EKey::Count)> down, wentDown;
};

}  // namespace engine
