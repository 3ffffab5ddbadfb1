#include "engine/input/keys.h"

#include <algorithm>
#include <iterator>

#include "engine/core/world.h"

namespace engine {

Keys::Keys(World& world) {
  world.At(EPhase::Input, [this] { BeginFrame(); });
}

Keys& Keys::Current() { return World::Current().Part<Keys>(); }

void Keys::Press(EKey key) {
  waiting.push_back({key, true});
  if (key == EKey::Erase) waitingText += '\b';
}
void Keys::Release(EKey key) { waiting.push_back({key, false}); }
void Keys::Type(std::string_view text) {
  std::ranges::copy_if(text, std::back_inserter(waitingText), [](char byte) { return byte != '\b'; });
}

Vec2 Keys::Axes() const {
  auto axis = [this](EKey low, EKey lowLetter, EKey high, EKey highLetter) {
    return static_cast<float>((IsDown(high) || IsDown(highLetter)) - (IsDown(low) || IsDown(lowLetter)));
  };
  return {axis(EKey::Left, EKey::A, EKey::Right, EKey::D), axis(EKey::Down, EKey::S, EKey::Up, EKey::W)};
}

void Keys::TakeAll() {
  wentDown.reset();
  typed.clear();
}

void Keys::BeginFrame() {
  wentDown.reset();
  typed.swap(waitingText);
  waitingText.clear();
  for (const Change& change : waiting) {
    down[static_cast<int>(change.key)] = change.pressed;
    if (change.pressed) wentDown.set(static_cast<int>(change.key));
  }
  waiting.clear();
  if (wentDown.any() || !typed.empty()) Came.Raise();
}

}  // namespace engine
