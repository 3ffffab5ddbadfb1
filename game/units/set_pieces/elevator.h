// A lift for the vehicle: it drives on by one side, the walls close, the platform rides its path with all that stand on
// it, and the other side opens. It waits while the vehicle is off it or broken. A decorative one rides by itself.
#pragma once

#include <array>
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

class PlayerElevatorController : public engine::Component {
 public:
  enum class Direction { Left, Right, Up, Down };
  using Walls = std::array<engine::Ref<engine::BoxCollider>, 4>;  // in the order of the directions

  bool decorate = false, moveContinuos = false;  // to and fro for ever
  engine::Ref<engine::SpriteRenderer> thisRenderer;
  engine::Ref<engine::BoxCollider> thisCollider;  // a trigger on this object: who stands on the platform
  engine::Ref<engine::Animator> anim;             // "Open" and "Close", towards "DeltaX" and "DeltaY"
  Walls walls;
  float blockColliderWidth = 1;
  Direction inDirection = Direction::Down, outDirection = Direction::Up;
  std::vector<engine::Vec3> endPos;  // the path, from where it stands
  float moveSpeed = 2;
  engine::Event<> OnMoveDone;

  void Active();

  void Fields(engine::FieldList& f) override;
  void OnStarted() override;
  void OnEnter(engine::Collider& other) override;
  void OnExit(engine::Collider& other) override;
  void OnLateFrame() override;

 private:
  bool IsAboard(const GameUnit& unit) const;  // wholly
  void Ride();
  void Arrive();
  void Carry();
  void Open(Direction side, bool open);

  std::vector<engine::LifeRef<GameUnit>> riders;
  engine::Tween ride;
  engine::Vec3 lastPos;
  bool accepts = false, rides = false;
};

}  // namespace ZD
