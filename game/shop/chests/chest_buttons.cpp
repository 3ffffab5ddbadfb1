/*
 * Shows the ways to pay for the chest in the current order and carries the chosen one through.
 * Offer stores the order and UpdateButtonState picks the buttons for it; a press passes
 * Context::LoginServer, then takes the payment, then calls the order's paid. Messages about keys,
 * removed ads and the free wait redraw the buttons, so they follow changes made elsewhere.
 */
#include "game/shop/chests/chest_buttons.h"

#include "engine/core/object.h"
#include "engine/language/language.h"
#include "engine/render/picture.h"
#include "game/data/ids/item_ids.h"
#include "game/online/context.h"
#include "game/profile/messages.h"
#include "game/shop/chests/chests.h"
#include "game/shop/free/time_free_chest_iap_controller.h"
#include "game/shop/store/iap_item_configs.h"
#include "game/ui/rewards/reward_look.h"
#include "game/ui/widgets/price_button.h"

namespace ZD {

static const engine::Registered<ChestButtons> registered;

void ChestButtons::Fields(engine::FieldList& f) {
  f("btnOpenByKey", btnOpenByKey)("btnWatchAdFree", btnWatchAdFree)("btnBuyByCash", btnBuyByCash)("showsOne", showsOne);
  f("BuyChestByKey", &ChestButtons::BuyChestByKey)("BuyChestByAds", &ChestButtons::BuyChestByAds);
  f("BuyChestByCash", &ChestButtons::BuyChestByCash);
}

void ChestButtons::OnCreated() {
  Messages::Sliver_Key.Listen(this, &ChestButtons::UpdateButtonState);
  Messages::Golden_Key.Listen(this, &ChestButtons::UpdateButtonState);
  Messages::EVENT_RM_ADS_OPEN_CHEST.Listen(this, &ChestButtons::UpdateButtonState);
  TimeFreeChestIAPController::Current().OnChangeValueTimer.Add(this, &ChestButtons::UpdateButtonState);
}

void ChestButtons::Offer(Order newOrder) {
  order = std::move(newOrder);
  UpdateButtonState();
}

void ChestButtons::UpdateButtonState() {
  // Messages can arrive before Offer has brought an order. One offered while the component isn't
  // running is drawn later, by OnEnabled.
  if (!order.paid || !IsRunning()) return;
  const bool byKey = Chests::HasKeys(order.chest);
  const bool byVideo = !byKey && TimeFreeChestIAPController::Current().CanOpenChest_ByAds(order.chest);
  btnOpenByKey->object.SetActive(byKey);
  btnWatchAdFree->object.SetActive(byVideo);
  // Keys hide both other ways. Beside a video, cash stays unless showsOne is set.
  btnBuyByCash->object.SetActive(!byKey && !(byVideo && showsOne));

  btnOpenByKey->SetText(engine::Format("{0}/{1}", Chests::Keys(order.chest), Chests::Config(order.chest).KeyFreeOpen),
                        Utils::Icon(order.chest == EShopChest::Silver_Chest ? "silver_key" : "golden_key"));
  using Sign = engine::Asset<engine::Picture>;
  btnWatchAdFree->SetText(engine::Translate("lb_ads_free"), Chests::AreAdsRemoved() ? Sign() : Sign("ads/video"));
  btnBuyByCash->SetPrice(EMoney::Cash, order.price);
}

// An owner that has opened another chest while the gate was asked has switched the buttons off.
void ChestButtons::BuyChestByKey() {
  Context::LoginServer({this, [this] {
                          // Called on a copy, because paid may offer the next order on these same
                          // buttons and so replace the function while it runs.
                          if (IsRunning() && Chests::PayByKey(order.chest)) Order(order).paid(EOpenType::ByKey);
                        }});
}

void ChestButtons::BuyChestByCash() {
  Context::LoginServer({this, [this] {
                          if (!IsRunning()) return;
                          const Order now = order;
                          // Asked before PayByCash, so a refusal costs nothing; it ends the press
                          // without calling paid or lacksCash.
                          if (now.refuses && now.refuses()) return;
                          Chests::PayByCash(now.price, now.placement) ? now.paid(EOpenType::ByCash) : now.lacksCash();
                        }});
}

// A video that was watched pays, also when the buttons have gone meanwhile.
void ChestButtons::BuyChestByAds() {
  // Holds a Ref and a copy of the order, since the video may outlast the buttons or a newer Offer.
  auto pay = [buttons = engine::Ref(this), now = order] {
    if (!Chests::PayByVideo(now.chest)) return;
    // Without its buttons the order's owner may be gone too, so the chest opens by itself instead
    // of through paid.
    if (!buttons) return Chests::OpenChest(now.chest);
    buttons->UpdateButtonState();
    now.paid(EOpenType::ByVideo);
  };
  Context::LoginServer({this, [pay] { Chests::AfterVideo(pay); }});
}

}  // namespace ZD
