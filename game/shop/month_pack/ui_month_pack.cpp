// The windows that sell the two month packs.
#include "engine/core/object.h"
#include "engine/language/language.h"
#include "game/core/clock/server_time.h"
#include "game/data/config/game_config_manager.h"
#include "game/online/context.h"
#include "game/shop/month_pack/month_pack_controller.h"
#include "game/shop/offers/icon_shop_pack.h"
#include "game/shop/offers/offer_popup.h"
#include "game/shop/offers/product_button.h"
#include "game/ui/rewards/reward_row.h"
#include "game/ui/rewards/ui_resource_item.h"
#include "game/ui/window.h"

namespace ZD {

// Common part of both windows: the rewards given at once are presented by OfferPopup, the daily
// ones in a row of their own. A derived window only picks the pack and its product.
class UIMonthPack : public OfferPopup {
 public:
  void Fields(engine::FieldList& f) override {
    OfferPopup::Fields(f);
    f("listRewardDaily", listRewardDaily);
  }

 protected:
  void InitInfo(EMonthPack pack, const char* product) {
    const DataMonthPack& table = *Tables::dataMonthPack;
    Present({.productId = GameConfigManager::Product(product), .rewards = table.Now(pack).GetAvaiablePackages()});
    listRewardDaily->Show(table.Daily(pack));
    // The cells exist only after Show has filled the row. Their look is taken, its label wrapped
    // in the text for a day, and the cell initialised again with the result.
    for (const auto& reward : listRewardDaily->Cells()) {
      RewardLook look = reward->Look();
      look.label = engine::Translate("lb_temp_day", look.label);
      reward->Init(std::move(look));
    }
    // The purchase starts from the login's callback, so that the pack's end can be set by the
    // server's time instead of the device's.
    cell->btnBuy->inPlaceOfBuy = [this] { Context::LoginServer({this, [this] { cell->btnBuy->Purchase(); }}); };
    // Both packs share this event, so a purchase of either one closes the window.
    MonthPackController::Current().OnPurchaseSucces.Add(this, &UIBase::Hide);
  }

 private:
  engine::Ref<RewardRow> listRewardDaily;
};

class UINormalMonthPack : public UIMonthPack {
 public:
  void Show() override { InitInfo(EMonthPack::Normal, "month_pack_normal"); }
};

class UIVipMonthPack : public UIMonthPack {
 public:
  void Show() override { InitInfo(EMonthPack::Vip, "month_pack_vip"); }
};

template <EMonthPack PACK, class Window>
struct IconShopMonthPack : IconShopPack {
  void OnClick() const override { Open<Window>(); }
  std::optional<double> SecondsOwned() const override {
    const MonthPackController& packs = MonthPackController::Current();
    // Before the login's data is loaded nothing counts as owned, since the records have not been
    // read and the server's time may be missing.
    if (!packs.IsLoadData() || !packs.Info(PACK).isActive) return {};
    // May drop a little below zero, because a running pack is ended only some seconds past
    // timeEnd.
    return ServerTime::SecondsUntil(packs.Info(PACK).timeEnd);
  }
};
// Plain structs give each banner a simple class name of its own, under which ShopPack registers
// it.
struct IconShopNormalMonthPack : IconShopMonthPack<EMonthPack::Normal, UINormalMonthPack> {};
struct IconShopVipMonthPack : IconShopMonthPack<EMonthPack::Vip, UIVipMonthPack> {};

static const engine::Registered<UIMonthPack> baseType;
static const RegisteredWindow<UINormalMonthPack> normal{"UI/00 UIMonthPack/UIMonthPackNormal"};
static const RegisteredWindow<UIVipMonthPack> vip{"UI/00 UIMonthPack/UIMonthPackVip"};
static const ShopPack<IconShopNormalMonthPack> normalBanner;
static const ShopPack<IconShopVipMonthPack> vipBanner;

}  // namespace ZD
