#include "game/profile/player_data_manager.h"

#include <algorithm>

#include "engine/core/enum_names.h"
#include "engine/store/store.h"
#include "game/data/tables/battle_pass.h"
#include "game/profile/messages.h"

namespace ZD::PlayerDataManager {

namespace {

engine::Store& Store() { return engine::Store::Current(); }

// The prefix with the value's name in capitals.
template <class E>
std::string PackKey(const char* prefix, E pack) {
  std::string name(engine::NameOf(pack));
  std::ranges::transform(name, name.begin(), [](unsigned char c) { return std::toupper(c); });
  return prefix + name;
}
std::string ZoneKey(int zonePack) { return "PREF_SHOP_PACK_ZONE_ZONE_PACK_" + std::to_string(zonePack); }
std::string TierKey(ETrack track, int tier) {
  static constexpr const char* KEYS[] = {"PROGRESS_BATTLE_PASS_FREE", "PROGRESS_BATTLE_PASS_PURCHASED",
                                         "PROGRESS_BATTLE_PASS_PURCHASED_VIP"};
  return KEYS[static_cast<int>(track)] + std::to_string(tier);
}
void SetPass(const char* key, bool isPurchased) {
  Store().Set(key, isPurchased);
  if (isPurchased) Messages::EVENT_CHECK_NOTI_BATTLEPASS.Send();
}

constexpr const char *CASH = "PREF_SHOP_CASH_PROMOTION_", *INGREDIENT = "PREF_SHOP_INGREDIENT_PROMOTION",
                     *POINTS = "PROGRESS_BATTLE_PASS", *PASS = "BATTLE_PASS_PACK_PURCHASED",
                     *PASS_VIP = "BATTLE_PASS_PACK_PURCHASED_VIP";

}  // namespace

int GetWatchedCounterAdBuyGas() { return Store().GetInt("PREF_BUY_GAS_WATCH_AD_COUNTER"); }
void SetWatchedCounterAdBuyGas(int counter) { Store().Set("PREF_BUY_GAS_WATCH_AD_COUNTER", counter); }
int64_t GetLastDayWatchAdBuyGasNew() { return Store().GetLong("RS_GAS_ADS"); }
void SetLastDayWatchAdBuyGasNew(int64_t day) { Store().Set("RS_GAS_ADS", day); }

bool GetShopCashIsInPromo(EShopCash pack) { return Store().GetBool(PackKey(CASH, pack), true); }
void SetShopCashIsInPromoPurchased(EShopCash pack) { Store().Set(PackKey(CASH, pack), false); }
bool GetShopIngredientIsInPromo(EIngredientPack pack) { return Store().GetBool(PackKey(INGREDIENT, pack), true); }
void SetShopIngredientIsInPromoPurchased(EIngredientPack pack) { Store().Set(PackKey(INGREDIENT, pack), false); }
bool GetZonePackIsPurchased(int zonePack) { return Store().GetBool(ZoneKey(zonePack)); }
void SetZonePackIsPurchased(int zonePack, bool isPurchased) { Store().Set(ZoneKey(zonePack), isPurchased); }

int GetPointBattlePass() { return Store().GetInt(POINTS); }
void SetPointBattlePass(int count) {
  Store().Set(POINTS, count);
  Messages::EVENT_ADD_POINT_BATTLEPASS.Send();
  Messages::EVENT_CHECK_NOTI_BATTLEPASS.Send();
}
int GetProgressBattlePass() {
  const int forTier = Tables::dataBattlePass->PointBase;
  return forTier > 0 ? GetPointBattlePass() / forTier + 1 : 1;
}

bool GetClaimStateBattlePass(ETrack track, int tier) { return Store().GetBool(TierKey(track, tier)); }
void SetClaimStateBattlePass(ETrack track, int tier, bool isClaimed) { Store().Set(TierKey(track, tier), isClaimed); }
bool GetBattlePassPackPurchased() { return Store().GetBool(PASS); }
void SetBattlePassPackPurchased(bool isPurchased) { SetPass(PASS, isPurchased); }
bool GetBattlePassPackPurchasedVip() { return Store().GetBool(PASS_VIP); }
void SetBattlePassPackPurchasedVip(bool isPurchased) { SetPass(PASS_VIP, isPurchased); }

}  // namespace ZD::PlayerDataManager
