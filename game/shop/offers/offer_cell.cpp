/*
 * Fills an offer's cell with its rewards, its buy button and its sale marks. A sold offer has its
 * rewards ticked and, where the template has one, an off button in place of the buy button.
 */
#include "game/shop/offers/offer_cell.h"

#include <cmath>

#include "engine/core/object.h"
#include "engine/ui/label.h"
#include "game/data/rewards/reward_kinds.h"
#include "game/shop/offers/element_daily_pack_item.h"
#include "game/shop/offers/product_button.h"
#include "game/shop/store/product_grant.h"
#include "game/shop/vip/data_vip.h"
#include "game/ui/rewards/reward_row.h"

namespace ZD {

static const engine::Registered<OfferCell> registered;

void OfferCell::Fields(engine::FieldList& f) {
  f("txtTitle", txtTitle)("btnBuy", btnBuy)("listItems", listItems)("btnBuyOff", btnBuyOff)("iconSale", iconSale);
  f("txtPriceSale", txtPriceSale)("showsVipPoints", showsVipPoints);
}

void OfferCell::Show(const Offer& offer) {
  // The offer's own rewards win over the product's. They are copied, so the VIP points added below
  // do not end up in the offer.
  PackageList rewards = offer.rewards ? *offer.rewards : BoughtProduct(offer.productId, offer.note).Rewards();
  if (const int points = Tables::dataVip->GetVipPointByPack(offer.productId); showsVipPoints && points > 0)
    rewards.push_back(std::make_shared<CommonPackage>(ECommon::Vip_Point, points));
  listItems->Show(rewards);
  // Needs the cells that Show has just filled.
  ElementDailyPackItem::SetStatus(*listItems, offer.isSold);

  btnBuy->Sell(offer.productId, offer.salePercent, offer.note);
  btnBuy->object.SetActive(!offer.isSold);
  if (btnBuyOff) btnBuyOff->SetActive(offer.isSold);
  if (iconSale) iconSale->SetActive(!offer.isSold && offer.salePercent > 0);
  // Rounded to a whole number, so 29.6 reads -30%.
  if (txtPriceSale) txtPriceSale->SetText(engine::Format("-{0}%", std::lround(offer.salePercent)));
}

}  // namespace ZD
