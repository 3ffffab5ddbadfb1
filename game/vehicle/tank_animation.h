// Moves what is seen of the vehicle: body, gun and captain roll, idle and fire, dust or spray flies while it drives.
#pragma once

#include <string_view>
#include <vector>

#include "engine/audio/sound_source.h"
#include "engine/core/component.h"
#include "engine/core/map.h"
#include "game/data/ids/vehicle_ids.h"

namespace engine {
class ParticleSystem;
class Picture;
class Skeleton;
class SkeletonData;
class SpriteRenderer;
}  // namespace engine

namespace ZD {

class Sway;
class TankWeapon;

enum class EAnimationState { None, Idle, Move };

// What the skeleton of each part calls its clips.
struct PartAnimation {
  std::string_view idle, attack, move = idle;
};
inline constexpr PartAnimation BaseBodyAnimation{"Idle", "Attack", "Move"};
inline constexpr PartAnimation BaseGunAnimation{"idle", "Attack"};
inline constexpr PartAnimation RocketLaucherGunAnimation{"idle", "Attack1"};
inline constexpr PartAnimation BaseHumanAnimation{"Idle", "Attack", "Run"};

class TankAnimation : public engine::Component {
 public:
  EAnimationState State = EAnimationState::None;

  // How they move, and how they look: skeletons of vehicles have a slot "body", those of guns a slot "gun".
  void SetBody(const engine::Asset<engine::SkeletonData>& data, const engine::Asset<engine::Picture>& picture);
  void SetHull(EVehicleId vehicle);  // what it floats on
  void SetWeapon(const TankWeapon& weapon);
  void SetHuman(const engine::Asset<engine::SkeletonData>& data);
  void SetAfloat(bool on) { isAfloat = on; }  // then the captain doesn't run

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
  void ShowState();

  engine::Ref<engine::Skeleton> spineBody, spineGun, spineHuman;
  PartAnimation gunAnimation = BaseGunAnimation;
  engine::Ref<engine::SpriteRenderer> hull;
  engine::Map<EVehicleId, engine::Asset<engine::Picture>> hulls;
  engine::Ref<engine::SoundSource> cachedAudioSource;  // the engine, heard while it drives
  engine::Asset<engine::Sound> soundHit;
  std::vector<engine::Ref<engine::ParticleSystem>> dust;
  std::vector<engine::Ref<Sway>> sways;
  float kick = 0.8f;  // of a shot, in units a second
  bool isAfloat = false;
};

}  // namespace ZD
