// Traps that hurt the vehicle at even times for as long as it touches them, as hard as the battle is.
#pragma once

#include "engine/core/event.h"
#include "engine/core/layers.h"
#include "engine/core/object.h"
#include "game/enemy/zones/contact_clock.h"

namespace engine {
class BoxCollider;
}

namespace ZD {

class LightningFXRaylight;

// A burning floor.
class FireArena : public engine::Component {
 public:
  float damage = 10, fireHitInterval = 0.1f;
  bool thisIsEnemy = false;  // it burns in the name of `unit`
  engine::Ref<GameUnit> unit;

  void Fields(engine::FieldList& f) override;
  void OnStay(engine::Collider& other) override;

 private:
  ContactClock clock;
};

// Lightning out of a wall, up to the first thing in its way. Its box must lie along it, from where it begins.
class WallElectricTrapZone : public engine::Component {
 public:
  float angleShot = 0;  // in the world, from +x
  float maxDistance = 0;
  engine::LayerMask layerRayCast;
  float damage = 10, HitInterval = 0.1f;
  engine::Event<> OnCollisionPlayer;  // in each step of a touch
  engine::Ref<LightningFXRaylight> prfFXLightning;
  engine::Ref<engine::Object> StartPos, Icon;
  engine::Ref<engine::BoxCollider> dameCollider;

  void Fields(engine::FieldList& f) override;
  void OnEnabled() override;
  void OnStarted() override;
  void OnFrame() override;
  void OnStay(engine::Collider& other) override;
  void OnDisabled() override;

 private:
  engine::LifeRef<LightningFXRaylight> fxlighning;
  engine::Vec2 shotPos;  // where it ends when nothing is in its way
  ContactClock clock;
};

}  // namespace ZD
