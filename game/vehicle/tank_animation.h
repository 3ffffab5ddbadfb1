// Moves what is seen of the vehicle: body and gun roll, idle and fire, dust flies while it drives.
#pragma once

#include <vector>

#include "engine/audio/sound_source.h"
#include "engine/core/component.h"

namespace engine {
class ParticleSystem;
class Picture;
class Skeleton;
class SkeletonData;
}  // namespace engine

namespace ZD {

class Sway;

enum class EAnimationState { None, Idle, Move };

// The skeletons' clips are Idle, Move and Attack; a gun has no Move.
class TankAnimation : public engine::Component {
 public:
  EAnimationState State = EAnimationState::None;

  // How they move, and how they look: skeletons of vehicles have a slot "body", those of guns a slot "gun".
  void SetBody(const engine::Asset<engine::SkeletonData>& data, const engine::Asset<engine::Picture>& picture);
  void SetWeapon(const engine::Asset<engine::SkeletonData>& data, const engine::Asset<engine::Picture>& picture);

  void Init() { State = EAnimationState::None; }
  void Idle();
  void Moving();
  void Restart();                          // after parts were switched on
  void Shot(float angle, float strength);  // throws everything back a little
  void Hit();                              // a white blink and a clang
  void Pause();
  void Resume();

  void Fields(engine::FieldList& f) override;

 private:
  void Change(EAnimationState state);

  engine::Ref<engine::Skeleton> spineBody, spineGun, spineHuman;
  engine::Ref<engine::SoundSource> cachedAudioSource;  // the engine, heard while it drives
  engine::Asset<engine::Sound> soundHit;
  std::vector<engine::Ref<engine::ParticleSystem>> dust;
  std::vector<engine::Ref<Sway>> sways;
  float kick = 0.8f;  // of a shot, in units a second
};

}  // namespace ZD
