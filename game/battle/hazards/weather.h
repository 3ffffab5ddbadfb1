// Snow, clouds or darkness that keep their place around the vehicle, and rest while it is under a roof.
#pragma once

#include <vector>

#include "engine/core/component.h"
#include "engine/core/math.h"
#include "game/core/sole.h"

namespace engine {
class ParticleSystem;
}

namespace ZD {

class BaseTank;

class QuorrToFxFollow : public engine::Component {
 public:
  static inline Sole<QuorrToFxFollow> Instance;  // the scene's first

  std::vector<engine::Ref<engine::ParticleSystem>> cover;
  std::vector<engine::Box> IgnoreZone;  // in the world
  bool Rotate = false;                  // with the vehicle's body

  void LoadOffset();  // it stays as far from the vehicle as it stands from the map's start
  bool IsPlaying() const { return playing; }

  void Fields(engine::FieldList& f) override;
  void OnCreated() override;
  void OnEnabled() override;
  void OnLateFrame() override;
  void OnDisabled() override { StopListening(); }

 private:
  void StopListening();
  void Play(bool on);
  bool IsUnderRoof() const;

  engine::Ref<BaseTank> target;
  engine::Vec3 dPos;
  float dRot = 0;
  bool playing = false;
};

}  // namespace ZD
