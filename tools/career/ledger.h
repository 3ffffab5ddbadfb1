// Where the career's player has its currencies from and what it spends them on.
#pragma once

#include <map>

#include "game/profile/currency.h"

namespace career {

class Ledger {
 public:
  void Open();  // anew after each start of the game
  void Print() const;

 private:
  struct Sums {
    int earned = 0, spent = 0;
  };
  void Enter(const ZD::CurrencyChange& change);

  std::map<std::pair<ZD::ECurrency, ZD::PlacementLog>, Sums> entries;
};

}  // namespace career
