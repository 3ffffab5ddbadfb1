// Events with handlers: an object with one of its operations.
// Handlers run in the order added, also while their object is switched off; a destroyed object's are dropped.
// Raising walks a snapshot: one removed meanwhile still runs, one added waits for the next raise.
#pragma once

#include <algorithm>
#include <array>
#include <cstring>
#include <functional>
#include <memory>
#include <string>
#include <typeinfo>
#include <vector>

#include "engine/core/ref.h"

namespace engine {

class Component;
class Data;

// Logs the exception being handled, with the component's path if it is one's; the frame goes on.
void LogException(const char* where, const Component* component = nullptr);

// An operation of a component wired to an event in a template, with an optional fixed argument.
struct WiredCall {
  Ref<Component> target;
  std::string operation;
  std::shared_ptr<const Data> argument;
};
using WiredCalls = std::vector<WiredCall>;

// What an event hands to wired operations: pointers to its arguments with their types.
struct Arguments {
  const void* const* values = nullptr;
  const std::type_info* const* types = nullptr;
  int count = 0;
};
void CallWired(const WiredCall& call, const Arguments& arguments);
// Calls an operation that the component lists, with an argument or none. False when it has none of that name.
bool CallByName(Component& target, std::string_view operation, const Data* argument);

template <class... Args>
class Event {
 public:
  // The same handler may be added twice; removing takes one away.
  template <class T, class Base, class... Params>
  void Add(T* object, void (Base::*operation)(Params...)) {
    AddAs(object, operation, [object, operation](const Args&... args) {
      if constexpr (sizeof...(Params) == 0)
        (object->*operation)();
      else
        (object->*operation)(args...);
    });
  }
  // Runs something else under the operation's name, by which it is removed.
  template <class T, class Operation>
  void AddAs(T* object, Operation operation, std::function<void(const Args&...)> run) {
    Handler handler = Make(object, operation);
    handler.run = std::move(run);
    auto& list = Edit();
    std::erase_if(list, [](const Handler& h) { return h.IsGone(); });
    list.push_back(std::move(handler));
  }
  template <class T, class Base, class... Params>
  void Remove(T* object, void (Base::*operation)(Params...)) {
    Handler wanted = Make(object, operation);
    for (size_t i = 0; handlers && i < handlers->size(); ++i) {
      if (!(*handlers)[i].Same(wanted)) continue;
      Edit().erase(Edit().begin() + i);
      return;
    }
  }
  // A handler without a name of its own; it ends with `object`, or by RemoveAll(object).
  template <class T>
  void Add(T* object, std::function<void(Args...)> run) {
    AddAs(object, static_cast<void (T::*)()>(nullptr), std::move(run));
  }
  void RemoveAll(const void* object) {
    if (handlers) std::erase_if(Edit(), [&](const Handler& h) { return h.object == object; });
  }
  // Takes away what code added. Calls wired in a template stay.
  void Clear() { handlers.reset(); }

  bool HasHandlers() const {
    return wired || (handlers && std::any_of(handlers->begin(), handlers->end(), [](auto& h) { return !h.IsGone(); }));
  }

  void Raise(const Args&... args) const {
    if (wired) RaiseWired(args...);
    if (!handlers) return;
    auto snapshot = handlers;
    for (const Handler& handler : *snapshot) {
      if (handler.IsGone()) continue;
      try {
        handler.run(args...);
      } catch (...) {
        LogException("event handler", handler.component);
      }
    }
  }

  std::shared_ptr<const WiredCalls> wired;  // set by the template

 private:
  struct Handler {
    const void* object = nullptr;
    std::array<char, 2 * sizeof(void*)> operation{};
    const Life* life = nullptr;
    uint32_t count = 0;
    const Component* component = nullptr;  // for the log
    std::function<void(const Args&...)> run;

    bool IsGone() const { return life && life->destroyed != count; }
    bool Same(const Handler& other) const { return object == other.object && operation == other.operation; }
  };

  template <class T, class Operation>
  static Handler Make(T* object, Operation operation) {
    Handler handler;
    handler.object = object;
    static_assert(sizeof operation <= sizeof handler.operation);
    std::memcpy(handler.operation.data(), &operation, sizeof operation);
    if constexpr (std::is_convertible_v<T*, const Referable*>) {
      handler.life = object->GetLife();
      handler.count = handler.life->destroyed;
    }
    if constexpr (std::is_convertible_v<T*, const Component*>) handler.component = object;
    return handler;
  }

  // The list to change: a fresh copy while a raise walks the old one.
  std::vector<Handler>& Edit() {
    if (!handlers)
      handlers = std::make_shared<std::vector<Handler>>();
    else if (handlers.use_count() > 1)
      handlers = std::make_shared<std::vector<Handler>>(*handlers);
    return *handlers;
  }

  void RaiseWired(const Args&... args) const {
    const void* values[] = {static_cast<const void*>(&args)..., nullptr};
    const std::type_info* types[] = {&typeid(Args)..., nullptr};
    auto calls = wired;  // they outlive an event that a handler takes away
    for (const WiredCall& call : *calls) CallWired(call, {values, types, sizeof...(Args)});
  }

  std::shared_ptr<std::vector<Handler>> handlers;
};

}  // namespace engine
