// Sells the supply pack, at home and after a defeat.
#include "game/data/config/game_config_manager.h"
#include "game/shop/equipment_pack/equipment_pack_controller.h"
#include "game/shop/equipment_pack/ui_equipment_pack.h"
#include "game/shop/offers/icon_shop_pack.h"
#include "game/shop/starter_pack/pack_controller.h"
#include "game/shop/supply_pack/supply_pack_controller.h"
#include "game/ui/home/home_entry.h"
#include "game/ui/openers.h"
#include "game/ui/window.h"

namespace ZD {

static SupplyPackController& Pack() { return SupplyPackController::Current(); }

class UISupplyPack : public OfferPopup {
 public:
  void Show() override {
    // Hide is virtual, so a purchase closes the window through the override below, just as the
    // player's own closing does.
    Messages::EVENT_PURCHASE_SUCCESS_SUPPLYPACK.Listen(this, &UIBase::Hide);
    Present({.productId = GameConfigManager::Product("supply_pack"), .salePercent = 80},
            [] { return Pack().SecondsLeft(); });
  }

  void Hide() override {
    PackController::Current().SetShowStarterPackToDay(true);
    UIBase::Hide();
  }
};

struct IconShopSupplyPack : IconShopPack {
  // Asking has an effect, as the first yes starts the week; the banner, the home entry and a
  // defeat all ask the same method.
  bool IsShown() const override { return Pack().CanShowIcon(); }
  void OnClick() const override { Open<UISupplyPack>(); }
};

// At most one window opens for a defeat. The equipment pack is asked only if the supply pack
// declines, and since a yes from the supply pack is counted, its window has to be opened right
// after.
static void OfferPackAfterDefeat() {
  if (Pack().CanShowPopup())
    Open<UISupplyPack>();
  else if (EquipmentPackController::CanShowPopup())
    Open<UIEquipmentPack>();
}

static const RegisteredWindow<UISupplyPack> registered{"UI/01 UIPack/UISupplyPack"};
static const ShopPack<IconShopSupplyPack> banner;
// Openers calls through this binding, so the code that handles a defeat needs to know neither of
// the two windows.
static const Binding afterDefeat{Openers::OfferPackAfterDefeat, OfferPackAfterDefeat};
static const HomeEntry entry{{.name = "SupplyPack",
                              .place = EHomePlace::Offers,
                              .order = 11,
                              .icon = "packs/icons/supply",
                              .title = "btn_supply_pack",
                              .open = [] { Open<UISupplyPack>(); },
                              .isShown = [] { return Pack().CanShowIcon(); },
                              .timeLeft = [] { return Pack().ConvertTimeCoolDown(); }}};

}  // namespace ZD
