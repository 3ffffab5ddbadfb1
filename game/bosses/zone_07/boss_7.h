// The bunker that is left of Boss_7_new when its tower has fallen. It tells how its crew fares; its spawn skills call
// CaculateEnemyLife after each death.
#pragma once

#include <string>
#include <vector>

#include "engine/core/component.h"
#include "engine/core/event.h"

namespace engine {
class Animator;
}

namespace ZD {

class SpawnBaseEnemy;

class Boss7 : public engine::Component {
 public:
  std::vector<engine::Ref<SpawnBaseEnemy>> spawns;
  engine::Ref<engine::Animator> OwnerAnim;
  int NumEnemyWillSpawn = 10;  // for the boss's bar; its tree lets them out
  engine::Event<> OnAEnemyDie, OnAllEnemyDie;

  void CaculateEnemyLife();
  void AnimTrigger(const std::string& trigger);
  void Rotate2Erect();

  void Fields(engine::FieldList& f) override;
};

}  // namespace ZD
