// The units around the vehicle, and those of them that its gun and its drones can choose from.
#pragma once

#include <vector>

#include "engine/core/component.h"
#include "engine/core/math.h"
#include "game/core/sole.h"

namespace ZD {

class GameUnit;

class MapManager : public engine::Component {
 public:
  static inline Sole<MapManager> Instance;
  using Units = std::vector<engine::LifeRef<GameUnit>>;

  Units availableUnit;       // those in its range circle that the vehicle reaches now
  Units avaiableEnemy;       // those of `availableUnit` that are enemies or parts of bosses
  Units avaiableEnemyDrone;  // those of `avaiableEnemy` that drones attack

  void UpdateUnit(GameUnit& unit);                 // came into the circle
  void RemoveUnit(GameUnit& unit);                 // left it
  bool PositionInRange(engine::Vec2 point) const;  // of the vehicle's gun without any bonus

  void OnCreated() override { Instance = this; }
  void OnFrame() override;
  void OnDisabled() override;

 private:
  struct Near {
    engine::LifeRef<GameUnit> unit;
    bool isEnemy, isForDrones;  // asked once: a unit's kind stays
  };
  std::vector<Near> units;  // inside the vehicle's range circle, in order of arrival
};

}  // namespace ZD
