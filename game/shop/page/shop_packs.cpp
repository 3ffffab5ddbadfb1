/*
 * Grants what the packs of cash, ingredients and zones hold, and records what was bought. Each
 * static ProductGrant ties part of a product's id to the function that claims it and, for cash and
 * ingredients, to one that lists the rewards with their bonus. The records of sales and first
 * purchases choose the bonus, so they are changed only after the claim. CashPack serves both the
 * shop's cell and the grant.
 */
#include "game/shop/page/shop_packs.h"

#include <algorithm>

#include "game/data/rewards/reward_kinds.h"
#include "game/profile/player.h"
#include "game/profile/player_data_manager.h"
#include "game/shop/sales/weekend/event_sale_cash_controller.h"
#include "game/shop/sales/weekend/event_sale_ingredient_controller.h"
#include "game/shop/store/iap_item_configs.h"
#include "game/shop/store/product_grant.h"
#include "game/ui/toast/toast_manager.h"

namespace ZD {

using namespace PlayerDataManager;

// An id that is not in the list makes find return the end, whose index equals the size, so at
// throws instead of reading past the list.
template <class Config>
static const Config& ConfigOf(const BoughtProduct& bought, const std::vector<Config>& list) {
  return list.at(std::ranges::find(list, bought.productId, &Config::PackageId) - list.begin());
}

// --- Cash.

// A sale's bonus comes in place of the first purchase's, which stays on offer.
CashPack::CashPack(const IAPCashConfig& config) : config(config), cash(static_cast<int>(config.Amount)) {
  const auto pending = EventSaleCashController::GetInfoTempPack(config.PackageId);
  isOnSale = pending.has_value();
  isFirstBuy = !isOnSale && GetShopCashIsInPromo(config.CashType);
  // On a first purchase the amount is added to itself: 440 becomes 880. A sale adds its own bonus
  // instead, and otherwise nothing is added.
  cash += isOnSale ? BonusOf(pending->type, cash) : isFirstBuy ? cash : 0;
}

// A sale leaves the first-purchase record alone, because isFirstBuy is false whenever isOnSale is
// true.
void CashPack::MarkBought() const {
  if (isOnSale) EventSaleCashController::Current().BuyPack(config.PackageId);
  if (!isFirstBuy) return;
  SetShopCashIsInPromoPurchased(config.CashType);
  Messages::EVENT_BUY_FIRST_BUY_CASH_ITEM.Send();
}

static CashPack CashPackOf(const BoughtProduct& bought) {
  return CashPack(ConfigOf(bought, Tables::iapItemConfigs->cashPacks));
}

static PackageList CashRewards(const BoughtProduct& bought) {
  return {std::make_shared<CurrencyPackage>(EMoney::Cash, CashPackOf(bought).cash)};
}

static void CheckCashProduct(const BoughtProduct& bought) {
  // Built before the claim and the marks, so that isFirstBuy still tells how things stood at the
  // purchase.
  const CashPack pack = CashPackOf(bought);
  bought.ClaimRewardBase();
  pack.MarkBought();
  if (pack.isFirstBuy) Messages::EVENT_PURCHASE_SUCCESS_CASHPACK.Send();
}

static const ProductGrant cash("cash_", CheckCashProduct, CashRewards);

// --- Ingredients.

template <class... Kinds>
static int* QuantityAmong(BasePackage& reward) {
  // Tries each kind in turn and points into the reward itself, so writing through the result
  // changes it. It stays null if no kind fits.
  int* quantity = nullptr;
  ((dynamic_cast<Kinds*>(&reward) && (quantity = &static_cast<Kinds&>(reward).quantity)), ...);
  return quantity;
}

// Of the kinds that a bonus raises.
static int* RaisedQuantity(BasePackage& reward) {
  return QuantityAmong<ScrollPackage, ResourceCaptainPackage, ADNCaptainPack, TitaniumPackage, ItemPackage>(reward);
}

// Works on a copy, because RaisedQuantity needs a reward it may change. Boss tickets are counted
// here but are not among the raised kinds, and a kind unknown to both gives 0.
int IngredientQuantity(const BasePackage& reward) {
  if (const auto* tickets = dynamic_cast<const TicketBossEvent*>(&reward)) return tickets->quantity;
  const auto copy = reward.Copy();
  const int* quantity = RaisedQuantity(*copy);
  return quantity ? *quantity : 0;
}

static EIngredientPack IngredientOf(const BoughtProduct& bought) {
  return ConfigOf(bought, Tables::iapItemConfigs->ingredientPacks).IngredientType;
}

static EventSaleIngredientController& IngredientSale() { return EventSaleIngredientController::Current(); }

static PackageList IngredientRewards(const BoughtProduct& bought) {
  const PackageList rewards = bought.TableBundle();
  const auto deal = IngredientSale().DealOf(bought);
  // A sale's deal goes before the first purchase's bonus; with neither, the table's quantities
  // stand.
  if (!deal && !GetShopIngredientIsInPromo(IngredientOf(bought))) return rewards;
  // Without a deal the quantity is added to itself, so 10 becomes 20. Rewards of other kinds in
  // the pack keep their quantity.
  for (const auto& reward : rewards)
    if (int* quantity = RaisedQuantity(*reward)) *quantity += deal ? BonusOf(deal->multiplier, *quantity) : *quantity;
  return rewards;
}

// The records change only after the claim, since IngredientRewards reads them. A deal returns
// early, so the first-purchase bonus stays on offer after a sale.
static void ClaimIngredientResource(const BoughtProduct& bought) {
  bought.ClaimRewardBase();
  if (const auto deal = IngredientSale().DealOf(bought))
    return IngredientSale().BuyPackIngradient(bought.productId, *deal);
  SetShopIngredientIsInPromoPurchased(IngredientOf(bought));
  Messages::EVENT_BUY_FIRST_BUY_INGREDIENT_ITEM.Send();
}

// Binds the same two functions for each kind of ingredient, so an entry below needs only its part
// of the id.
struct IngredientGrant : ProductGrant {
  IngredientGrant(const char* suffix) : ProductGrant(suffix, ClaimIngredientResource, IngredientRewards) {}
};
static const IngredientGrant ingredients[] = {"blueprint_pack_",     "titan_pack_",   "medal_pack_", "dog_tag_pack_",
                                              "captain_piece_pack_", "revival_pack_", "adn_pack_"};

// --- Zones.

std::vector<EZonePack> ZonePacksOnOffer() {
  // Takes the smaller number, as more zones may be unlocked than there are packs. Three unlocked
  // zones give the indexes 0, 1 and 2, less those already bought.
  const int count = std::min<int>(std::ssize(Tables::iapItemConfigs->zonePacks), Player::Instance->MaxUnlockedZone);
  std::vector<EZonePack> packs;
  for (int index = 0; index < count; ++index)
    if (!GetZonePackIsPurchased(EZonePack(index))) packs.push_back(EZonePack(index));
  return packs;
}

// The pack is marked before the message goes out, because the tab answers by asking
// ZonePacksOnOffer, which reads that mark.
static const ProductGrant zones("zone_pack_", [](const BoughtProduct& bought) {
  bought.ClaimRewardBase();
  SetZonePackIsPurchased(ConfigOf(bought, Tables::iapItemConfigs->zonePacks).PackType, true);
  Messages::EVENT_PURCHASE_SUCCESS_ZONEPACK.Send();
  if (bought.isAwaited) ToastManager::ShowKey("txt_checkout_rewards");
});

}  // namespace ZD
