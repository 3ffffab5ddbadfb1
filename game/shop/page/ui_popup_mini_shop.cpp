/*
 * Registers the mini shop window, whose opener does nothing while one is already open, and works
 * out which coin offer would let the player buy the current vehicle's next level.
 */
#include "game/shop/page/ui_popup_mini_shop.h"

#include "game/garage/vehicles/vehicle_levels.h"
#include "game/profile/player.h"
#include "game/shop/store/iap_item_configs.h"
#include "game/ui/openers.h"
#include "game/ui/window.h"

namespace ZD {

static const RegisteredWindow<UIPopupMiniShop> registered{"UI/UI Popup Mini Shop"};
static const Binding opener{Openers::OpenPopupMiniShop, [] {
                              if (!FindOpen<UIPopupMiniShop>()) Open<UIPopupMiniShop>();
                            }};

std::optional<UIPopupMiniShop::Coins> UIPopupMiniShop::ForVehicle() {
  const Player& player = *Player::Instance;
  const auto price = VehicleLevels::PriceOfNext(player.GetCurrentTank()->GetVehicleId());
  // Lacking titanium rules the offer out, since coins would not be enough.
  if (!price || player.Coin() >= price->coin || player.TitaniumMaterial() < price->titanium) return {};
  for (const IAPCoinConfig& offer : Tables::iapItemConfigs->coinItems) {
    const Coins coins{offer.CashPrice(), offer.Coins()};
    const bool isFree = coins.cash == 0;  // but for a video
    // The first match wins, so the table must run from cheap to dear. With 300 coins and a price
    // of 500, an offer of 100 is passed over and one of 250 is taken.
    if (!isFree && coins.cash <= player.Cash() && player.Coin() + coins.coins >= price->coin) return coins;
  }
  return {};
}

}  // namespace ZD
