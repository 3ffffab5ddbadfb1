/*
 * Finds what each of the season's paid products contains and grants it. A product id leads to a
 * pack, bundle, sale, ticket or the login track; a rewards function lists the contents, and a
 * grant function marks the purchase in the season's sections before it pays through
 * GiveForEvent(). Season items turn into coins once the exchange is closed, and the purchase is
 * then no longer counted. This rests on the season's state, so the first load has to come before
 * those grants.
 */
#include "game/events/season/event_products.h"

#include "engine/time/format.h"
#include "game/core/utils/brace_text.h"
#include "game/data/config/config_record.h"
#include "game/data/config/game_config_manager.h"
#include "game/data/rewards/reward_kinds.h"
#include "game/events/season/event_generaity_context.h"
#include "game/events/season/event_gifts.h"
#include "game/shop/store/product_grant.h"

namespace ZD {

using namespace GameConfigManager;
using enum EItemEventGenerality;

void SaleConfigEvent::Fields(engine::FieldList& f) {
  f("packID", packID)("type", type)("rewards", rewards)("bonus", bonus);
}

std::optional<SaleConfigEvent> SaleConfigEvent::GetSalePackConfig(EItemEventGenerality kind,
                                                                  const std::string& productId) {
  if (kind != ItemEvent_1 && kind != ItemEvent_2) return {};
  const std::string list = kind == ItemEvent_1 ? CONFIG_PACK_IAP_EVENT_ITEM_1() : CONFIG_PACK_IAP_EVENT_ITEM_2();
  // The match is returned as a copy, since the list is gone after the loop. An id that isn't in it
  // gives an empty optional.
  for (const SaleConfigEvent& sale : ConfigRecord<std::vector<SaleConfigEvent>>(list, "[]"))
    if (sale.packID == productId) return sale;
  return {};
}

int SaleConfigEvent::Quantity() const {
  // Reads the first entry alone. The text needs at least one, with a whole number as its value, as
  // value() throws otherwise.
  return static_cast<int>(engine::ParseInt(Helper::GetSubStats(rewards).begin()->second).value());
}
std::shared_ptr<BasePackage> SaleConfigEvent::GetPackageContainBonus() const { return RewardOfText(rewards, bonus); }

void ConfigShopEventElement::Fields(engine::FieldList& f) {
  f("packID", packID)("rewards", rewards)("maxCount", maxCount);
}

ConfigShopEventElement ConfigShopEventElement::Of(const std::string& productId) {
  // These are functions, so a later text is read only when the earlier ones don't match. Without a
  // match the result has an empty packID, which GetDataShop() tests.
  for (auto text : {CONFIG_PACK_IAP_EVENT_1, CONFIG_PACK_IAP_EVENT_2, CONFIG_PACK_IAP_EVENT_3, CONFIG_PACK_IAP_EVENT_4,
                    CONFIG_PACK_IAP_EVENT_5})
    if (auto bundle = ConfigRecord<ConfigShopEventElement>(text()); bundle.packID == productId) return bundle;
  return {};
}

std::string ConfigShopEventElement::GetDataShop(const std::string& productId) {
  if (Of(productId).packID.empty()) return {};
  // The last part keeps its underscore: a product ending in "_3" gets the key PREF_BUY_IAP + "_3".
  // A bundle's id must hold an underscore, as substr() throws without one.
  return GetDataEventGenerality().PREF_BUY_IAP + productId.substr(productId.rfind('_'));
}

// The rewards name the item of an edition long past: the player gets this season's instead.
PackageList ConfigShopEventElement::GetPackages() const {
  // The item has to be renamed before StillOfUse() sees the list, because that compares with
  // SEASON_ITEM.
  PackageList packages = RewardsOfTexts(rewards);
  for (const auto& reward : packages)
    if (auto* items = dynamic_cast<EventGeneralityPackage*>(reward.get())) items->itemType = SEASON_ITEM;
  return packages;
}

std::string SuperRewardsProduct() { return Product("shop_event_super_rewards"); }

// --- Grants

namespace {

// A purchase can arrive after its season. That season's items come as coins then.
PackageList StillOfUse(PackageList rewards) {
  for (auto& reward : rewards) {
    // This points into the reward that the assignment below replaces, so it can't be used after
    // that.
    const auto* items = dynamic_cast<const EventGeneralityPackage*>(reward.get());
    if (items && items->itemType == SEASON_ITEM && !Season().IsExchangeOpen())
      reward = ExchangeLedger::GetCurrencyFinishEvent(items->quantity);
  }
  return rewards;
}

void Give(const BoughtProduct& bought) { bought.Show(GiveForEvent(bought.Rewards())); }

PackageList PackRewards(const BoughtProduct& bought) {
  const DataEventShop* pack = GetDataEventGenerality().GetBaseDataPack(bought.productId);
  return pack ? StillOfUse(pack->GetAllRewards()) : PackageList();
}
void GrantPack(const BoughtProduct& bought) {
  // BuyPack() only counts, and it comes before the payment. After the season there is no limit
  // left to count against, but the player is still paid.
  if (Season().IsExchangeOpen()) Season().shop.BuyPack(GetDataEventGenerality().GetPackID(bought.productId));
  Give(bought);
}

PackageList BundleRewards(const BoughtProduct& bought) {
  return StillOfUse(ConfigShopEventElement::Of(bought.productId).GetPackages());
}
void GrantBundle(const BoughtProduct& bought) {
  // Creates the record by which EventShop::IsBoughtIAPPack() knows the bundle as sold.
  if (Season().IsExchangeOpen()) Season().shop.UpdateDataShop(ConfigShopEventElement::GetDataShop(bought.productId));
  Give(bought);
}

PackageList SaleRewards(const BoughtProduct& bought) {
  // A product id doesn't tell which of the two lists it is in, so both are searched. The result
  // skips StillOfUse(): it keeps its form after the exchange has closed.
  for (EItemEventGenerality kind : {ItemEvent_1, ItemEvent_2})
    if (const auto sale = SaleConfigEvent::GetSalePackConfig(kind, bought.productId))
      return {sale->GetPackageContainBonus()};
  return {};
}
void GrantSale(const BoughtProduct& bought) { bought.Show(GiveForEvent(bought.Rewards(), PlacementLog::IAP)); }

PackageList TicketRewards(const BoughtProduct& bought) {
  const ShopPackTicket* pack = GetDataEventGenerality().GetPackShop(bought.productId);
  return pack ? PackageList{pack->GetRewards()} : bought.TableBundle();
}

// Without a track to open, all that would have lain on it.
PackageList TrackRewards(const BoughtProduct&) {
  PackageList all;
  // An empty list tells GrantTrack() to open the track instead of paying.
  if (Season().IsExchangeOpen() && !Season().login.CanReceiveSuperPack()) return all;
  for (const RewardsLoginEvent& day : GetDataEventGenerality().rewardsLogin)
    for (const auto& reward : day.PaidRewards()) all.push_back(reward);
  return StillOfUse(all);
}
void GrantTrack(const BoughtProduct& bought) {
  if (!bought.Rewards().empty()) return Give(bought);
  Season().login.BuyRewardsIAP();
  // Pays nothing, but still sends the messages that let counters and dots follow the opened track.
  bought.Show(GiveForEvent({}));
}

// Before the first load IsExchangeOpen() is false even in a running season, and season items would
// be paid as coins.
bool IsSeasonKnown() { return Season().IsKnown(); }

// The names overlap: "shop_event_pack_" and "shop_event_super_rewards" also begin with
// "shop_event_", so the longer name has to win or a pack would be looked up among the bundles.
const ProductGrant packs("shop_event_pack_", GrantPack, PackRewards, nullptr, IsSeasonKnown);
const ProductGrant bundles("shop_event_", GrantBundle, BundleRewards, nullptr, IsSeasonKnown);
const ProductGrant sales("event_noel_", GrantSale, SaleRewards, nullptr, IsSeasonKnown);
// Neither function asks for the season's state, so tickets don't wait for it.
const ProductGrant tickets("pack_ticket_event_", Give, TicketRewards);
const ProductGrant track("shop_event_super_rewards", GrantTrack, TrackRewards, nullptr, IsSeasonKnown);

}  // namespace

}  // namespace ZD
