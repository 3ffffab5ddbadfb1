// States, and the triggers that lead from one to another. A trigger that the current state doesn't permit is
// refused without effect. One fired inside an entry action is processed at once, before that action goes on.
//
//   StateMachine<EMatch, ESignal> match(EMatch::Waiting);
//   match.In(EMatch::Waiting).On(ESignal::Found, EMatch::Loading);
//   match.In(EMatch::Loading).Enter([&] { Load(); }).On(ESignal::Loaded, EMatch::Fight);
//   match.Activate();
#pragma once

#include <functional>
#include <map>
#include <utility>

namespace engine {

template <class State, class Trigger>
class StateMachine {
 public:
  using Action = std::function<void()>;

  class Rules {
   public:
    Rules& On(Trigger trigger, State next) {
      ways.insert_or_assign(trigger, next);
      return *this;
    }
    Rules& Enter(Action action) {
      enter = std::move(action);
      return *this;
    }

   private:
    friend class StateMachine;
    std::map<Trigger, State> ways;
    Action enter;
  };

  explicit StateMachine(State first) : first(first), current(first) {}

  Rules& In(State state) { return rules[state]; }

  // Begins in the first state and runs its entry action.
  void Activate() {
    active = true;
    Enter(first);
  }
  // From now on no trigger is permitted; entry actions may call it.
  void Deactivate() { active = false; }
  bool IsActive() const { return active; }
  State Current() const { return current; }

  bool CanFire(Trigger trigger) const {
    auto found = rules.find(current);
    return active && found != rules.end() && found->second.ways.contains(trigger);
  }
  // Whether the trigger was permitted.
  bool Fire(Trigger trigger) {
    if (!CanFire(trigger)) return false;
    Enter(rules.at(current).ways.at(trigger));
    return true;
  }

 private:
  void Enter(State state) {
    current = state;
    auto found = rules.find(state);
    if (found == rules.end() || !found->second.enter) return;
    Action enter = found->second.enter;  // a copy, for it may end the machine
    enter();
  }

  std::map<State, Rules> rules;
  State first, current;
  bool active = false;
};

}  // namespace engine
