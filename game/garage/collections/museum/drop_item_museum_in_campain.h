// Decides once for a campaign battle whether it holds one of the zone's missing relics, and which of the things that
// break gives it up: the first, the second ... whichever that is.
#pragma once

#include <vector>

#include "engine/core/component.h"

namespace ZD {

class GameUnit;
struct DataItemMuseumElement;

// One of these by its rate, or none with what they leave of 100.
const DataItemMuseumElement* DrawRelic(const std::vector<const DataItemMuseumElement*>& missing);

class DropItemMuseumInCampain : public engine::Component {
 public:
  void OnCreated() override;
  void OnDisabled() override;

 private:
  void AddItemDropForEnemy();
  void OnUnitDie(GameUnit& unit);

  const DataItemMuseumElement* relic = nullptr;
  int killsToGo = 0;
};

}  // namespace ZD
