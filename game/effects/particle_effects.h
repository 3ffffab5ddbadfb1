// Small helpers of particle systems.
#pragma once

#include <vector>

#include "engine/core/object.h"
#include "engine/time/routine.h"

namespace engine {
class ParticleSystem;
}

namespace ZD {

// Plays several at once.
class PlayEffect : public engine::Component {
 public:
  std::vector<engine::Ref<engine::ParticleSystem>> lstParticle;

  void Play(bool canDespanw);  // then its object is destroyed when the last has ended

  void Fields(engine::FieldList& f) override;

 private:
  engine::Routine EndWithThem();
};

// Keeps a trail turned like what leaves it.
class EffectTrails : public engine::Component {
 public:
  engine::Ref<engine::Object> objectFollow;

  void Fields(engine::FieldList& f) override;
  void OnFrame() override;
};

}  // namespace ZD
