// Lets the enemies of a campaign battle drop parcels and letters while the event runs. At the start it draws how many
// the level has, and which kill brings them. On a boss's level, half are with the bosses.
#pragma once

#include <array>
#include <vector>

#include "engine/core/component.h"

namespace ZD {

class GameUnit;

class DropItemEvent : public engine::Component {
 public:
  // So many slots that hold `total` between them: one each in any order, or all in the first when there are too few.
  static std::vector<int> WrapArray(int length, int total);

  void OnCreated() override;
  void OnDisabled() override;

 private:
  struct Plan {
    std::vector<int> arrayEnemy, arrayBoss;  // of the first kill, the second ...
    int currentDrop = 0, maxItem = 0;
  };

  void AddItemDropWithLevel();
  Plan GetArrayItem(int least, int most) const;
  void OnUnitDie(GameUnit& unit);
  void DropItem(const GameUnit& unit, size_t item);

  std::array<Plan, 2> plans;  // of CAMPAIGN_ITEMS
  bool isMapBoss = false;
};

}  // namespace ZD
