/*
 * Sets up a chest's cell in one of two ways: a chest that is a product sells through the store,
 * while the others get buttons that lead to Chests::OpenChest. Names and buttons are set once on
 * creation; the old price follows the language, and the free timer follows its controller. One
 * test, for keys or a video, serves both this cell's dot and the page's.
 */
#include "game/shop/page/shop_chest_item_script.h"

#include "engine/core/object.h"
#include "engine/ui/label.h"
#include "game/core/language_choice.h"
#include "game/core/utils/amount_text.h"
#include "game/shop/chests/chest_buttons.h"
#include "game/shop/chests/chests.h"
#include "game/shop/free/time_free_chest_iap_controller.h"
#include "game/shop/offers/product_button.h"
#include "game/shop/page/shop_coin_item_script.h"
#include "game/shop/store/iap_item_configs.h"
#include "game/ui/toast/toast_manager.h"
#include "game/ui/widgets/notify_dot.h"

namespace ZD {

static const engine::Registered<ShopChestItemScript> registered;

static TimeFreeChestIAPController& Waits() { return TimeFreeChestIAPController::Current(); }

bool IconNotifyShopChest::IsWaiting(EShopChest chest) {
  return Chests::HasKeys(chest) || Waits().CanOpenChest_ByAds(chest);
}

void ShopChestItemScript::Fields(engine::FieldList& f) {
  f("chestType", chestType)("txtName", txtName)("txtDescription", txtDescription)("txtOldPrice", txtOldPrice);
  f("txtFreeOpen", txtFreeOpen)("buttons", buttons)("btnBuyByIAP", btnBuyByIAP)("dot", dot);
}

void ShopChestItemScript::OnCreated() {
  const IAPChestConfig& config = Chests::Config(chestType);
  txtName->SetKey(config.PackageName);
  txtDescription->SetKey(config.Description);
  ShowOldPrice();
  Messages::EVENT_CHANGE_LANGUAGE.Listen(this, &ShopChestItemScript::ShowOldPrice);

  // Only the cell of a store product has this button. Returning early leaves the other buttons,
  // the dot and the timer without a setup.
  if (btnBuyByIAP) {
    btnBuyByIAP->Sell(config.PackageId);
    btnBuyByIAP->OnBought.Add(this, [] { ToastManager::ShowKey("txt_checkout_rewards"); });
    return;
  }
  // Captures the chest's type by value, so the callback does not depend on the cell.
  const auto open = [chest = chestType](EOpenType openType) {
    if (openType == EOpenType::ByCash) ToastManager::ShowKey("title_purchase_success");
    Chests::OpenChest(chest, openType == EOpenType::ByCash);
  };
  // When cash is lacking, the buttons call the same notice as the coin cells.
  buttons->Offer(
      {.chest = chestType, .price = static_cast<int>(config.CashPrice()), .paid = open, .lacksCash = OfferCashArea});
  // Chests without free openings need neither a dot nor the timer's ticks.
  if (!Chests::HasFreeOpenings(chestType)) return;
  dot->Watch([chest = chestType] { return IconNotifyShopChest::IsWaiting(chest); });
  Waits().OnChangeValueTimer.Add(this, &ShopChestItemScript::ShowFreeTimer);
}

// A price of zero means there is no old price, and the label is hidden.
void ShopChestItemScript::ShowOldPrice() {
  const float price = Chests::Config(chestType).OldPrice;
  txtOldPrice->object.SetActive(price > 0);
  txtOldPrice->SetText(AmountText(price));
}

// Ticks also arrive while the cell is hidden and are ignored; OnEnabled calls this again, so the
// text is right once it shows.
void ShopChestItemScript::ShowFreeTimer() {
  if (!IsRunning()) return;
  // The line stays empty if a video can open the chest now, or if there is no cooldown text to
  // show.
  const std::string left = Waits().CanOpenChest_ByAds(chestType) ? "" : Waits().ConvertTimeCooldown(chestType);
  left.empty() ? txtFreeOpen->SetText("") : txtFreeOpen->SetKey("notify_free_time_open_chest", left);
}

}  // namespace ZD
