// What a tween or timer runs later. Named with its owner, it is dropped once that is destroyed or given back to its
// pool: After(2, {this, [this] { Explode(); }}).
#pragma once

#include <concepts>
#include <memory>

#include "engine/core/ref.h"
#include "engine/time/block_pool.h"

namespace engine {

class Component;
void LogException(const char* where, const Component* component);

template <class... Args>
class Callback {
 public:
  Callback() = default;
  template <std::invocable<Args...> F>
  Callback(F run) : action(new Holder<F>(std::move(run))) {}
  template <class Owner, std::invocable<Args...> F>
  Callback(const Owner* owner, F run) : action(new Holder<F>(std::move(run))) {
    action->owner = owner;
    action->isOwned = true;
    if constexpr (std::is_convertible_v<const Owner*, const Component*>) action->component = owner;
  }

  explicit operator bool() const { return action != nullptr; }
  const Referable* Owner() const { return action ? action->owner.Get() : nullptr; }
  void operator()(Args... args) const {
    if (!action || (action->isOwned && !action->owner)) return;
    try {
      action->Run(args...);
    } catch (...) {
      LogException("a tween's or timer's callback", action->component);
    }
  }

 private:
  struct Action : Pooled {
    virtual ~Action() = default;
    virtual void Run(Args... args) = 0;
    LifeRef<const Referable> owner;
    bool isOwned = false;
    const Component* component = nullptr;  // for the log
  };
  template <class F>
  struct Holder final : Action {
    explicit Holder(F run) : run(std::move(run)) {}
    void Run(Args... args) override { run(args...); }
    F run;
  };
  std::unique_ptr<Action> action;
};

}  // namespace engine
