// The things that make battles pay twice or three times as many coins for a while.
#pragma once

#include <string>

#include "game/data/ids/item_ids.h"

namespace ZD::CoinBonus {

int Minutes(EBonusCoinCampaign item);
std::string ShortName(EBonusCoinCampaign item);  // "X2" or "X3"
std::string Name(EBonusCoinCampaign item);
std::string Desc(EBonusCoinCampaign item);

}  // namespace ZD::CoinBonus
