// What somebody who pays nothing has at home, beside what is driven and worn, as a zone begins. Without it a game that
// is started there looks poorer than it is: nothing is left for the next levels, and old pieces find none to be fused
// with.
#pragma once

#include <string>
#include <vector>

#include "engine/core/map.h"
#include "game/captains/captain_kinds.h"
#include "game/data/items/enums.h"
#include "game/profile/currency.h"

namespace ZD {

struct ExpectedStock {
  struct Piece {
    std::string id;
    ERarity rarity{};
    int level = 1;
    void Fields(engine::FieldList& f);
  };
  struct Companion {
    ECaptain captain = NO_CAPTAIN;
    ERankCaptain rank{};
    int level = 1, skill = 1;
    void Fields(engine::FieldList& f);

    void Join() const;
  };
  int playerLevel = 1;                // which opens talents
  engine::Map<ECurrency, int> money;  // petrol comes by itself
  engine::Map<EScroll, int> blueprints;
  engine::Map<EResourceCaptain, int> forCaptains;
  std::vector<Companion> captains;  // who stay at home
  std::vector<Piece> pieces;        // that aren't worn, from Rare on
  void Fields(engine::FieldList& f);

  void Give() const;
};

}  // namespace ZD
