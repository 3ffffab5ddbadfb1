// What a unit leaves behind while it moves: a wake, tracks, puffs of dust.
#pragma once

#include "engine/core/component.h"
#include "engine/core/math.h"

namespace engine {
class Animator;
class ParticleSystem;
}  // namespace engine

namespace ZD {

class BaseMover;
class GroundEnemy;

// A wake while its enemy moves; its animator gets "Speed", the square of the way in a frame.
class ShipMovingAnimatorController : public engine::Component {
 public:
  bool UseAnimator = true;
  engine::Ref<engine::Animator> Anim;  // its own unless said
  engine::Ref<engine::ParticleSystem> WaveFx;

  void SetFx(engine::ParticleSystem* fx) { WaveFx = fx; }

  void Fields(engine::FieldList& f) override;
  void OnCreated() override;
  void OnEnabled() override;
  void OnFrame() override;

 protected:
  void ShowSpeed(float speed);
  void ShowWave(bool show);

 private:
  engine::Ref<GroundEnemy> unit;
  bool showWave = false;
};

// The same by its mover, and "Speed" is 1 or 0. Also for the dust behind a car.
class ShipMovingAnimatorControllerNew : public ShipMovingAnimatorController {
 public:
  bool UseWaveFx = true;
  engine::Ref<BaseMover> unit;  // its own unless said

  void Fields(engine::FieldList& f) override;
  void OnCreated() override;
  void OnEnabled() override;
  void OnFrame() override;
};

// Shows tracks or smoke while it moves.
class VehicalMovingSmoke : public engine::Component {
 public:
  engine::Ref<BaseMover> unit;  // its own unless said
  engine::Ref<engine::Object> vetXe;

  void Fields(engine::FieldList& f) override;
  void OnCreated() override;
  void OnFrame() override;
};

// Leaves one effect after the other on its way.
class FxMoving : public engine::Component {
 public:
  engine::Ref<BaseMover> unit;  // its own unless said
  engine::Ref<engine::Object> effectMoving;
  engine::Vec3 offsetFx, scaleFx{1, 1, 1};
  float rotateFx = 0;
  float fxDuration = 0, randomTimeMin = 0, randomTimeMax = 0;  // seconds between two of them
  bool PlayOnEnable = true;                                    // off: none until Play

  void Play() { PlayOnEnable = true; }

  void Fields(engine::FieldList& f) override;
  void OnCreated() override;
  void OnFrame() override;

 private:
  float timer = 0;  // until it looks again
};

}  // namespace ZD
