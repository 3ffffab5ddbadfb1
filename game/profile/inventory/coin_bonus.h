// The things that make battles pay twice or three times as many coins for a while.
#pragma once

#include <string>

#include "game/profile/inventory/count_inventory.h"

namespace ZD {

namespace CoinBonus {

int Minutes(EBonusCoinCampaign item);
int ClassOf(EBonusCoinCampaign item);            // 0 for twice as many, 1 for three times
std::string ShortName(EBonusCoinCampaign item);  // "X2" or "X3"
std::string Name(EBonusCoinCampaign item);
std::string Desc(EBonusCoinCampaign item);

}  // namespace CoinBonus

// What using one of them starts or prolongs.
class CoinBuff {
 public:
  virtual int RunningClass() const = 0;  // negative while none runs
  virtual void UseItem(EBonusCoinCampaign item) = 0;

 protected:
  ~CoinBuff() = default;
};

class CoinBonusCampaignInventory : public CountInventory<EBonusCoinCampaign> {
 public:
  CoinBonusCampaignInventory();
  static bool CanUseItem(EBonusCoinCampaign item, const CoinBuff& buff);  // none of the other class runs
  bool UseItem(EBonusCoinCampaign item, CoinBuff& buff);  // false, with nothing spent, when it can't or there is none
};

}  // namespace ZD
