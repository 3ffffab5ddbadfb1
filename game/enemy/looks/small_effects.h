// Little things that make effects look alive.
#pragma once

#include <optional>
#include <string>
#include <vector>

#include "engine/audio/sound.h"
#include "engine/core/component.h"
#include "engine/core/math.h"
#include "engine/time/routine.h"

namespace engine {
class Animator;
}

namespace ZD {

class EffectFadeDontDespawn;
class Enemy;

// Shrinks with each frame from its activation on, and goes at a limit.
class QuorrCodeScaleObject : public engine::Component {
 public:
  engine::Ref<engine::Object> Transformmer, GameObjectDestroy;  // what shrinks and what goes; its own unless said
  float SpeedScale = 1, LimitPercent = 50;                      // percent
  bool DestroyWhenScaleLimit = true;
  engine::Ref<engine::Animator> animWhenScale;
  std::string Trigger = "Die";

  void PlayAnim();

  void Fields(engine::FieldList& f) override;
  void OnEnabled() override { Run(Shrink()); }
  void OnDisabled() override;

 private:
  engine::Routine Shrink();
  std::optional<engine::Vec3> fullSize;
};

// Scatters its pieces around a point, and gives each a life of its own length.
class QuorrEffectRandom : public engine::Component {
 public:
  std::vector<engine::Ref<engine::Object>> ListObjectRandom;
  std::vector<engine::Ref<EffectFadeDontDespawn>> ListObjectFade;
  engine::LifeRef<engine::Object> Target;  // its own object unless said
  float RadiusRandom = 0, TimeExist = 0;

  void SetUp(engine::Object* target, float radius, float lifetime);
  void SetRandom();

  void Fields(engine::FieldList& f) override;
};

// Plays a sound unless its last one is still heard.
class AudioSinglePlayQuorr : public engine::Component {
 public:
  using Clips = std::vector<engine::Asset<engine::Sound>>;
  Clips AudioClips;
  bool PlayOneClip = false;
  int indexPlay = 0;

  void PlaySound(bool playOne, Clips clips, int index);
  void PlaySound();
  void OneSound();

  void Fields(engine::FieldList& f) override;
  void OnDisabled() override { sounding.Stop(); }

 private:
  engine::Routine Sound(engine::Asset<engine::Sound> clip);
  engine::RoutineHandle sounding;
};

// For an enemy that crashes.
class EnemyDieWhenHitObstacle : public engine::Component {
 public:
  engine::Ref<Enemy> Owner;  // the nearest above unless said

  void Fields(engine::FieldList& f) override;
  void OnCreated() override;
  void OnEnter(engine::Collider& other) override;
};

// What smoke does to the player in this battle.
struct QuorrStaticClassStatus {
  static QuorrStaticClassStatus& Current();
  explicit QuorrStaticClassStatus(engine::World& /*world*/) {}

  bool BlindStatus = false;  // he is blinded
  bool ResetBlind = false;   // the blindness must begin anew
  bool StayBlind = false;    // he is still in the smoke
};

namespace LibQuorr {

// The point at a share of the curve from a to c that b bends.
inline engine::Vec2 QuandraticCuver(engine::Vec2 a, engine::Vec2 b, engine::Vec2 c, float t) {
  return engine::Lerp(engine::Lerp(a, b, t), engine::Lerp(b, c, t), t);
}

}  // namespace LibQuorr

}  // namespace ZD
