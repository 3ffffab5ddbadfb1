/*
 * Gathers the running upgrade and weekend sales into one popup with a section for each, and ties
 * the sales to the home screen. RunningSales asks the controllers and returns plain descriptions,
 * which SaleSection turns into a picture, texts, a timer and two buttons. The same list decides
 * whether the home entry is shown, so the entry goes when there is nothing to list. The home steps
 * load the three weekend sales and call for the popups of all four.
 */
#include "game/shop/sales/weekend/ui_popup_sale_upgrade.h"

#include "engine/core/world.h"
#include "engine/ui/button.h"
#include "engine/ui/image.h"
#include "engine/ui/label.h"
#include "engine/ui/rect.h"
#include "engine/ui/scroll.h"
#include "game/captains/captain_feature.h"
#include "game/captains/ui/ui_info_captain_character.h"
#include "game/shop/sales/weekend/event_sale_cash_controller.h"
#include "game/shop/sales/weekend/event_sale_coin_controller.h"
#include "game/shop/sales/weekend/event_sale_ingredient_controller.h"
#include "game/shop/sales/weekend/sale_popups.h"
#include "game/shop/sales/weekend/sale_upgrade_controller.h"
#include "game/ui/dialog/ui_game_mode_info_popup.h"
#include "game/ui/home/arrival.h"
#include "game/ui/home/home_entry.h"
#include "game/ui/home_pages.h"
#include "game/ui/openers.h"
#include "game/ui/ui_manager.h"
#include "game/ui/widgets/timer_label.h"
#include "game/ui/window.h"

namespace ZD {

using engine::Ref;

namespace {

EventSaleCashController& Cash() { return EventSaleCashController::Current(); }
EventSaleCoinController& Coins() { return EventSaleCoinController::Current(); }
EventSaleIngredientController& Ingredients() { return EventSaleIngredientController::Current(); }
SaleUpgradeController& Upgrades() { return SaleUpgradeController::Current(); }

struct RunningSale {
  std::string name;   // in its texts' keys and its picture's path
  std::string value;  // "X3", "30"; in its description
  std::string tag;
  std::function<double()> secondsLeft;
  void (*go)();
};

void CloseAll() { UIManager::Current()->CloseAllPopup(); }

void GoToVehicles() {
  CloseAll();
  Openers::ShowSelectVehiclePopup();
}
void GoToEquipment() {
  CloseAll();
  Openers::BottomBarTabChanged(HomePage::EQUIPMENT);
}
void GoToCaptains() {
  // While the captain feature is closed the popups stay, and OpenPopupCaptain is left to respond.
  if (IsCaptainFeatureOpen()) CloseAll();
  OpenPopupCaptain();
}
void GoToCoins() {
  // OpenPopupEventSaleCoin does not close the popups itself, unlike OpenShopCash and
  // OpenShopIngradient.
  CloseAll();
  OpenPopupEventSaleCoin();
}

std::vector<RunningSale> RunningSales() {
  std::vector<RunningSale> sales;
  const auto discount = [&](const char* name, EUpgrade kind, void (*go)()) {
    if (!Upgrades().IsOpenFor(kind)) return;
    // At 30 percent the value is "30", for the description, and the tag "-30%".
    const std::string percent = std::to_string(Upgrades().Percent());
    sales.push_back({name, percent, "-" + percent + "%", [] { return Upgrades().SecondsLeft(); }, go});
  };
  const auto weekend = [&](const char* name, const WeekendSale& sale, const char* multiplier, void (*go)()) {
    // The timer function outlives this call. It refers to the controller itself, not to the
    // parameter, so it works for as long as the controller exists.
    if (sale.IsOn()) sales.push_back({name, multiplier, multiplier, [&sale] { return sale.SecondsLeft(); }, go});
  };
  discount("tank", EUpgrade::Tank, GoToVehicles);
  discount("equipment", EUpgrade::Equipment, GoToEquipment);
  discount("captain", EUpgrade::Captain, GoToCaptains);
  weekend("ingradient", Ingredients(), Ingredients().GetBouns(), OpenShopIngradient);
  weekend("cash", Cash(), Cash().GetBouns(), OpenShopCash);
  // The empty multiplier makes an empty tag, which SaleSection hides.
  weekend("coin", Coins(), "", GoToCoins);
  return sales;
}

}  // namespace

class SaleSection : public engine::Component {
 public:
  void Fields(engine::FieldList& f) override {
    f("picture", picture)("txtTitle", txtTitle)("txtTag", txtTag)("timer", timer)("btnInfo", btnInfo)("btnGo", btnGo);
  }

