/*
 * Fills a cash cell from its pack's config and carries the purchase through. Buy notes the pack
 * with the weekend sale and starts the payment; Receive then lets CashPack settle the bonus, pays
 * it out and marks the pack as bought. The cell is filled again when a first purchase is used up
 * or the language changes.
 */
#include "game/shop/page/shop_cash_item_script.h"

#include <algorithm>

#include "engine/core/object.h"
#include "engine/ui/label.h"
#include "game/core/language_choice.h"
#include "game/core/utils/amount_text.h"
#include "game/data/config/game_config_manager.h"
#include "game/data/rewards/reward_type.h"
#include "game/profile/player_data_manager.h"
#include "game/shop/offers/product_button.h"
#include "game/shop/page/shop_packs.h"
#include "game/shop/sales/weekend/event_sale_cash_controller.h"
#include "game/shop/sales/weekend/sale_titles.h"
#include "game/shop/store/iap_item_configs.h"
#include "game/shop/store/iap_manager.h"
#include "game/ui/rewards/show_rewards.h"
#include "game/ui/toast/toast_manager.h"

namespace ZD {

using engine::Format;
using engine::Translate;

static const engine::Registered<ShopCashItemScript> registered;

void ShopCashItemScript::Fields(engine::FieldList& f) {
  f("shopCashType", shopCashType)("txtQuantity", txtQuantity)("txtPromo", txtPromo)("imgIcon", imgIcon);
  f("goPromo", goPromo)("goBestSell", goBestSell)("btnBuy", btnBuy)("titleSale", titleSale);
}

const IAPCashConfig& ShopCashItemScript::Config() const {
  return *Tables::iapItemConfigs->GetIapCashConfig(shopCashType);
}

void ShopCashItemScript::OnCreated() {
  Messages::EVENT_BUY_FIRST_BUY_CASH_ITEM.Listen(this, &ShopCashItemScript::InitData);
  Messages::EVENT_CHANGE_LANGUAGE.Listen(this, &ShopCashItemScript::InitData);
  btnBuy->inPlaceOfBuy = [this] { Buy(); };
}

void ShopCashItemScript::InitData() {
  const IAPCashConfig& config = Config();
  // Amount already includes the base: 440 over a base of 400 reads 400+40, and equal values show
  // the base alone.
  const int quantity = static_cast<int>(config.Amount), base = config.BaseAmount();
  txtQuantity->SetMarkup(Format(quantity == base ? "{0}" : "{0}+<color=#FFFD00>{1}</color>", AmountText(base),
                                AmountText(quantity - base)));
  goPromo->SetActive(PlayerDataManager::GetShopCashIsInPromo(shopCashType));
  // The first purchase adds the whole quantity, extra included, so a pack of 400+40 promises 440
  // more.
  txtPromo->SetKey("shop_cash_promo_first_buy", AmountText(quantity));
  goBestSell->SetActive(std::ranges::count(GameConfigManager::BestSaleCash(), config.PackageId) > 0);
  titleSale->Init(config.PackageId, quantity);
  btnBuy->Sell(config.PackageId);
}

void ShopCashItemScript::Buy() {
  // Noted before the payment, so that the CashPack built on receipt can find the sale.
  EventSaleCashController::Current().AddTempPackInEvent(Config().PackageId);
  IAPManager::Purchase(Config().PackageId, {this, [this] { Receive(); }});
}

void ShopCashItemScript::Receive() {
  // Must be built before MarkBought, which changes the records that its constructor reads. Its
  // isFirstBuy keeps the earlier answer, which the message below still needs.
  const CashPack pack(Config());
  Utils::ReceiveReward(ERewardType::Cash, pack.cash, imgIcon->transform.Position(), PlacementLog::Shop_Cash);
  pack.MarkBought();
  ToastManager::ShowMessage(pack.isFirstBuy ? Format("{0} {1}", Translate("lb_buy_success_bonus"), pack.cash)
                                            : std::string(Translate("notify_purchase_success")));
}

}  // namespace ZD
