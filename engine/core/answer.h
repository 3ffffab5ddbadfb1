// Answers that come later: from the network, the shop, ads, loading. They run with the input of a frame,
// never inside the call that asked.
#pragma once

#include <functional>
#include <memory>

#include "engine/core/event.h"
#include "engine/core/ref.h"

namespace engine {

class World;

// What to do with an answer, and who asked: once the asker is destroyed the answer is dropped.
//   web.Ask(request, {this, [this](const WebAnswer& answer) { Show(answer.body); }});
template <class... Args>
class Reply {
 public:
  Reply() = default;
  template <class Asker>
  Reply(const Asker* asker, std::function<void(Args...)> run)
      : life(asker->GetLife()), count(life->destroyed), run(std::move(run)) {
    if constexpr (std::is_convertible_v<const Asker*, const Component*>) component = asker;
  }
  template <class Run>
    requires std::is_invocable_v<Run, Args...>
  Reply(Run run) : run(std::move(run)) {}  // for who lives as long as the game
  // A step on the way to another answer: wanted as long as that one is.
  template <class... Others>
  Reply(const Reply<Others...>& wanted, std::function<void(Args...)> run)
      : life(wanted.life), count(wanted.count), run(std::move(run)) {}

  bool IsWanted() const { return !life || life->destroyed == count; }
  void operator()(Args... args) const {
    if (!run || !IsWanted()) return;
    try {
      run(args...);
    } catch (...) {
      LogException("answer", component);
    }
  }

 private:
  template <class...>
  friend class Reply;
  const Life* life = nullptr;
  uint32_t count = 0;
  const Component* component = nullptr;  // for the log
  std::function<void(Args...)> run;
};

// The queue of answers that wait for the next frame.
class Answers {
 public:
  explicit Answers(World& world);
  ~Answers();
  void Post(Reply<> answer);  // from any thread

 private:
  struct Inside;
  std::unique_ptr<Inside> inside;
};

}  // namespace engine
