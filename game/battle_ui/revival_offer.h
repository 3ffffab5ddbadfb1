// What the way back into the battle costs a destroyed vehicle, and the purchase of it.
#pragma once

namespace ZD::RevivalOffer {

int PriceCash();
int PriceItems();
bool CanPayCash();  // and hasn't used up its revivals of that kind
bool CanPayItems();
inline bool HasOffer() { return CanPayCash() || CanPayItems(); }

// Pays and revives. False, with nothing changed, when the player can't.
bool BuyForCash();
bool BuyForItems();
// TODO(battle_ui): half a life for the video "revival"; the countdown waits while AdsManager::IsShowingAds.

}  // namespace ZD::RevivalOffer
