/*
 * Shows a popup for each of the three weekend sales and opens the pages where they apply. Each
 * popup's Show fills in its value and calls Present of the common base, which sets title and
 * timer, puts the popup on screen and hides it when the sale closes. The coin popup also holds a
 * list of the packs left, rebuilt after a purchase, and its tabs and buy button work by index into
 * that list.
 */
#include "game/shop/sales/weekend/sale_popups.h"

#include "engine/anim/skeleton.h"
#include "engine/core/object.h"
#include "engine/ui/image.h"
#include "engine/ui/label.h"
#include "engine/ui/rect.h"
#include "engine/ui/tab_bar.h"
#include "game/core/utils/amount_text.h"
#include "game/shop/offers/product_button.h"
#include "game/shop/sales/weekend/event_sale_cash_controller.h"
#include "game/shop/sales/weekend/event_sale_coin_controller.h"
#include "game/shop/sales/weekend/event_sale_ingredient_controller.h"
#include "game/ui/home_pages.h"
#include "game/ui/openers.h"
#include "game/ui/ui_manager.h"
#include "game/ui/widgets/timer_label.h"
#include "game/ui/window.h"

namespace ZD {

using engine::Ref;

// Shows a sale's title, a value and its time, and closes with it.
class SalePopup : public UIBase {
 public:
  void Fields(engine::FieldList& f) override {
    UIBase::Fields(f);
    f("lbTextTitle", lbTextTitle)("lbTextValue", lbTextValue)("timer", timer);
  }

 protected:
  // Ends with UIBase::Show, which the subclasses override, so each of them has to come through
  // here. The sale is held by reference and must outlive the popup.
  void Present(WeekendSale& sale) {
    if (!sale.TitleEvent().empty()) lbTextTitle->SetText(sale.TitleEvent());
    timer->Follow([&sale] { return sale.SecondsLeft(); });
    sale.OnChangeStateEvent.Add(this, [this](ETimeType state) {
      if (state == ETimeType::CLOSE) Hide();
    });
    UIBase::Show();
  }

  Ref<engine::Label> lbTextValue;

 private:
  Ref<engine::Label> lbTextTitle;
  Ref<TimerLabel> timer;
};

class UIPopupSaleIngradient : public SalePopup {
 public:
  void Fields(engine::FieldList& f) override {
    SalePopup::Fields(f);
    f("Go", &UIPopupSaleIngradient::Go);
  }

  void Show() override {
    EventSaleIngredientController& sale = EventSaleIngredientController::Current();
    lbTextValue->SetText(sale.GetBouns());
    Present(sale);
  }

 private:
  void Go() { OpenShopIngradient(); }
};

class UIPopupSaleCash : public SalePopup {
 public:
  void Fields(engine::FieldList& f) override {
    SalePopup::Fields(f);
    f("banner", banner)("Go", &UIPopupSaleCash::Go);
  }

  void Show() override {
    EventSaleCashController& sale = EventSaleCashController::Current();
    lbTextValue->SetText(sale.GetBouns());
    Present(sale);
    // X3 and X3_5 take the second animation, placed at -70. Position and animation are set in both
    // cases, so another showing with a different multiplier keeps neither from the last.
    const bool isTall = sale.CurrentEvent() == ECashEvent::X3 || sale.CurrentEvent() == ECashEvent::X3_5;
    banner->object.Need<engine::Rect>().SetPosition({0, isTall ? -70.0f : 0.0f});
    banner->Play(isTall ? "BIG_SALE_CASH_2" : "BIG_SALE_CASH_1");
  }

 private:
  void Go() { OpenShopCash(); }

  Ref<engine::Skeleton> banner;
};

// Sells one pack at a time, with a tab for each that is left.
class UIPopupSaleCoin : public SalePopup {
 public:
  void Fields(engine::FieldList& f) override {
    SalePopup::Fields(f);
    f("tabs", tabs)("background", background)("pictures", pictures)("btnBuy", btnBuy);
  }

  void Show() override {
    tabs->OnChange.Add(this, &UIPopupSaleCoin::InitPack);
    btnBuy->OnBought.Add(this, &UIPopupSaleCoin::ListPacks);
    Present(EventSaleCoinController::Current());
    ListPacks();
  }

 private:
  void ListPacks() {
    // Filled before a tab is selected, as that can call InitPack, which indexes into the list.
    packs = EventSaleCoinController::Current().PacksLeft();
    btnBuy->object.SetActive(!packs.empty());
    int index = 0;
    tabs->Select(0);
    // With two packs left, tabs 0 and 1 are on and later ones off; with one or none the whole bar
    // is switched off below.
    for (engine::Object* tab : tabs->object.Children()) tab->SetActive(index++ < std::ssize(packs));
    tabs->object.SetActive(packs.size() > 1);
    // Called outright, so the first pack is shown even if tab 0 was selected already and Select
    // reports no change.
    InitPack(0);
  }

  void InitPack(int index) {
    if (index >= std::ssize(packs)) return;
    lbTextValue->SetText("+" + AmountText(packs[index].valueCoin));
    // The picture goes with the place in the list, not with the pack. There must be as many
    // pictures as packs, as at throws beyond the end.
    background->picture = pictures.at(index);
    btnBuy->Sell(packs[index].packID);
  }

  std::vector<PackEventCoinInfo> packs;
  std::vector<engine::Asset<engine::Picture>> pictures;  // one for each tab
  Ref<engine::TabBar> tabs;
  Ref<engine::Image> background;
  Ref<ProductButton> btnBuy;
};

static const RegisteredWindow<UIPopupSaleIngradient> ingredients{"UI/UI Popup Event Sale Ingradient"};
static const RegisteredWindow<UIPopupSaleCash> cash{"UI/UI Popup Event SaleCash"};
static const RegisteredWindow<UIPopupSaleCoin> coins{"UI/UI Popup Event Sale Coin"};

void OpenShopCash() {
  // Done first, so that it cannot close anything the next steps open.
  UIManager::Current()->CloseAllPopup();
  OpenPageShop();
  Openers::SnapShopTo(EShopArea::Cash, false);
}

void OpenShopIngradient() {
  UIManager::Current()->CloseAllPopup();
  OpenPageShopNew();
}

void OpenPopupEventSaleCoin() {
  // Present waits for a change to CLOSE, which a popup opened on an already closed sale could
  // miss.
  if (EventSaleCoinController::Current().IsOn()) Open<UIPopupSaleCoin>();
}

}  // namespace ZD
