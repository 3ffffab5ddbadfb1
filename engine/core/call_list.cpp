/*
 * Removes a component without a search or a shift, also during a visit: the component remembers
 * its index, its slot becomes null, and Tidy later closes the gaps in the same order.
 */
#include "engine/core/call_list.h"

#include "engine/core/component.h"

namespace engine {

void CallList::Add(Component& component) {
  component.places[number] = static_cast<int>(items.size());
  items.push_back(&component);
}

void CallList::Remove(Component& component) {
  int& place = component.places[number];
  if (place < 0) return;
  items[static_cast<size_t>(place)] = nullptr;
  place = -1;
  gaps = true;
}

void CallList::Tidy() {
  if (!gaps) return;
  size_t count = 0;
  for (Component* component : items) {
    if (!component) continue;
    // With [A, null, C], C moves from 2 to 1. A stale place would make Remove clear the wrong
    // slot.
    component->places[number] = static_cast<int>(count);
    items[count++] = component;
  }
  items.resize(count);
  gaps = false;
}

}  // namespace engine
