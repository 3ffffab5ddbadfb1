// The season's three popups that sell: bundles, parcels and letters, and tickets for the boss.
#include "engine/language/language.h"
#include "engine/ui/button.h"
#include "engine/ui/image.h"
#include "engine/ui/label.h"
#include "game/core/utils/amount_text.h"
#include "game/data/config/game_config_manager.h"
#include "game/events/season/event_generaity_context.h"
#include "game/events/season/event_products.h"
#include "game/events/season/messages.h"
#include "game/events/season/ui/event_window.h"
#include "game/events/season/ui/season_windows.h"
#include "game/online/context.h"
#include "game/services/ads/ads_manager.h"
#include "game/shop/offers/offer_cell.h"
#include "game/shop/offers/product_button.h"
#include "game/ui/dialog/notices.h"
#include "game/ui/rewards/show_rewards.h"
#include "game/ui/toast/toast_manager.h"
#include "game/ui/window.h"

namespace ZD {

using engine::Translate;
using GameConfigManager::Product;

// --- Bundles

// Beside an OfferCell.
class EventPackItems : public engine::Component {
 public:
  void Fields(engine::FieldList& f) override { f.Required("packID", packID); }
  void OnStarted() override {
    // Items arriving may mean that this bundle has been bought, so the cell is filled again and
    // can change to sold.
    Messages::EVENT_ADD_ITEM_EVENT.Listen(this, &EventPackItems::LoadData);
    LoadData();
  }

 private:
  void LoadData() {
    const std::string product = Product(packID);
    OfferCell& cell = object.Need<OfferCell>();
    cell.Show(
        {.productId = product, .isSold = Season().shop.IsBoughtIAPPack(ConfigShopEventElement::GetDataShop(product))});
    // Comes after Show, so that whatever the cell does to its button, the hook with the late
    // warning is the one that stays.
    SellForEvent(*cell.btnBuy, product);
  }

  std::string packID;  // the end of its product's id
};

class UIShopEvent : public EventWindow {
 public:
  void Fields(engine::FieldList& f) override {
    // The base binds its own fields first; without this call they would be left out for this
    // window.
    UIBase::Fields(f);
    f("lbTextTitle", lbTextTitle);
  }

 private:
  // Called by EventWindow on each signal while the exchange is open. SetMarkup is needed because
  // the line carries colour tags.
  void ShowTimes() override { lbTextTitle->SetMarkup(NextEndLine()); }

  engine::Ref<engine::Label> lbTextTitle;
};

// --- Parcels and letters

class PackIAPEventElement : public engine::Component {
 public:
  void Fields(engine::FieldList& f) override {
    f("type", type)("packID", packID)("icon", icon)("lbQuantityPack", lbQuantityPack)("btnBuy", btnBuy);
  }
  void OnStarted() override {
    // The result is taken without a test, so every cell in the layout needs a sale entry for its
    // type and pack.
    const SaleConfigEvent sale = SaleConfigEvent::GetSalePackConfig(type, Product(packID)).value();
    icon->picture = GetDataEventGenerality().itemConfig.Icon(type);
    // The bonus is added only when there is one: 100 with a bonus of 20 reads "100 (+20)", and
    // with no bonus just "100".
    lbQuantityPack->SetText(AmountText(sale.Quantity()) +
                            (sale.bonus > 0 ? engine::Format(" (+{0})", AmountText(sale.bonus)) : ""));
    // Sells the id from the sale entry that was found, not the short ending held in the field.
    SellForEvent(*btnBuy, sale.packID);
  }

