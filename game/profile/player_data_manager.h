// Small flags and counters of the shop and the battle pass. They live in the store.
// For .cpp files only, and complete: a feature declares its own keys in its folder, see game/core/saved.h.
#pragma once

#include <cstdint>

namespace ZD {

enum class EShopCash { Cash_Pack_0, Cash_Pack_1, Cash_Pack_2, Cash_Pack_3, Cash_Pack_4, Cash_Pack_5 };
enum class EIngredientPack {
  blueprint_pack_1,
  blueprint_pack_2,
  blueprint_pack_3,
  titan_pack_1,
  titan_pack_2,
  titan_pack_3,
  medal_pack_1,
  medal_pack_2,
  medal_pack_3,
  dog_tag_pack_1,
  dog_tag_pack_2,
  dog_tag_pack_3,
  captain_piece_pack_1,
  captain_piece_pack_2,
  captain_piece_pack_3,
  revival_pack_1,
  revival_pack_2,
  revival_pack_3,
  adn_pack_1,
  adn_pack_2,
  adn_pack_3
};
enum class EZonePack {
  Zone_Pack_0,
  Zone_Pack_1,
  Zone_Pack_2,
  Zone_Pack_3,
  Zone_Pack_4,
  Zone_Pack_5,
  Zone_Pack_6,
  Zone_Pack_7,
  Zone_Pack_8,
  Zone_Pack_9,
  Zone_Pack_10,
  Zone_Pack_11,
  Zone_Pack_12,
  Zone_Pack_13,
  Zone_Pack_14,
  Zone_Pack_15,
  Zone_Pack_16,
  Zone_Pack_17,
  Zone_Pack_18,
  Zone_Pack_19
};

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
