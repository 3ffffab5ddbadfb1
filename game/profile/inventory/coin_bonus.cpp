/*
 * Reads length and class out of an item's enum value, builds its texts from them, and spends an
 * item to start or prolong a buff.
 */
#include "game/profile/inventory/coin_bonus.h"

#include "engine/language/language.h"
#include "game/profile/messages.h"

namespace ZD {

namespace CoinBonus {

// The remainder picks the length: value 4 gives 30 << 1, so 60 minutes. Items must stay in threes,
// from 30 to 120.
int Minutes(EBonusCoinCampaign item) { return 30 << static_cast<int>(item) % 3; }
int ClassOf(EBonusCoinCampaign item) { return item >= EBonusCoinCampaign::X3_30; }
std::string ShortName(EBonusCoinCampaign item) { return ClassOf(item) ? "X3" : "X2"; }
std::string Name(EBonusCoinCampaign item) { return engine::Translate("name_item_coinbonus_campaign", ShortName(item)); }
std::string Desc(EBonusCoinCampaign item) {
  return engine::Translate("desc_item_coinbonus_campaign", ShortName(item), Minutes(item), ClassOf(item) ? "X2" : "X3");
}

}  // namespace CoinBonus

CoinBonusCampaignInventory::CoinBonusCampaignInventory()
    : CountInventory("ITEM_COIN_BONUS_CA", Messages::EVENT_ADD_ITEM_BONUS_COIN_CAMPAIGN) {}

bool CoinBonusCampaignInventory::CanUseItem(EBonusCoinCampaign item, const CoinBuff& buff) {
  return buff.RunningClass() < 0 || buff.RunningClass() == CoinBonus::ClassOf(item);
}

bool CoinBonusCampaignInventory::UseItem(EBonusCoinCampaign item, CoinBuff& buff) {
  // Both checks come before the item is taken, so a refusal changes nothing and sends no message.
  if (!HasItem(item) || !CanUseItem(item, buff)) return false;
  AddQuantity(item, -1);
  buff.UseItem(item);
  Messages::EVENT_USE_ITEM_COIN_BONUS_CAMPAIGN.Send();
  return true;
}

}  // namespace ZD
