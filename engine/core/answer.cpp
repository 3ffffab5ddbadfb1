#include "engine/core/answer.h"

#include <mutex>
#include <vector>

#include "engine/core/event.h"
#include "engine/core/world.h"

namespace engine {

struct Answers::Inside {
  std::mutex mutex;
  std::vector<std::function<void()>> waiting;
};

Answers::Answers(World& world) : inside(std::make_unique<Inside>()) {
  world.At(EPhase::Input, [this] {
    std::vector<std::function<void()>> now;
    {
      std::lock_guard lock(inside->mutex);
      now.swap(inside->waiting);
    }
    for (const auto& run : now) {
      try {
        run();
      } catch (...) {
        LogException("answer");
      }
    }
  });
}

Answers::~Answers() = default;

void Answers::Post(std::function<void()> run) {
  std::lock_guard lock(inside->mutex);
  inside->waiting.push_back(std::move(run));
}

}  // namespace engine
