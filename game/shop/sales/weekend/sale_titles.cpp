/*
 * Puts a badge with the multiplier and bonus on a shop cell while its product is on offer. Init
 * gives the badge its product and plain quantity, and OnCreated has it refreshed when the sale
 * changes state or a pack is bought. The two subclasses differ in the controller they ask, while
 * the base shows and hides.
 */
#include "game/shop/sales/weekend/sale_titles.h"

#include "engine/core/object.h"
#include "engine/ui/label.h"
#include "game/shop/sales/weekend/event_sale_cash_controller.h"
#include "game/shop/sales/weekend/event_sale_ingredient_controller.h"

namespace ZD {

static const engine::Registered<TitleInfoSaleCashShop> cash;
static const engine::Registered<TitleInfoSaleIngredientShop> ingredient;

void SaleTitle::Fields(engine::FieldList& f) {
  f("objTitle", objTitle)("lbValueBonus", lbValueBonus)("lbValueEvent", lbValueEvent);
}

void SaleTitle::Init(std::string product, int plainQuantity) {
  productId = std::move(product);
  quantity = plainQuantity;
  Refresh();
}

void SaleTitle::Show(bool isOnSale, const char* multiplier, int bonus) {
  objTitle->SetActive(isOnSale);
  // A hidden badge keeps its old texts, which are set anew before they are seen again.
  if (!isOnSale) return;
  lbValueEvent->SetText(multiplier);
  lbValueBonus->SetKey("tag_event_sale_cash", bonus);
}

void TitleInfoSaleCashShop::OnCreated() {
  EventSaleCashController::Current().OnChangeStateEvent.Add(this, &TitleInfoSaleCashShop::Refresh);
  // The product sent with the message is not looked at: each badge asks again for its own.
  Messages::EVENT_BUY_PACK_EVENT_SALE_CASH_SUCCESS.Listen(this, &TitleInfoSaleCashShop::Refresh);
}

void TitleInfoSaleCashShop::Refresh() {
  const EventSaleCashController& sale = EventSaleCashController::Current();
  Show(sale.CanBuyPack(productId), sale.GetBouns(), sale.GetQuantityBonus(quantity));
}

void TitleInfoSaleIngredientShop::OnCreated() {
  EventSaleIngredientController::Current().OnChangeStateEvent.Add(this, &TitleInfoSaleIngredientShop::Refresh);
  // Purchases need a signal of their own, as a bought pack leaves the state of this sale
  // unchanged.
  Messages::EVENT_EMIT_BOUGHT_PACK.Listen(this, &TitleInfoSaleIngredientShop::Refresh);
}

void TitleInfoSaleIngredientShop::Refresh() {
  const EventSaleIngredientController& sale = EventSaleIngredientController::Current();
  Show(sale.CanBuyPack(productId), sale.GetBouns(), sale.GetQuantityBonus(quantity));
}

}  // namespace ZD
