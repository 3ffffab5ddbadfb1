// The slot machine's table: what the reels pay, and what chips cost. Their odds are the server's.
#pragma once

#include <array>
#include <string>
#include <vector>

#include "game/data/rewards/package.h"
#include "game/data/tables/table.h"

namespace ZD {

using ReelSymbols = std::array<int, 3>;

inline constexpr ReelSymbols JACKPOT_SYMBOLS{0, 0, 0};

struct DataRewardJackpot {
  std::vector<Package> rewards1, rewards2, rewards3;  // by symbol: the first of three different ones, a pair, three
  int CashBuyChip = 0, NumChip_Cash = 0;
  std::string IDPack1, IDPack2;
  int NumChip_Pack1 = 0, NumChip_Pack2 = 0;

  const Package& GetReward(const ReelSymbols& symbols) const;  // of all but the jackpot
  void Fields(engine::FieldList& f);
};

namespace Tables {
extern Table<DataRewardJackpot> dataRewardJackpot;
}

}  // namespace ZD
