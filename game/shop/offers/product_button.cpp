/*
 * Shows a product's price and sells it. Sell keeps the product, discount and note, which both the
 * labels and a later Purchase use, so it has to come before either.
 */
#include "game/shop/offers/product_button.h"

#include "engine/core/object.h"
#include "engine/ui/label.h"
#include "game/shop/store/iap_manager.h"
#include "game/shop/vip/data_vip.h"

namespace ZD {

static const engine::Registered<ProductButton> registered;

void ProductButton::Fields(engine::FieldList& f) {
  f("txtPrice", txtPrice)("txtPriceFake", txtPriceFake)("txtVipPoint", txtVipPoint)("Click", &ProductButton::Click);
}

// Prices may arrive after Sell, so they are written again once the store is ready.
void ProductButton::OnCreated() { Messages::EVENT_INIT_IAP_SUCCESS.Listen(this, &ProductButton::InitPrice); }

void ProductButton::Sell(std::string id, float percent, std::string newNote) {
  productId = std::move(id);
  note = std::move(newNote);
  salePercent = percent;
  InitPrice();
  if (!txtVipPoint) return;
  const int points = Tables::dataVip->GetVipPointByPack(productId);
  txtVipPoint->SetText(engine::Format("+{0}", points));
  // The label's parent is hidden, so whatever surrounds the number goes with it when there are no
  // points.
  txtVipPoint->object.Parent()->SetActive(points > 0);
}

void ProductButton::InitPrice() {
  txtPrice->SetText(IAPManager::GetPrice(productId));
  if (!txtPriceFake) return;
  txtPriceFake->object.SetActive(salePercent > 0);
  if (salePercent > 0) txtPriceFake->SetText(IAPManager::GetPriceFake(productId, salePercent));
}

void ProductButton::Purchase() {
  IAPManager::PurchaseNew(productId, {this, [this] { OnBought.Raise(); }}, note);
}

}  // namespace ZD
