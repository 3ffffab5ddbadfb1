// A value that tells when it changes.
#pragma once

#include "engine/core/event.h"

namespace engine {

template <class T>
class Observable {
 public:
  Observable(T value = {}) : value(std::move(value)) {}

  const T& Get() const { return value; }
  operator const T&() const { return value; }
  void Set(T next) {
    if (value == next) return;
    value = std::move(next);
    Changed.Raise(value);
  }
  Observable& operator=(T next) {
    Set(std::move(next));
    return *this;
  }
  Observable(const Observable&) = delete;
  Observable& operator=(const Observable&) = delete;

  Event<T> Changed;  // with the new value

 private:
  T value;
};

}  // namespace engine
