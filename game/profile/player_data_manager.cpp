/*
 * Reads and writes shop and battle pass values straight through the store, with no copy kept here.
 * Packs and tiers each share a family of entries, and Flag or the tier number picks one entry from
 * it. Setting points or a bought pass also sends messages, after the value is written, so that a
 * listener who asks back reads the new one.
 */
#include "game/profile/player_data_manager.h"

#include <algorithm>

#include "engine/core/enum_names.h"
#include "game/core/saved.h"
#include "game/data/tables/battle_pass.h"
#include "game/garage/profile/frame_info.h"
#include "game/profile/messages.h"

namespace ZD::PlayerDataManager {

namespace {

const Saved<int> GAS_VIDEOS("PREF_BUY_GAS_WATCH_AD_COUNTER");
const Saved<int64_t> GAS_VIDEO_DAY("RS_GAS_ADS");
// Starts as true, so a pack with nothing stored still has its offer until a purchase writes false.
const Saved<bool> CASH_PROMO("PREF_SHOP_CASH_PROMOTION_", true);
const Saved<bool> INGREDIENT_PROMO("PREF_SHOP_INGREDIENT_PROMOTION", true);
const Saved<bool> ZONE_PACK("PREF_SHOP_PACK_ZONE_");
const Saved<int> POINTS("PROGRESS_BATTLE_PASS");
const Saved<bool> FREE_TIER("PROGRESS_BATTLE_PASS_FREE");
const Saved<bool> PAID_TIER("PROGRESS_BATTLE_PASS_PURCHASED");
const Saved<bool> VIP_TIER("PROGRESS_BATTLE_PASS_PURCHASED_VIP");
const Saved<bool> PASS("BATTLE_PASS_PACK_PURCHASED");
const Saved<bool> VIP_PASS("BATTLE_PASS_PACK_PURCHASED_VIP");

// By the pack's name in capitals, or its number when it has none.
template <class E>
Saved<bool> Flag(const Saved<bool>& family, E pack) {
  // The name picks the stored entry, so renaming an enumerator makes its pack read another entry
  // and lose what was saved.
  std::string name(engine::NameOf(pack));
  std::ranges::transform(name, name.begin(), [](unsigned char c) { return std::toupper(c); });
  return name.empty() ? family.Of(static_cast<int>(pack)) : family.Of(name);
}

void SetPass(const Saved<bool>& pass, bool isPurchased) {
  pass.Set(isPurchased);
  // Clearing a pass only writes the flag. Nothing here checks whether it was set before, so a
  // second call with true updates the quest and sends the message again.
  if (!isPurchased) return;
  FrameInfo::Current().UpdateQuest(EConditionalQuestFrame::Purchase_BattlePass, 1, TypeUpdateQuest::BONUS);
  Messages::EVENT_CHECK_NOTI_BATTLEPASS.Send();
}

}  // namespace

// Count and day are separate entries: writing one leaves the other, so a caller that begins a new
// day has to write both.
int GetWatchedCounterAdBuyGas() { return GAS_VIDEOS.Get(); }
void SetWatchedCounterAdBuyGas(int counter) { GAS_VIDEOS.Set(counter); }
int64_t GetLastDayWatchAdBuyGasNew() { return GAS_VIDEO_DAY.Get(); }
void SetLastDayWatchAdBuyGasNew(int64_t day) { GAS_VIDEO_DAY.Set(day); }

bool GetShopCashIsInPromo(EShopCash pack) { return Flag(CASH_PROMO, pack).Get(); }
void SetShopCashIsInPromoPurchased(EShopCash pack) { Flag(CASH_PROMO, pack).Set(false); }
bool GetShopIngredientIsInPromo(EIngredientPack pack) { return Flag(INGREDIENT_PROMO, pack).Get(); }
void SetShopIngredientIsInPromoPurchased(EIngredientPack pack) { Flag(INGREDIENT_PROMO, pack).Set(false); }
bool GetZonePackIsPurchased(EZonePack zonePack) { return Flag(ZONE_PACK, zonePack).Get(); }
void SetZonePackIsPurchased(EZonePack zonePack, bool isPurchased) { Flag(ZONE_PACK, zonePack).Set(isPurchased); }

int GetPointBattlePass() { return POINTS.Get(); }
// Takes the new total, not the points to add.
void SetPointBattlePass(int count) {
  POINTS.Set(count);
  Messages::EVENT_ADD_POINT_BATTLEPASS.Send();
  Messages::EVENT_CHECK_NOTI_BATTLEPASS.Send();
}
int GetProgressBattlePass() {
  // With a base of 100, 99 points give tier 1, 100 give 2 and 250 give 3. The check keeps a base
  // of 0 out of the division. Nothing limits the result to the last tier.
  const int forTier = Tables::dataBattlePass->PointBase;
  return forTier > 0 ? GetPointBattlePass() / forTier + 1 : 1;
}

bool GetClaimStateBattlePassFree(int tier) { return FREE_TIER.Of(tier).Get(); }
void SetClaimStateBattlePassFree(int tier, bool isClaimed) { FREE_TIER.Of(tier).Set(isClaimed); }
bool GetClaimStateBattlePassPurchased(int tier) { return PAID_TIER.Of(tier).Get(); }
void SetClaimStateBattlePassPurchased(int tier, bool isClaimed) { PAID_TIER.Of(tier).Set(isClaimed); }
bool GetClaimStateBattlePassPurchasedVip(int tier) { return VIP_TIER.Of(tier).Get(); }
void SetClaimStateBattlePassPurchasedVip(int tier, bool isClaimed) { VIP_TIER.Of(tier).Set(isClaimed); }
bool GetBattlePassPackPurchased() { return PASS.Get(); }
void SetBattlePassPackPurchased(bool isPurchased) { SetPass(PASS, isPurchased); }
bool GetBattlePassPackPurchasedVip() { return VIP_PASS.Get(); }
void SetBattlePassPackPurchasedVip(bool isPurchased) { SetPass(VIP_PASS, isPurchased); }

}  // namespace ZD::PlayerDataManager
