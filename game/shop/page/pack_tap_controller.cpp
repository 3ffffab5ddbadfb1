// The shop's tab of packs: a banner for each offer that is open, then the packs of the zones that the player has
// reached.
#include <memory>

#include "engine/core/world.h"
#include "engine/ui/button.h"
#include "engine/ui/image.h"
#include "engine/ui/label.h"
#include "game/core/utils/amount_text.h"
#include "game/data/config/game_config_manager.h"
#include "game/shop/equipment_pack/equipment_pack_controller.h"
#include "game/shop/offers/icon_shop_pack.h"
#include "game/shop/offers/offer_cell.h"
#include "game/shop/offers/product_button.h"
#include "game/shop/page/shop_packs.h"
#include "game/shop/store/iap_item_configs.h"

namespace ZD {

namespace {

// One row of the table below. PackBanner::Init joins product to the picture path and to the keys
// for title and description, so a new row needs those entries as well as a product of that name.
struct BannerInfo {
  const char* name;     // of its IconShopPack
  const char* product;  // whose price it shows; also names its picture and texts
  float salePercent = 0;
  const char* description = nullptr;  // in place of the usual key
};

// OnCreated walks these rows in order and copies one banner for each, so this is also the order in
// which the banners are made. A row whose name gets nothing from IconShopPack::Named is passed
// over.
constexpr BannerInfo BANNERS[] = {{"IconShopStarterPack", "starter_pack"},
                                  {"IconShopSupplyPack", "supply_pack", 80},
                                  {"IconShopEquipmentPack", "equipment_pack", EquipmentPackController::DISCOUNT},
                                  {"IconShopGrownPack", "grown_pack", 0, "lb_des_grown_pack_1"},
                                  {"IconShopOptionalPack", "optional_pack_1"},
                                  {"IconShopVehiclePack", "vehicle_pack_1"},
                                  {"IconShopNormalMonthPack", "month_pack_normal"},
                                  {"IconShopVipMonthPack", "month_pack_vip"}};

}  // namespace

// A banner that owns the IconShopPack behind it, which decides whether it shows and what a tap
// does. Init must run before Refresh or a tap, since both follow pack without testing it.
class PackBanner : public engine::Component {
 public:
  void Init(const BannerInfo& info, std::unique_ptr<IconShopPack> shown) {
    const std::string product = info.product;
    pack = std::move(shown);
    object.SetName(info.name);
    picture->Show("shop/banners/" + product);
    txtTitle->SetKey("title_banner_" + product);
    // The key is a fixed one where the row gives it, as for grown_pack; otherwise it is built,
    // such as desc_banner_starter_pack.
    txtDes->SetKey(info.description ? info.description : "desc_banner_" + product, AmountText(pack->Amount()));
    gOn->Sell(GameConfigManager::Product(product), info.salePercent);
    // The price button hands its tap to the pack, so a tap on the price and one on the banner end
    // in the same OnClick.
    gOn->inPlaceOfBuy = [this] { OnClick(); };
  }

  void Refresh() {
    object.SetActive(pack->IsShown());
    const std::optional<double> owned = pack->SecondsOwned();
    gOn->object.SetActive(!owned);
    gOff->SetActive(owned.has_value());
    // The division is cut to whole days and one is added, so a day that has begun counts: 36 hours
    // are 1.5 days, cut to 1 and shown as 2, and the last hour shows 1.
    if (owned) txtRemain->SetKey("lb_remaining_time_d", static_cast<int>(*owned / (24 * 3600)) + 1);
  }

  void Fields(engine::FieldList& f) override {
    f("picture", picture)("txtTitle", txtTitle)("txtDes", txtDes)("txtRemain", txtRemain)("gOn", gOn)("gOff", gOff);
    f("OnClick", &PackBanner::OnClick);
  }

 private:
  void OnClick() {
    // Once the pack is owned, a tap does nothing.
    if (!pack->SecondsOwned()) pack->OnClick();
  }

  engine::Ref<engine::Image> picture;
  engine::Ref<engine::Label> txtTitle, txtDes, txtRemain;
  engine::Ref<ProductButton> gOn;
  engine::Ref<engine::Object> gOff;
  std::unique_ptr<IconShopPack> pack;
};

class ShopZonePackItemScript : public OfferCell {
 public:
  void InitData(EZonePack zonePack) {
    const IAPZonePackConfig& config = *Tables::iapItemConfigs->GetIapZonePackConfig(zonePack);
    // The packs are numbered from 0 but the title from 1, so the pack of value 0 is titled with 1.
    txtTitle->SetKey(config.PackageName, static_cast<int>(zonePack) + 1);
    Show({.productId = config.PackageId, .salePercent = config.SalePecent});
  }
};

// Banners are made once and then only refreshed, while the zone cells are destroyed and made anew
// each time the tab is enabled or a zone pack is bought.
class PackTapController : public engine::Component {
 public:
  void Fields(engine::FieldList& f) override {
    f("banner", banner)("bannerHolder", bannerHolder)("prfZonePack", prfZonePack)("zonePackHolder", zonePackHolder);
    f("nothing", nothing);
  }

  void OnCreated() override {
    for (const BannerInfo& info : BANNERS) {
      auto pack = IconShopPack::Named(info.name);
      if (!pack) continue;
      banners.emplace_back(object.world.Copy(*banner, bannerHolder.Get()).Need<PackBanner>())
          ->Init(info, std::move(pack));
    }
    // The grant marks the pack as bought before it sends this message, so the list built in answer
    // no longer holds it.
    Messages::EVENT_PURCHASE_SUCCESS_ZONEPACK.Listen(this, &PackTapController::InitShopPack);
  }

  void OnEnabled() override {
    // The cells come before the routine, which reads zoneCells to decide whether the tab is empty.
    InitShopPack();
    Run(FollowOffers());
  }

 private:
  void InitShopPack() {
    // The exchange empties the member first, so zoneCells never mixes destroyed cells with the new
    // ones added below.
    for (const auto& cell : std::exchange(zoneCells, {})) cell->Destroy();
    for (EZonePack pack : ZonePacksOnOffer()) {
      engine::Object& cell = *zoneCells.emplace_back(object.world.Copy(*prfZonePack, zonePackHolder.Get()));
      cell.SetName(engine::NameOf(pack));
      cell.Need<ShopZonePackItemScript>().InitData(pack);
    }
    zonePackHolder->SetActive(!zoneCells.empty());
  }

  // Polls twice a second, because an offer can open or run out with no message to this tab. The
  // routine has no end of its own.
  engine::Routine FollowOffers() {
    for (;;) {
      bool hasAny = false;
      for (const auto& one : banners) {
        one->Refresh();
        // Refresh has just set this flag from IsShown, so it must run first.
        hasAny |= one->object.IsActive();
      }
      bannerHolder->SetActive(hasAny);
      // The notice for an empty tab needs both lists empty; one zone cell is enough to hide it.
      nothing->SetActive(!hasAny && zoneCells.empty());
      co_await engine::RealSeconds(0.5);
    }
  }

  engine::Ref<engine::Object> banner, prfZonePack;  // templates
  engine::Ref<engine::Object> bannerHolder, zonePackHolder, nothing;
  std::vector<engine::Ref<PackBanner>> banners;
  std::vector<engine::Ref<engine::Object>> zoneCells;
};

static const engine::Registered<PackBanner> bannerType;
static const engine::Registered<ShopZonePackItemScript> zonePackType;
static const engine::Registered<PackTapController> tabType;

}  // namespace ZD
