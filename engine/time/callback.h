// What a tween or timer runs later. Named with its owner, it is dropped once that is destroyed or given back to its
// pool: After(2, {this, [this] { Explode(); }}).
#pragma once

#include <concepts>
#include <memory>

#include "engine/core/ref.h"
#include "engine/time/block_pool.h"

namespace engine {

void LogException(const char* where);

template <class... Args>
class Callback {
 public:
  Callback() = default;
  template <std::invocable<Args...> F>
  Callback(F run) : action(new Holder<F>(std::move(run))) {}
  template <std::invocable<Args...> F>
  Callback(const Referable* owner, F run) : action(new Holder<F>(std::move(run))) {
    action->owner = owner;
    action->isOwned = true;
  }

  explicit operator bool() const { return action != nullptr; }
  const Referable* Owner() const { return action ? action->owner.Get() : nullptr; }
  void operator()(Args... args) const {
    if (!action || (action->isOwned && !action->owner)) return;
    try {
      action->Run(args...);
    } catch (...) {
      LogException("a tween's or timer's callback");
    }
  }

 private:
  struct Action : Pooled {
    virtual ~Action() = default;
    virtual void Run(Args... args) = 0;
    LifeRef<const Referable> owner;
    bool isOwned = false;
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
