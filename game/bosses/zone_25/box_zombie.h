// A crate that falls from the sky, with people of wax riding on it.
#pragma once

#include <vector>

#include "engine/core/object.h"

namespace engine {
class Animator;
}

namespace ZD {

class BoxZombie : public engine::Component {
 public:
  using Riders = std::vector<engine::Ref<engine::Object>>;

  engine::Ref<engine::Object> Xac;  // what is left of it
  engine::Vec3 offset;              // of its remains
  Riders ZomeBase, ZomeFatAxit;     // in the boss's first phase, and later
  engine::Vec3 offsetRandom;        // where they sit
  float radiusRandom = 0.5f;
  engine::Ref<engine::Animator> Anim;

  void Phase1() { Seat(ZomeBase, ZomeFatAxit); }
  void Phase2() { Seat(ZomeFatAxit, ZomeBase); }
  void Explose();

  void Fields(engine::FieldList& f) override;

 private:
  void Seat(const Riders& shown, const Riders& hidden);
};

}  // namespace ZD
