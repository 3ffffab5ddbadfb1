// What is seen of a rocket tower's shot: its rocket leaves the screen, and the next one slides up into its place.
#pragma once

#include "engine/core/object.h"
#include "engine/time/routine.h"

namespace engine {
class ParticleSystem;
}

namespace ZD {

class Tower9 : public engine::Component {
 public:
  engine::Ref<engine::Object> RocketSprite1, RocketSprite2;  // that flies, and that is loaded
  engine::Ref<engine::ParticleSystem> RocketFx;
  engine::Vec3 ready{-0.23f, 0.2f, 0}, hidden{-0.23f, -0.7f, 0};  // a rocket's places

  void Attack() { Run(FireAndReload()); }

  void Fields(engine::FieldList& f) override;
  void OnEnabled() override { Load(ready); }

 private:
  engine::Routine FireAndReload();
  void Load(const engine::Vec3& place);
};

}  // namespace ZD
