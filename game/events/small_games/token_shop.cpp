/*
 * Puts prices, amounts and limits on the three offers that Fields binds; a deriving shop brings
 * the numbers, and nothing is bought here. No count is kept either, so the shop must call
 * ShowLimit again whenever one changes.
 */
#include "game/events/small_games/token_shop.h"

#include "engine/core/object.h"
#include "engine/language/language.h"
#include "engine/time/format.h"
#include "engine/ui/button.h"
#include "engine/ui/label.h"
#include "game/data/ids/item_ids.h"
#include "game/profile/player.h"
#include "game/shop/offers/product_button.h"
#include "game/ui/dialog/notices.h"
#include "game/ui/openers.h"
#include "game/ui/widgets/price_button.h"

namespace ZD {

static const engine::Registered<TokenShop> registered;

// Spends nothing. Exactly the price is enough; with less the result is false, whatever the player
// then answers.
bool HasCashOrOfferMiniShop(int price) {
  if (Player::Instance->Cash() >= price) return true;
  AskPlayer(engine::Translate("notify_not_enough_cash"), [] { Openers::OpenPopupMiniShop(); });
  return false;
}

void TokenShop::Fields(engine::FieldList& f) {
  UIBase::Fields(f);
  f("btnBuyByCash", cash.button)("txtCashQuantity", cash.quantity)("txtCashRemaining", cash.remaining);
  f("btnBuyByMoney1", money1.button)("txtMoney1Quantity", money1.quantity)("txtMoney1Remaining", money1.remaining);
  f("btnBuyByMoney2", money2.button)("txtMoney2Quantity", money2.quantity)("txtMoney2Remaining", money2.remaining);
}

void TokenShop::Offer::ShowQuantity(int amount) const {
  quantity->SetMarkup(engine::Format("<color=yellow>{0}</color>", amount));
}

// With 1 of 2 bought it shows (1/2); at (2/2) the button locks.
void TokenShop::Offer::ShowLimit(int boughtToday, int most) const {
  button->SetInteractable(boughtToday < most);
  remaining->SetText(engine::Format("({0}/{1})", boughtToday, most));
}

ProductButton& TokenShop::Offer::Product() const { return button->object.Need<ProductButton>(); }

void TokenShop::ShowCashPrice(int price) const {
  cash.button->object.Need<PriceButton>().SetPrice(EMoney::Cash, price);
}

}  // namespace ZD
