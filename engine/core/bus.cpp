#include "engine/core/bus.h"

#include "engine/core/world.h"

namespace engine {

Bus& Bus::Current() { return World::Current().Part<Bus>(); }

Event<const Bus::Value&>& Bus::Named(std::string_view name) {
  auto found = events.find(name);
  return found != events.end() ? found->second : events[std::string(name)];
}

bool Bus::HasListeners(std::string_view name) const {
  auto found = events.find(name);
  return found != events.end() && found->second.HasHandlers();
}

void Bus::Raise(std::string_view name, const Value& value) const {
  auto found = events.find(name);
  if (found != events.end()) found->second.Raise(value);
}

}  // namespace engine
