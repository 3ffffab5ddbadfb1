// Two ways that cross on two levels. The one by which the vehicle comes says which walls hold, and whether the deck is
// drawn over it or under it.
#pragma once

#include <vector>

#include "engine/core/component.h"

namespace engine {
class SortingGroup;
}

namespace ZD {

class DetectPlayer;

class BridgeController : public engine::Component {
 public:
  engine::Ref<DetectPlayer> Down, Up;
  std::vector<engine::Ref<engine::Collider>> colliderBlock, colliderTrencau;  // for who is up, and for who is down
  engine::Ref<engine::SortingGroup> sortingOder;

  void Fields(engine::FieldList& f) override;
  void OnFrame() override;
};

}  // namespace ZD
