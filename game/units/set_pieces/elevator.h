// A lift for the vehicle: it drives on by one side, the walls close, the platform rides its path with all that stand on
// it, and the other side opens. It rides once, and waits while the vehicle is off it or broken. A decorative one rides
// by itself.
#pragma once

#include <array>
#include <string>
#include <vector>

#include "engine/core/component.h"
#include "engine/core/math.h"
#include "engine/time/tween.h"

namespace engine {
class Animator;
class BoxCollider;
class SpriteRenderer;
}  // namespace engine

namespace ZD {

class GameUnit;
class PlayerElevatorController;

// The zone in front of the entrance: a vehicle that has left it for the platform is wholly aboard.
class PLayerElevatorDetectObj : public engine::Component {
 public:
  engine::Ref<PlayerElevatorController> controller;
  bool IsPassed() const { return movingIn && !hasVehicle; }

  void Fields(engine::FieldList& f) override;
  void OnStay(engine::Collider& other) override;
  void OnExit(engine::Collider& other) override;

 private:
  bool movingIn = false, hasVehicle = false;
};

class PlayerElevatorController : public engine::Component {
 public:
  enum class Direction { Left, Right, Up, Down };
  using Box = engine::Ref<engine::BoxCollider>;

  bool decorate = false, moveContinuos = false;  // to and fro for ever
  Direction inDirection = Direction::Down, outDirection = Direction::Up;
  std::vector<engine::Vec3> endPos;  // the path, from where it stands
  float moveSpeed = 2;
  engine::Event<> OnMoveDone;

  // All is laid out by the size of the platform.
  engine::Ref<engine::SpriteRenderer> thisRenderer, bottomRenderer;
  Box thisCollider;  // a trigger on this object: who stands on the platform
  Box DetectObjectCollider;
  engine::Ref<PLayerElevatorDetectObj> detectObject;
  std::array<Box, 4> walls;               // in the order of the directions
  Box blockInCollider, blockOutCollider;  // in the place of two walls
  float blockColliderWidth = 1;

  // Its barrier opens and closes by these triggers, on the side that these numbers say.
  engine::Ref<engine::Animator> anim;
  std::string barrierDown = "Open", barrierUp = "Close", deltaX = "DeltaX", deltaY = "DeltaY";

  void Active();
  bool IsActived() const { return actived; }

  void Fields(engine::FieldList& f) override;
  void OnStarted() override;
  void OnStay(engine::Collider& other) override;
  void OnExit(engine::Collider& other) override;
  void OnLateFrame() override;

 private:
  void LayWall(engine::BoxCollider& wall, Direction side) const;
  void OpenBarrier(Direction side);
  void Shut(bool on);
  void Ride();
  void Arrive();
  void Carry();

  std::vector<engine::LifeRef<GameUnit>> units;  // on the platform, the vehicle too
  engine::Tween tweenerMove;
  engine::Vec3 lasPos;
  bool actived = false, waiting = false;  // it accepts the vehicle; its ride has begun
};

}  // namespace ZD
