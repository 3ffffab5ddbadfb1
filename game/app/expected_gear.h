// What somebody who pays nothing drives and wears before each level of the campaign: levels are fitted to it.
// `career --record` plays such a player and notes it.
#pragma once

#include <string>
#include <vector>

#include "engine/core/map.h"
#include "game/app/expected_stock.h"
#include "game/data/ids/vehicle_ids.h"

namespace ZD {

struct ExpectedGear {
  struct Row {
    float attack = 0, hp = 0;  // that come of it, with the first gun in place of a later one
    EVehicleId vehicle{};
    engine::Map<EVehicleId, int> vehicles;  // all that are owned, with their levels
    ECaptain captain = NO_CAPTAIN;
    int captainLevel = 1, skill = 1;
    ERankCaptain rank{};
    std::vector<int> talents;  // their levels, by number
    std::vector<int> relics;   // by number
    std::vector<std::string> items;
    std::vector<ERarity> rarities;  // of each item
    std::vector<int> levels;
    int normal = 1, hard = 1;  // the rows, from 1, with which the level is played again
    ExpectedStock stock;       // before the first level of a zone; battles don't ask for it
    void Fields(engine::FieldList& f);

    void Wear() const;  // in a game that has just begun
  };
  std::vector<Row> rows;
  void Fields(engine::FieldList& f);

  static const std::vector<Row>& Rows();  // read at the first call: the game itself needs none
};

}  // namespace ZD
