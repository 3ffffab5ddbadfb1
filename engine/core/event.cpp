/*
 * Keeps an event's handlers and runs them. A raise holds the list by a shared pointer, while
 * adding and removing go through Edit, which copies a list that is held elsewhere, so handlers may
 * add and remove during a raise. Wired calls run before the handlers, and an exception from a
 * handler is logged before the next one runs.
 */
#include "engine/core/event.h"

#include <algorithm>
#include <exception>

#include "engine/core/component.h"
#include "engine/core/log.h"

namespace engine {

void LogException(const char* where, const Component* component) {
  if (component) return LogException(*component);
  try {
    // Throws the current exception again to learn its type, so this works only while one is being
    // handled; elsewhere a bare throw ends the program.
    throw;
  } catch (const std::exception& exception) {
    LogError(std::string(where) + ": " + exception.what());
  } catch (...) {
    LogError(std::string(where) + ": an exception without a text");
  }
}

namespace detail {

void AnyEvent::Append(Handler handler, void* closure, void (*free)(void*)) {
  if (closure) handler.closure = {closure, free};
  std::vector<Handler>& list = Edit();
  // Adding is also when handlers of destroyed objects leave the list; a raise merely skips them.
  std::erase_if(list, [](const Handler& old) { return old.IsGone(); });
  list.push_back(std::move(handler));
}

void AnyEvent::RemoveFirst(const Handler& wanted) {
  for (size_t i = 0; handlers && i < handlers->size(); ++i) {
    if ((*handlers)[i].object != wanted.object || (*handlers)[i].operation != wanted.operation) continue;
    // Edit may swap in a copy, but in the same order, so the index still fits.
    std::vector<Handler>& list = Edit();
    list.erase(list.begin() + i);
    return;
  }
}

void AnyEvent::RemoveAll(const void* object) {
  if (handlers) std::erase_if(Edit(), [&](const Handler& handler) { return handler.object == object; });
}

bool AnyEvent::HasHandlers() const { return wired || (handlers && !std::ranges::all_of(*handlers, &Handler::IsGone)); }

void AnyEvent::RaiseWith(const Arguments& arguments) const {
  if (const auto calls = wired)  // they outlive an event that a handler takes away
    for (const WiredCall& call : *calls) CallWired(call, arguments);
  const auto snapshot = handlers;
  if (!snapshot) return;
  for (const Handler& handler : *snapshot) {
    if (handler.IsGone()) continue;
    try {
      handler.run(handler, arguments.values);
    } catch (...) {
      LogException("event handler", handler.component);
    }
  }
}

// The list to change: a fresh copy while a raise walks the old one.
std::vector<AnyEvent::Handler>& AnyEvent::Edit() {
  if (!handlers)
    handlers = std::make_shared<std::vector<Handler>>();
  else if (handlers.use_count() > 1)
    handlers = std::make_shared<std::vector<Handler>>(*handlers);
  return *handlers;
}

}  // namespace detail

}  // namespace engine
