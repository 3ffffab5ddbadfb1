// What the way back into the battle costs a destroyed vehicle, and the purchase of it.
#pragma once

namespace ZD::RevivalOffer {

int PriceCash();
bool CanPayCash();  // and hasn't used up its revivals of that kind
bool CanPayItems();

// Pays and revives. False, with nothing changed, when the player can't.
bool BuyForCash();
bool BuyForItems();
void GrantForVideo();  // half a life; it counts as one for cash

}  // namespace ZD::RevivalOffer
