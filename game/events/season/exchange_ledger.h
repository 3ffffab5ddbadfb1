// The exchange, where the season's items become rewards: how often each of its rows has been taken.
#pragma once

#include "engine/core/map.h"
#include "game/data/offer_states.h"
#include "game/data/rewards/base_package.h"

namespace ZD {

struct DatExchangeReward;

class ExchangeLedger {
 public:
  static constexpr int COINS_FOR_ITEM = 100;  // what the season's item is worth once nothing can be had for it

  void LoadDataEventExchange();
  void ResetNewSeason();

  int GetCounterExchange(const DatExchangeReward& row) const;
  // Claimed at its limit, and when its reward is one that can be had once and the player has it.
  EClaimState GetStateExchangeRewards(const DatExchangeReward& row) const;
  bool CanExchangeItem() const;
  PackageList ExchangeRewards(const DatExchangeReward& row);  // pays, counts, gives; answers what it has given

  static std::shared_ptr<BasePackage> GetCurrencyFinishEvent(int items);

 private:
  engine::Map<int, int> progressExchangeRewards;  // by the row's index
};

}  // namespace ZD
