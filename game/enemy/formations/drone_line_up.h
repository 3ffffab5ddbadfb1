// Small drones around their mother: they follow her in their place, or stand in a ring around her target.
#pragma once

#include <vector>

#include "game/enemy/formations/line_up.h"

namespace ZD {

class EnemyDroneLineUp;

// On the mother.
class EnemyMiniDroneController : public engine::Component {
 public:
  float stepDistance = 1;  // between two drones of the ring
  std::vector<engine::Ref<EnemyDroneLineUp>> childDrones;

  void Fields(engine::FieldList& f) override;
  void OnTaken(const engine::Component& /*original*/) override { childDrones.clear(); }
};

class EnemyDroneLineUp : public EnemyLineUp {
 protected:
  void OnJoined() override;
  void MoveTo(GameUnit& leaderUnit) override;

 private:
  engine::Ref<EnemyMiniDroneController> droneController;
  float minAngle = 0;  // between two of the ring
  int id = 0;          // its place in it
};

}  // namespace ZD
