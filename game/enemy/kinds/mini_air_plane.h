// A ship's small plane: it takes off, flies one of its paths once, and shrinks into the ship again.
#pragma once

#include <vector>

#include "engine/core/object.h"

namespace ZD {

// What a plane asks of the ship that launched it.
class MiniAirPlaneFather {
 public:
  int miniAirPlaneChoosePath = 0;
  engine::Event<> destroyChildEnemyWhenAttack2Die;

 protected:
  virtual ~MiniAirPlaneFather() = default;
};

struct MiniAirPlanePath {
  float TimeToGo = 0;
  std::vector<engine::Ref<engine::Object>> PathPoints;
  void Fields(engine::FieldList& f);
};

// Beside a FlyingEnemy. It flies with its right axis ahead.
class MiniAirPlane : public engine::Component {
 public:
  engine::Ref<engine::Object> icon, father;
  std::vector<MiniAirPlanePath> Paths;

  void DestroyWhenFatherDie();
  void DestroyThisWhenDie() { object.Destroy(); }

  void Fields(engine::FieldList& f) override;
  void OnStarted() override;
};

}  // namespace ZD
