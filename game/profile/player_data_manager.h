// Small flags and counters of the shop and the battle pass. They live in the store.
// For .cpp files only, and complete: a feature declares its own keys in its folder, see game/core/saved.h.
#pragma once

#include <cstdint>

#include "game/data/ids/shop_ids.h"

namespace ZD {

namespace PlayerDataManager {

int GetWatchedCounterAdBuyGas();  // videos watched for gas today
void SetWatchedCounterAdBuyGas(int counter);
int64_t GetLastDayWatchAdBuyGasNew();
void SetLastDayWatchAdBuyGasNew(int64_t day);

// Whether a pack still has the offer for its first purchase.
bool GetShopCashIsInPromo(EShopCash pack);
void SetShopCashIsInPromoPurchased(EShopCash pack);
bool GetShopIngredientIsInPromo(EIngredientPack pack);
void SetShopIngredientIsInPromoPurchased(EIngredientPack pack);
bool GetZonePackIsPurchased(EZonePack zonePack);
void SetZonePackIsPurchased(EZonePack zonePack, bool isPurchased);

int GetPointBattlePass();
void SetPointBattlePass(int count);
int GetProgressBattlePass();  // the tier that the points have reached, from 1

bool GetClaimStateBattlePassFree(int tier);
void SetClaimStateBattlePassFree(int tier, bool isClaimed);
bool GetClaimStateBattlePassPurchased(int tier);
void SetClaimStateBattlePassPurchased(int tier, bool isClaimed);
bool GetClaimStateBattlePassPurchasedVip(int tier);
void SetClaimStateBattlePassPurchasedVip(int tier, bool isClaimed);
bool GetBattlePassPackPurchased();
void SetBattlePassPackPurchased(bool isPurchased);
bool GetBattlePassPackPurchasedVip();
void SetBattlePassPackPurchasedVip(bool isPurchased);

}  // namespace PlayerDataManager

}  // namespace ZD
