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

MissingError::MissingError(std::string_view what, const void* reference)
    : std::runtime_error("used a reference to nothing: " + std::string(what)), reference(reference) {}

void ThrowMissing(std::string_view what, const void* reference) { throw MissingError(what, reference); }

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
  life->isFree = false;
  TheLives().free.push_back(life);
}

void Referable::EndReferences() { ++life->destroyed; }

void Referable::EndLifeReferences() {
  ++life->pooled;
  life->isFree = true;
}

void Referable::BeginLifeReferences() { life->isFree = false; }

}  // namespace engine
