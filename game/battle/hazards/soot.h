// Clouds of soot, and the darkness that falls on who drives into one.
#pragma once

#include "engine/core/component.h"
#include "engine/time/routine.h"

namespace engine {
class ParticleSystem;
class SpriteRenderer;
}  // namespace engine

namespace ZD {

// One on each map that has such clouds. It goes along with the vehicle.
class BlackMaskZ26 : public engine::Component {
 public:
  engine::Ref<engine::SpriteRenderer> spriteBlackMark;
  engine::Ref<engine::Object> cloundPlayer;  // shown until it lifts
  float timeFadeTurnOn = 1.5f, timeFadeTurnOff = 1;
  float timeClound = 3;  // from when it begins to fall until it begins to lift

  void TurnOn();  // unless it is dark already

  void Fields(engine::FieldList& f) override;
  void OnEnabled() override;
  void OnLateFrame() override;

 private:
  engine::Routine Darken();
  bool canTurnOn = true;
};

// Thins out, and is gone after its time.
class CloundBullet : public engine::Component {
 public:
  float timeAlive = 5;
  engine::Ref<engine::ParticleSystem> particleSmoke;

  void Fields(engine::FieldList& f) override;
  void OnEnabled() override;
  void OnStay(engine::Collider& other) override;

 private:
  engine::Ref<BlackMaskZ26> blackMask;
};

}  // namespace ZD
