#include "engine/input/pointer.h"

#include <algorithm>

#include "engine/core/world.h"

namespace engine {

Pointers::Pointers(World& world) {
  world.At(EPhase::Input, [this] { HandOn(); });
}

Pointers& Pointers::Current() { return World::Current().Part<Pointers>(); }

void Pointers::Press(int id, Vec2 position, int button) { waiting.push_back({EPointer::Press, id, button, position}); }

void Pointers::Move(int id, Vec2 position) { waiting.push_back({EPointer::Move, id, 0, position}); }

void Pointers::Release(int id, Vec2 position, int button) {
  waiting.push_back({EPointer::Release, id, button, position});
}

void Pointers::Wheel(Vec2 position, Vec2 notches) { waiting.push_back({EPointer::Wheel, 0, 0, position, notches}); }

void Pointers::CancelAll() { waiting.push_back({EPointer::Cancel}); }

const Pointer* Pointers::FindHeld(int id) const {
  auto found = std::find_if(held.begin(), held.end(), [id](const Pointer& p) { return p.id == id; });
  return found == held.end() ? nullptr : &*found;
}

void Pointers::HandOn() {
  std::vector<PointerEvent> events;
  events.swap(waiting);
  for (const PointerEvent& event : events) {
    if (event.what != EPointer::Cancel) {
      HandOn(event);
      continue;
    }
    for (const Pointer& pointer : std::vector(held)) HandOn({EPointer::Cancel, pointer.id, 0, pointer.position});
  }
}

void Pointers::HandOn(const PointerEvent& event) {
  last = event.position;
  if (event.button == 0) Follow(event);
  Happened.Raise(event);
}

void Pointers::Follow(const PointerEvent& event) {
  auto found = std::find_if(held.begin(), held.end(), [&](const Pointer& p) { return p.id == event.id; });
  if (event.what == EPointer::Press && found == held.end())
    held.push_back({event.id, event.position, event.position});
  else if (found == held.end())
    return;
  else if (event.what == EPointer::Release || event.what == EPointer::Cancel)
    held.erase(found);
  else if (event.what == EPointer::Move)
    found->position = event.position;
}

}  // namespace engine
