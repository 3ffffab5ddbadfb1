// A routine that says how it went, to the routine that awaits it:
//
//   if (!co_await Aim()) co_return;
//
// It is made of a plain routine that sets a flag when it has succeeded:
//
//   Attempt Aim() { return Attempt([this](bool& aims) { return TurnGun(aims); }); }
#pragma once

#include <memory>
#include <optional>

#include "engine/time/routine.h"

namespace engine {

class [[nodiscard("an attempt does nothing until it is run or awaited")]] Attempt {
 public:
  template <std::invocable<bool&> Make>
  explicit Attempt(Make make) {
    routine.emplace(make(*succeeded));
  }

  operator Routine() &&;  // for who runs it without asking how it goes
  bool IsDone() const;    // only declared: it is what makes a type awaitable

 private:
  friend class Routine::promise_type;
  std::unique_ptr<bool> succeeded = std::make_unique<bool>(false);
  mutable std::optional<Routine> routine;
};

// Awaited like a routine, not polled like what else has IsDone.
template <>
inline auto Routine::promise_type::await_transform<Attempt>(const Attempt& attempt) {
  struct Wait : Call {
    const bool& succeeded;
    bool await_resume() const { return succeeded; }
  };
  return Wait{Call(std::move(*attempt.routine)), *attempt.succeeded};
}

namespace detail {
inline Routine Await(Attempt attempt) { co_await attempt; }
}  // namespace detail

inline Attempt::operator Routine() && { return detail::Await(std::move(*this)); }

}  // namespace engine
