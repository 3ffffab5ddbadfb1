// A value that tells of its changes.
//   Watched<int> enemies;
//   enemies.Changed.Add(this, &Door::OpenWhenNone);
//   enemies = enemies - 1;
#pragma once

#include "engine/core/event.h"

namespace engine {

template <class T>
class Watched {
 public:
  Watched(T value = {}) : value(std::move(value)) {}
  Watched(const Watched&) = delete;
  Watched& operator=(T newValue) {
    if (value == newValue) return *this;
    value = std::move(newValue);
    Changed.Raise(value);
    return *this;
  }
  operator const T&() const { return value; }
  const T& Get() const { return value; }

  Event<T> Changed;

 private:
  T value;
};

}  // namespace engine
