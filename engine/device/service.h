// The services of the device and its shop, each behind a small interface: Service<Ads>().Show(...).
// A desktop has the local ones; a port or a test puts its own in their place.
#pragma once

#include <memory>

#include "engine/core/world.h"

namespace engine {

template <class T>
struct ServicePlace {
  explicit ServicePlace(World&) {}
  std::unique_ptr<T> service;
};

template <class T>
T& Service() {
  std::unique_ptr<T>& service = World::Current().Part<ServicePlace<T>>().service;
  if (!service) service = T::MakeLocal(World::Current());
  return *service;
}

// At the start, before anybody uses the service.
template <class T>
void SetService(std::unique_ptr<T> own) {
  World::Current().Part<ServicePlace<T>>().service = std::move(own);
}

}  // namespace engine
