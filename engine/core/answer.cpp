/*
 * Collects answers from any thread under a lock and runs them in the world's Input phase.
 */
#include "engine/core/answer.h"

#include <mutex>
#include <vector>

#include "engine/core/world.h"

namespace engine {

struct Answers::Inside {
  std::mutex mutex;
  std::vector<Reply<>> waiting;
};

Answers::Answers(World& world) : inside(std::make_unique<Inside>()) {
  world.At(EPhase::Input, [this] {
    std::vector<Reply<>> now;
    {
      std::lock_guard lock(inside->mutex);
      // Swapped out so that they run without the lock: an answer may then call Post itself, and
      // what it posts waits for the next frame.
      now.swap(inside->waiting);
    }
    for (const Reply<>& answer : now) answer();
  });
}

Answers::~Answers() = default;

void Answers::Post(Reply<> answer) {
  std::lock_guard lock(inside->mutex);
  inside->waiting.push_back(std::move(answer));
}

}  // namespace engine