 private:
  EItemEventGenerality type{};
  std::string packID;  // the end of its product's id
  engine::Ref<engine::Image> icon;
  engine::Ref<engine::Label> lbQuantityPack;
  engine::Ref<ProductButton> btnBuy;
};

// Adds nothing to the base and so shows no times, but it still closes with the exchange. It needs
// a type of its own to be registered and opened.
class UIPackIAPEventGenerality : public EventWindow {};

void ShowLostPostSale() { Open<UIPackIAPEventGenerality>(); }

// --- Tickets

class PackTicketEventBoss : public engine::Component {
 public:
  void InitPack(const ShopPackTicket& pack) {
    // Kept by address for the later refreshes and purchases, so it must be set before InitUpdateUI
    // runs and must point into data that stays alive.
    packCache = &pack;
    txtQuantityTicket->SetText(engine::NumberText(pack.Quantity()));
    btnBuy->object.SetActive(pack.isInapp);
    if (pack.isInapp) btnBuy->Sell(pack.idPack);
    // Sends the shop button through BuyPack as well, so that paid and free packs both pass the
    // network check first.
    btnBuy->inPlaceOfBuy = [this] { BuyPack(); };
    Messages::RECEIVED_TICKET_EVENT_BOSS.Listen(this, &PackTicketEventBoss::InitUpdateUI);
    InitUpdateUI();
  }

  void Fields(engine::FieldList& f) override {
    f("txtQuantityTicket", txtQuantityTicket)("txtQuantity", txtQuantity)("btnBuy", btnBuy);
    f("buttonShowAds", buttonShowAds)("buttonXam", buttonXam)("BuyPack", &PackTicketEventBoss::BuyPack);
  }

 private:
  void InitUpdateUI() {
    // Three outcomes follow: a paid pack hides the count and both video buttons, a free one with
    // videos left shows the active button, and a free one with none left shows the grey button.
    const bool isFree = !packCache->isInapp, isLeft = Season().boss.CanBuyPackAds(*packCache);
    txtQuantity->object.SetActive(isFree);
    txtQuantity->SetText(engine::Format("({0}/{1})", Season().boss.QuantityAdsTicket(), packCache->quantityBuy));
    buttonShowAds->SetActive(isFree && isLeft);
    buttonXam->SetActive(isFree && !isLeft);
  }

  void BuyPack() {
    if (!Context::CheckNetwork()) return ToastManager::ShowKey("lb_check_network");
    if (packCache->isInapp) return btnBuy->Purchase();
    // Asked again at the press, since the button's look dates from the last refresh. The reward is
    // given in the callback of the video, which captures the pack and not this component, so it
    // does not depend on the popup still being there.
    if (Season().boss.CanBuyPackAds(*packCache))
      AdsManager::ShowVideo([pack = packCache] { Utils::ShowRewardBasePackage(Season().boss.BuyPackAds(*pack)); },
                            "event");
  }

  const ShopPackTicket* packCache = nullptr;
  engine::Ref<engine::Label> txtQuantityTicket, txtQuantity;
  engine::Ref<ProductButton> btnBuy;
  engine::Ref<engine::Object> buttonShowAds, buttonXam;  // the last is grey: no video is left
};

class UIPopupShopMiniTicketBoss : public EventWindow {
 public:
  void Show() override {
    // Cells are matched to packs by position, and the layout decides how many packs are asked for.
    // They are filled before the window is shown, so it does not appear with empty cells.
    for (int i = 0; i < std::ssize(lstPack); ++i) lstPack[i]->InitPack(GetDataEventGenerality().GetPackShop(i));
    EventWindow::Show();
  }

  void Fields(engine::FieldList& f) override {
    UIBase::Fields(f);
    f("lstPack", lstPack);
  }

 private:
  std::vector<engine::Ref<PackTicketEventBoss>> lstPack;
};

void ShowUIPackBossEvent() {
  // Tickets are sold only while the event itself runs, although the exchange may stay open longer.
  // The window's registration names this function as its opener, which keeps the check in that
  // path too.
  if (!Season().IsOpen()) return ShowNotify(Translate("lb_noti_finish_event"));
  Open<UIPopupShopMiniTicketBoss>();
}

static const engine::Registered<EventPackItems> registeredBundle;
static const engine::Registered<PackIAPEventElement> registeredSale;
static const engine::Registered<PackTicketEventBoss> registeredTickets;
static const RegisteredWindow<UIShopEvent> bundles{"Events/Season/Bundles"};
static const RegisteredWindow<UIPackIAPEventGenerality> sale{"Events/Season/LostPost"};
static const RegisteredWindow<UIPopupShopMiniTicketBoss> tickets{"UI/08 Event Labordays/UIShopTicket Event Boss",
                                                                 {.opener = ShowUIPackBossEvent}};

}  // namespace ZD
