// Components that wait for the same callback, in the order in which they were enabled.
#pragma once

#include <cstddef>
#include <vector>

namespace engine {

class Component;

class CallList {
 public:
  explicit CallList(int number) : number(number) {}

  void Add(Component& component);
  void Remove(Component& component);
  // Those added meanwhile wait for the next visit, those removed are left out.
  template <class Run>
  void Visit(Run run) {
    for (size_t i = 0, count = items.size(); i < count; ++i)
      if (Component* component = items[i]) run(*component);
  }
  void Tidy();  // closes the gaps; never during a visit

 private:
  int number;  // which of a component's places is ours
  bool gaps = false;
  std::vector<Component*> items;
};

}  // namespace engine
