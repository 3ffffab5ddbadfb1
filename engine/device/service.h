// The services of the device and its shop, each behind a small interface: Service<Ads>().Show(...).
// A desktop has the local ones; a port or a test puts its own in their place.
#pragma once

#include <memory>

#include "engine/core/world.h"

namespace engine {

template <class T>
struct ServicePlace {
  explicit ServicePlace(World& world) : service(T::MakeLocal(world)) {}
  std::unique_ptr<T> service;
};

template <class T>
T& Service() {
  return *World::Current().Part<ServicePlace<T>>().service;
}

// At the start, before anybody uses the service.
template <class T>
void SetService(std::unique_ptr<T> other) {
  World::Current().Part<ServicePlace<T>>().service = std::move(other);
}

}  // namespace engine
