/*
 * Sells the starter pack through three entrances: the shop's banner, a button at home and a step
 * on arriving there. All open the same window, which shows a countdown only while the offer lasts
 * and reports its closing to the controller.
 */
#include "game/shop/starter_pack/popup_starter_pack.h"

#include "game/data/config/game_config_manager.h"
#include "game/shop/offers/icon_shop_pack.h"
#include "game/shop/starter_pack/pack_controller.h"
#include "game/ui/home/arrival.h"
#include "game/ui/home/home_entry.h"
#include "game/ui/window.h"

namespace ZD {

static PackController& Pack() { return PackController::Current(); }

// The shop goes on selling it after its days.
struct IconShopStarterPack : IconShopPack {
  // Looks only at the purchase, while the button at home also needs time left.
  bool IsShown() const override { return !PackController::IsPurchaseStarterPack(); }
  void OnClick() const override { Open<PopupStarterPack>(); }
};

static const RegisteredWindow<PopupStarterPack> registered{"UI/Packs/Starter"};
static const ShopPack<IconShopStarterPack> banner;
static const HomeEntry entry{{.name = "StarterPack",
                              .place = EHomePlace::Offers,
                              .order = 10,
                              .icon = "packs/icons/starter",
                              .title = "btn_starter_pack",
                              .open = [] { Open<PopupStarterPack>(); },
                              .isShown = [] { return Pack().IsOnOffer(); },
                              .timeLeft = [] { return Pack().ConvertTimeCoolDown(); }}};
static const HomeStep step{EHomeStep::StarterPack, [] {
                             if (Pack().CheckCanShowPack()) Pack().ShowStarterPack();
                           }};

void PopupStarterPack::Show() {
  std::function<double()> secondsLeft;
  // Opened from the shop after its days, the pack has no time left; the function then stays empty
  // and is passed on so.
  if (Pack().IsCheckTimeRemainPack()) secondsLeft = [] { return Pack().SecondsLeft(); };
  Messages::EVENT_PURCHASE_SUCCESS_STARTERPACK.Listen(this, &UIBase::Hide);
  Present({.productId = GameConfigManager::Product("starter_pack"), .salePercent = 80}, secondsLeft);
}

// Closing after a purchase comes through here as well. The controller itself tells whether this
// showing counts.
void PopupStarterPack::Hide() {
  Pack().SetShowStarterPackToDay(true);
  UIBase::Hide();
}

}  // namespace ZD
