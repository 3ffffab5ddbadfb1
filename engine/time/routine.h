// Routines: sequences over time that read as a list of steps.
//
//   engine::Routine Explode() {
//     warning.Show();
//     co_await engine::Seconds(0.5f);
//     Hurt();
//     co_await FadeOut();   // another routine
//   }
//   void OnStarted() override { Run(Explode()); }
//
// One runs to its first wait inside the call that starts it. Wait for anything below, for another routine, or
// for whatever has IsDone(): a handle, a tween, a load. Routines take parameters by value and are never
// capturing lambdas: both would be gone after the first wait.
#pragma once

#include <concepts>
#include <coroutine>
#include <utility>

#include "engine/core/ref.h"
#include "engine/time/block_pool.h"

namespace engine {

class Object;
class RoutineRun;

// Waits. A time of 0 or less ends at the next frame, never in the same one.
struct Seconds {  // of game time
  explicit Seconds(double seconds) : seconds(seconds) {}
  double seconds;
};
struct RealSeconds {  // they also pass while the game is paused
  explicit RealSeconds(double seconds) : seconds(seconds) {}
  double seconds;
};
struct NextFrame {};
struct EndOfFrame {};
// Tested at once, then once a frame: a loop needs another wait too.
template <std::predicate Condition>
struct Until {
  explicit Until(Condition condition) : condition(std::move(condition)) {}
  Condition condition;
};

namespace detail {

template <class T>
concept Finishes = requires(const T& t) {
  { t.IsDone() } -> std::convertible_to<bool>;
};

enum class EWait { GameSeconds, RealSeconds, EndOfFrame, Condition };

class Wait {
 public:
  Wait(RoutineRun& run, EWait kind, double seconds) : run(run), kind(kind), seconds(seconds) {}
  bool await_ready() const { return false; }
  void await_suspend(std::coroutine_handle<> frame) { Begin(frame, nullptr, nullptr); }
  void await_resume() const {}

 protected:
  void Begin(std::coroutine_handle<> frame, bool (*test)(void*), void* condition);

 private:
  RoutineRun& run;
  EWait kind;
  double seconds;
};

template <class Condition>
class ConditionWait : public Wait {
 public:
  ConditionWait(RoutineRun& run, Condition condition)
      : Wait(run, EWait::Condition, 0), condition(std::move(condition)) {}
  bool await_ready() { return condition(); }
  void await_suspend(std::coroutine_handle<> frame) {
    Begin(
        frame, [](void* condition) { return static_cast<bool>((*static_cast<Condition*>(condition))()); }, &condition);
  }

 private:
  Condition condition;
};

}  // namespace detail

class [[nodiscard("a routine does nothing until it is run or awaited")]] Routine {
 public:
  class promise_type;

  Routine(Routine&& other) noexcept : frame(std::exchange(other.frame, {})) {}
  Routine& operator=(Routine&& other) noexcept {
    std::swap(frame, other.frame);
    return *this;
  }
  ~Routine() {
    if (frame) frame.destroy();
  }

 private:
  friend class RoutineRun;
  class Call;
  explicit Routine(std::coroutine_handle<promise_type> frame) : frame(frame) {}
  std::coroutine_handle<promise_type> frame;
};

// A routine waiting for another one, which begins at once. When that ends, the caller goes on in the same
// moment.
class Routine::Call {
 public:
  explicit Call(Routine called) : called(std::move(called)) {}
  bool await_ready() const { return !called.frame; }
  std::coroutine_handle<> await_suspend(std::coroutine_handle<promise_type> caller);
  void await_resume() const {}

 private:
  Routine called;
};

class Routine::promise_type : public Pooled {
 public:
  Routine get_return_object(const char* function = __builtin_FUNCTION()) {
    name = function;
    return Routine(std::coroutine_handle<promise_type>::from_promise(*this));
  }
  std::suspend_always initial_suspend() const { return {}; }
  auto final_suspend() const noexcept {
    struct BackToCaller {
      bool await_ready() const noexcept { return false; }
      std::coroutine_handle<> await_suspend(std::coroutine_handle<promise_type> ended) const noexcept {
        return ended.promise().caller;
      }
      void await_resume() const noexcept {}
    };
    return BackToCaller{};
  }
  void return_void() const {}
  void unhandled_exception() const;  // logs it: only the routine that raised it ends

  detail::Wait await_transform(Seconds wait) { return {*run, detail::EWait::GameSeconds, wait.seconds}; }
  detail::Wait await_transform(RealSeconds wait) { return {*run, detail::EWait::RealSeconds, wait.seconds}; }
  detail::Wait await_transform(NextFrame) { return {*run, detail::EWait::GameSeconds, 0}; }
  detail::Wait await_transform(EndOfFrame) { return {*run, detail::EWait::EndOfFrame, 0}; }
  template <class Condition>
  detail::ConditionWait<Condition> await_transform(Until<Condition> wait) {
    return {*run, std::move(wait.condition)};
  }
  Call await_transform(Routine called) { return Call(std::move(called)); }
  template <detail::Finishes T>
  auto await_transform(const T& awaited) {
    auto isDone = [&awaited] { return awaited.IsDone(); };  // what is awaited lives as long as the wait
    return detail::ConditionWait<decltype(isDone)>(*run, isDone);
  }

  const char* name = "";
  RoutineRun* run = nullptr;
  std::coroutine_handle<> caller = std::noop_coroutine();
};

inline std::coroutine_handle<> Routine::Call::await_suspend(std::coroutine_handle<promise_type> caller) {
  called.frame.promise().run = caller.promise().run;
  called.frame.promise().caller = caller;
  return called.frame;
}

class RoutineHandle {
 public:
  RoutineHandle() = default;
  explicit RoutineHandle(RoutineRun& run);
  bool IsDone() const;  // ended, stopped, or never begun because its object was inactive
  void Stop();          // one that runs right now finishes its step

 private:
  Ref<RoutineRun> run;
};

// When routines of the application's scheduler go on. Seconds count real time in the real-time phase.
enum class ERoutinePhase { Frame, Step, Late, RealTime };

// Runs a routine apart from any component: it goes on over scene changes and ends by its handle, or when the
// object it is tied to is destroyed or given back to its pool.
RoutineHandle RunApart(Routine routine, ERoutinePhase phase = ERoutinePhase::Frame, Object* tiedTo = nullptr);

// Ends all routines of an object: those of its components and those tied to it.
void StopRoutines(Object& object);

}  // namespace engine
