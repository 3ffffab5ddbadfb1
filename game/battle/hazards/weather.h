// Snow, clouds or darkness that keep their place around the vehicle, and rest while it is under a roof.
#pragma once

#include <vector>

#include "game/battle/props/followers.h"
#include "game/core/sole.h"

namespace engine {
class ParticleSystem;
}

namespace ZD {

class QuorrToFxFollow : public VehicleFollower {
 public:
  static inline Sole<QuorrToFxFollow> Instance;  // the scene's first

  std::vector<engine::Ref<engine::ParticleSystem>> cover;
  std::vector<engine::Box> IgnoreZone;  // in the world

  bool IsPlaying() const { return playing; }

  void Fields(engine::FieldList& f) override;
  void OnCreated() override;
  void OnEnabled() override { playing = false; }
  void OnLateFrame() override;

 private:
  void Play(bool on);
  bool IsUnderRoof() const;

  bool playing = false;
};

}  // namespace ZD
