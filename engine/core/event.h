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
#include <utility>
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

namespace detail {

// All of an event that doesn't depend on its arguments: compiled once, not for each kind of event in each file.
class AnyEvent {
 public:
  void RemoveAll(const void* object);
  // Takes away what code added. Calls wired in a template stay.
  void Clear() { handlers.reset(); }
  bool HasHandlers() const;

  std::shared_ptr<const WiredCalls> wired;  // set by the template

 protected:
  struct Handler {
    using Run = void (*)(const Handler& handler, const void* const* values);

    void* object = nullptr;
    std::array<char, 2 * sizeof(void*)> operation{};
    const Life* life = nullptr;
    uint32_t count = 0;
    const Component* component = nullptr;  // for the log
    Run run = nullptr;
    std::shared_ptr<void> closure;  // of a handler that isn't just the operation

    bool IsGone() const { return life && life->destroyed != count; }
  };

  template <class T, class Operation>
  static Handler Make(T* object, Operation operation, Handler::Run run = nullptr) {
    Handler handler{.object = const_cast<std::remove_const_t<T>*>(object), .run = run};
    static_assert(sizeof operation <= sizeof handler.operation);
    std::memcpy(handler.operation.data(), &operation, sizeof operation);
    if constexpr (std::is_convertible_v<T*, const Referable*>) {
      handler.life = object->GetLife();
      handler.count = handler.life->destroyed;
    }
    if constexpr (std::is_convertible_v<T*, const Component*>) handler.component = object;
    return handler;
  }
  void Append(Handler handler, void* closure = nullptr, void (*free)(void*) = nullptr);
  void RemoveFirst(const Handler& wanted);
  bool IsEmpty() const { return !wired && !handlers; }
  void RaiseWith(const Arguments& arguments) const;

 private:
  std::vector<Handler>& Edit();

  std::shared_ptr<std::vector<Handler>> handlers;
};

}  // namespace detail

template <class... Args>
class Event : public detail::AnyEvent {
 public:
  // The same handler may be added twice; removing takes one away.
  template <class T, class Base, class... Params>
  void Add(T* object, void (Base::*operation)(Params...)) {
    Append(Make(object, operation, [](const Handler& handler, const void* const* values) {
      void (Base::*own)(Params...);
      std::memcpy(&own, handler.operation.data(), sizeof own);
      T* target = static_cast<T*>(handler.object);
      if constexpr (sizeof...(Params) == 0)
        (target->*own)();
      else
        Apply([&](const Args&... args) { (target->*own)(args...); }, values, std::index_sequence_for<Args...>());
    }));
  }
  // Runs something else under the operation's name, by which it is removed.
  template <class T, class Operation, class Closure>
  void AddAs(T* object, Operation operation, Closure closure) {
    const auto run = [](const Handler& handler, const void* const* values) {
      Apply(*static_cast<Closure*>(handler.closure.get()), values, std::index_sequence_for<Args...>());
    };
    Append(Make(object, operation, run), new Closure(std::move(closure)),
           [](void* made) { delete static_cast<Closure*>(made); });
  }
  // A handler without a name of its own; it ends with `object`, or by RemoveAll(object).
  template <class T, class Closure>
    requires(!std::is_member_pointer_v<Closure>)
  void Add(T* object, Closure closure) {
    AddAs(object, nullptr, std::move(closure));
  }
  template <class T, class Base, class... Params>
  void Remove(T* object, void (Base::*operation)(Params...)) {
    RemoveFirst(Make(object, operation));
  }

  void Raise(const Args&... args) const {
    if (IsEmpty()) return;
    const void* values[] = {static_cast<const void*>(&args)..., nullptr};
    const std::type_info* types[] = {&typeid(Args)..., nullptr};
    RaiseWith({values, types, sizeof...(Args)});
  }

 private:
  template <size_t... I>
  static void Apply(auto&& call, const void* const* values, std::index_sequence<I...>) {
    call(*static_cast<std::remove_reference_t<const Args&>*>(const_cast<void*>(values[I]))...);
  }
};

}  // namespace engine
