// Belts that carry all who stand on them along their right axis.
#pragma once

#include <vector>

#include "engine/core/component.h"

namespace engine {
class Animator;
class BoxCollider;
class SpriteRenderer;
}  // namespace engine

namespace ZD {

class ConveyorController;

class Conveyor : public engine::Component {
 public:
  float pushVelocity = 3;  // units a second
  engine::Ref<engine::Animator> anim;
  float animationSpeed = 1;
  engine::Ref<engine::SpriteRenderer> thisRenderer;  // tiled; it runs as fast as the belt carries
  engine::Ref<engine::BoxCollider> thisCollider2D;   // gets its size, less the offset
  float colliderOffset = 0;
  engine::Ref<ConveyorController> controller;

  void Fields(engine::FieldList& f) override;
  void OnStarted() override;
  void OnFrame() override;
  void OnStay(engine::Collider& other) override;
  void OnExit(engine::Collider& other) override;
};

// Above belts that meet: the vehicle is carried by one at a time, the first that got it.
class ConveyorController : public engine::Component {
 public:
  std::vector<engine::Ref<Conveyor>> conveyors;
  engine::Ref<Conveyor> currentConveyor;

  void OnStarted() override;
};

}  // namespace ZD
