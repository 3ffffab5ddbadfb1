// What shows that a unit moves: its feet or wheels, a wake, tracks, puffs of dust.
#pragma once

#include "engine/core/component.h"
#include "engine/core/math.h"

namespace engine {
class Animator;
class ParticleSystem;
}  // namespace engine

namespace ZD {

class MovingEffects : public engine::Component {
 public:
  engine::Ref<engine::Animator> Anim;          // gets "Speed", in units a second
  engine::Ref<engine::ParticleSystem> WaveFx;  // plays while it moves
  engine::Ref<engine::Object> vetXe;           // shown while it moves

  // Taken from the pool again and again while it moves, where `offsetFx` lies in the unit.
  engine::Ref<engine::Object> effectMoving;
  engine::Vec3 offsetFx, scaleFx{1, 1, 1};
  float rotateFx = 0;
  float fxDuration = 0, randomTimeMin = 0, randomTimeMax = 0;  // seconds between two of them
  bool PlayOnEnable = true;                                    // off: no puffs until Play

  void Play() { PlayOnEnable = true; }

  void Fields(engine::FieldList& f) override;
  void OnEnabled() override;
  void OnFrame() override;

 private:
  void Show(bool moves);
  void Puff();

  engine::Vec2 before;
  float speed = 0;  // smoothed: frames between two steps see no movement
  float wait = 0;
  bool moving = false;
};

}  // namespace ZD
