#include "game/profile/inventory/coin_bonus.h"

#include "engine/language/language.h"

namespace ZD::CoinBonus {

static bool IsTriple(EBonusCoinCampaign item) { return item >= EBonusCoinCampaign::X3_30; }

int Minutes(EBonusCoinCampaign item) { return 30 << static_cast<int>(item) % 3; }
std::string ShortName(EBonusCoinCampaign item) { return IsTriple(item) ? "X3" : "X2"; }
std::string Name(EBonusCoinCampaign item) { return engine::Translate("name_item_coinbonus_campaign", ShortName(item)); }
std::string Desc(EBonusCoinCampaign item) {
  return engine::Translate("desc_item_coinbonus_campaign", ShortName(item), Minutes(item),
                           IsTriple(item) ? "X2" : "X3");
}

}  // namespace ZD::CoinBonus