  // Resources are found by the name: "cash" leads to sales/sections/cash, title_sale_cash and
  // desc_sale_cash. A new sale needs a picture and both texts under its name.
  void Show(const RunningSale& sale) {
    object.SetName(sale.name);
    picture->Show("sales/sections/" + sale.name);
    txtTitle->SetKey("title_sale_" + sale.name);
    txtTag->SetText(sale.tag);
    txtTag->object.Parent()->SetActive(!sale.tag.empty());
    timer->Follow(sale.secondsLeft);
    btnGo->OnClick.Add(this, sale.go);
    // The sale is captured by value, as the list it belongs to is gone once the popup's Show
    // returns.
    btnInfo->OnClick.Add(this,
                         [sale] { ShowInfoContentMini(engine::Translate("desc_sale_" + sale.name, sale.value)); });
  }

 private:
  Ref<engine::Image> picture;
  Ref<engine::Label> txtTitle, txtTag;
  Ref<TimerLabel> timer;
  Ref<engine::Button> btnInfo, btnGo;
};

class UIPopupSaleUpgrade : public UIBase {
 public:
  void Fields(engine::FieldList& f) override {
    UIBase::Fields(f);
    f("section", section)("scroll", scroll)("background", background);
    f("size1", size1)("size2", size2)("size3", size3)("sizeOther", sizeOther);
  }

  void Show() override {
    const std::vector<RunningSale> sales = RunningSales();
    for (const RunningSale& sale : sales)
      object.world.Copy(*section, &scroll->Content().object).Need<SaleSection>().Show(sale);
    const size_t count = sales.size();
    // One, two or three sections have heights of their own, and other counts take sizeOther.
    // Dragging is off for one and two alone, so three can already be scrolled.
    background->SetHeight(count == 1 ? size1 : count == 2 ? size2 : count == 3 ? size3 : sizeOther);
    scroll->canDrag = count != 1 && count != 2;
    // Raised when the upgrade sale opens or closes; the popup then stays only if a weekend sale is
    // on. Added after RunningSales, which can raise this event itself through IsOpenFor.
    Upgrades().EndEventSaleUpgrade.Add(this, [this] {
      if (!Coins().IsOn() && !Ingredients().IsOn() && !Cash().IsOn()) Hide();
    });
    UIBase::Show();
  }

 private:
  Ref<engine::Object> section;
  Ref<engine::Scroll> scroll;
  Ref<engine::Rect> background;
  float size1 = 0, size2 = 0, size3 = 0, sizeOther = 0;  // its height, by the number of sections
};

UIBase* ShowUISaleUpgrade() {
  // An open popup is returned as it is, without a second one or new sections. During tutorials,
  // with none open, the result is null.
  if (auto* open = FindOpen<UIPopupSaleUpgrade>()) return open;
  return Openers::IsShowTutorials() ? nullptr : Open<UIPopupSaleUpgrade>();
}

static const engine::Registered<SaleSection> oneSection;
static const RegisteredWindow<UIPopupSaleUpgrade> registered{"UI/UI Popup Event Sale Upgrade"};
// isShown builds the list anew at each call, which also brings the upgrade sale's state up to
// date.
static const HomeEntry ButtonEventSaleAll{{.name = "Sales",
                                           .place = EHomePlace::Offers,
                                           .order = 5,
                                           .icon = "sales/icons/sales",
                                           .title = "title_sales",
                                           .open = [] { ShowUISaleUpgrade(); },
                                           .isShown = [] { return !RunningSales().empty(); }}};
// The controllers are fetched when a step runs. Fetching them while this array is built would
// depend on the order in which static objects of different files are set up, which C++ leaves
// open.
static const HomeStep steps[] = {{EHomeStep::LoadSaleCash, [] { Cash().LoadData(); }},
                                 {EHomeStep::LoadSaleCoin, [] { Coins().LoadData(); }},
                                 {EHomeStep::LoadSaleIngredient, [] { Ingredients().LoadData(); }},
                                 {EHomeStep::SaleCash, [] { Cash().AutoShowPopup(); }},
                                 {EHomeStep::SaleIngredient, [] { Ingredients().AutoShowPopup(); }},
                                 {EHomeStep::SaleCoin, [] { Coins().AutoShowPopup(); }},
                                 {EHomeStep::SaleUpgrade, [] { Upgrades().ShowPopupSale(); }}};

}  // namespace ZD
