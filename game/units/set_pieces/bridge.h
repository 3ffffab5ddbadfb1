// A bridge over a road: the vehicle drives over it or passes beneath. Zones at its four sides tell which, and then it
// is drawn below or above the vehicle and its walls stand along the deck or along the road.
#pragma once

#include <array>
#include <vector>

#include "engine/core/component.h"
#include "engine/core/math.h"
#include "engine/render/sorting.h"

namespace engine {
class BoxCollider;
class SpriteRenderer;
}  // namespace engine

namespace ZD {

enum class BrideType { Horizontal, Vertical };  // the way that the deck leads
enum class TankPositionToBride { Upper, Under };

class BrideDetectCollider;

class BrideSortingController : public engine::Component {
 public:
  using Boxes = std::array<engine::Ref<engine::BoxCollider>, 4>;  // left, right, top, bottom

  BrideType brideType = BrideType::Horizontal;
  engine::Ref<engine::SpriteRenderer> thisRenderer;
  engine::Ref<engine::SortingGroup> sortingGroup;
  engine::SortingLayer underLayer = "TopObstacle", upperLayer = "Ground";  // while the vehicle is under or upon it
  std::vector<engine::Ref<engine::Collider>> upperBlockCollider, underBlockCollider;
  Boxes blockCollider, detectCollider;  // laid out around the picture, so thick:
  engine::Vec2 blockColliderSize{0.2f, 0.2f}, detectColliderSize{0.5f, 0.5f};

  void Enter(TankPositionToBride position);
  void Leave(TankPositionToBride position);
  void UpdateConfig();

  void Fields(engine::FieldList& f) override;
  void OnStarted() override { UpdateConfig(); }

 private:
  void ChangeSorting();
  TankPositionToBride tankPos = TankPositionToBride::Under;
  bool selected = false;  // until the vehicle leaves by a zone of the same kind
};

// One of its zones.
class BrideDetectCollider : public engine::Component {
 public:
  engine::Ref<BrideSortingController> controller;  // the nearest above unless said
  TankPositionToBride colliderType = TankPositionToBride::Upper;

  void Fields(engine::FieldList& f) override;
  void OnCreated() override;
  void OnEnter(engine::Collider& other) override;
  void OnExit(engine::Collider& other) override;
};

}  // namespace ZD
