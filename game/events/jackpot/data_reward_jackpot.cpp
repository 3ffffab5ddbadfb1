/*
 * Finds the prize for three reel symbols: how many are alike chooses the list, and the symbol's
 * number chooses the entry.
 */
#include "game/events/jackpot/data_reward_jackpot.h"

namespace ZD {

Table<DataRewardJackpot> Tables::dataRewardJackpot("events/DataRewardJackpot");

void DataRewardJackpot::Fields(engine::FieldList& f) {
  f("rewards1", rewards1)("rewards2", rewards2)("rewards3", rewards3);
  f("CashBuyChip", CashBuyChip)("NumChip_Cash", NumChip_Cash);
  f("IDPack1", IDPack1)("NumChip_Pack1", NumChip_Pack1)("IDPack2", IDPack2)("NumChip_Pack2", NumChip_Pack2);
}

// A newer server may know more symbols.
static const Package& Of(const std::vector<Package>& rewards, int id) {
  return rewards.at(id >= 0 && id < std::ssize(rewards) ? id : 0);
}

const Package& DataRewardJackpot::GetReward(const ReelSymbols& symbols) const {
  const auto [first, second, third] = symbols;
  if (first == second && second == third) return Of(rewards3, first);
  if (first == second || first == third) return Of(rewards2, first);
  // Symbols 2, 5, 5 pay entry 5 of rewards2, while 4, 1, 7 pay entry 4 of rewards1, by the first
  // reel.
  return second == third ? Of(rewards2, second) : Of(rewards1, first);
}

}  // namespace ZD
