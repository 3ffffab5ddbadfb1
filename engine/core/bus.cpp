/*
 * Keeps the handlers of messages in a part of the current world, under the address of the message.
 */
#include "engine/core/bus.h"

#include <map>

#include "engine/core/world.h"

namespace engine {

namespace {

struct Bus {
  explicit Bus(World&) {}
  std::map<const AnyMessage*, Event<const void*>> listeners;
};

}  // namespace

// The first question makes an empty entry, also when it comes from HasListeners. Entries of a map
// stay in place, so the reference holds while others are added.
Event<const void*>& AnyMessage::Listeners() const { return World::Current().Part<Bus>().listeners[this]; }

void AnyMessage::Raise(const void* value) const { Listeners().Raise(value); }

}  // namespace engine
