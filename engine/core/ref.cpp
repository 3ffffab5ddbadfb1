#include "engine/core/ref.h"

#include <deque>
#include <stdexcept>
#include <string>
#include <vector>

namespace engine {

namespace {

// Slots live for the whole run, so that a reference may look at its own at any time.
struct Lives {
  std::deque<Life> all;
  std::vector<Life*> free;
};
Lives& TheLives() {
  static auto* lives = new Lives;  // outlives every static reference
  return *lives;
}

}  // namespace

void ThrowMissing(const char* type) { throw std::runtime_error(std::string("used a reference to nothing: ") + type); }

Referable::Referable() {
  Lives& lives = TheLives();
  if (lives.free.empty()) {
    life = &lives.all.emplace_back();
  } else {
    life = lives.free.back();
    lives.free.pop_back();
  }
}

Referable::~Referable() {
  ++life->destroyed;
  TheLives().free.push_back(life);
}

void Referable::EndReferences() { ++life->destroyed; }

void Referable::EndLifeReferences() { ++life->pooled; }

}  // namespace engine
