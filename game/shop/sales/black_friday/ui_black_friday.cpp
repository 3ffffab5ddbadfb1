// The windows and home buttons of Black Friday: its introduction, its shop, and the three packs.
#include "engine/core/world.h"
#include "engine/time/format.h"
#include "engine/ui/label.h"
#include "engine/ui/toggle.h"
#include "game/core/clock/timer_system.h"
#include "game/shop/offers/offer_cell.h"
#include "game/shop/offers/product_button.h"
#include "game/shop/sales/black_friday/event_black_friday_context.h"
#include "game/shop/sales/black_friday/event_shop_blackfriday_controller.h"
#include "game/ui/home/arrival.h"
#include "game/ui/home/home_entry.h"
#include "game/ui/openers.h"
#include "game/ui/widgets/timer_label.h"
#include "game/ui/window.h"

namespace ZD {

using engine::Ref;

static EventShopBlackfridayController& Shop() { return EventShopBlackfridayController::Current(); }
static EventBlackFridayContext& Trio() { return EventBlackFridayContext::Current(); }

class ElementShopBlackFriday : public OfferCell {
 public:
  // Keeps a pointer to the table's row, so that row must outlive the cell. It subscribes to the
  // refresh here, so it is meant to be called once for each copied cell.
  void InitInfo(const DataElementEventBlackFriday& shown) {
    pack = &shown;
    // The object is named after what follows the last underscore, so an id ending in "_3" gives
    // "3". Without an underscore rfind gives npos, adding 1 wraps to 0, and the whole id is used.
    object.SetName(pack->PackID.substr(pack->PackID.rfind('_') + 1));
    object.SetActive(true);
    Shop().ActionRefreshData.Add(this, &ElementShopBlackFriday::Refresh);
    Refresh();
  }

 private:
  // Reads the purchase mark anew, so the cell turns sold as soon as SavePurchasePack raises the
  // event. A discount that is not a number is shown as 0.
  void Refresh() {
    Show({.productId = pack->PackID,
          .salePercent = static_cast<float>(engine::ParseFloat(pack->Sale).value_or(0)),
          .isSold = Shop().GetPurchasePack(pack->PackID)});
  }

  const DataElementEventBlackFriday* pack = nullptr;
};

class DoubleElementShopBlackFriday : public engine::Component {
 public:
  Ref<ElementShopBlackFriday> first, second;  // hidden until they are filled

  void Fields(engine::FieldList& f) override { f("first", first)("second", second); }
};

class UIShopBlackFriday : public UIBase {
 public:
  void Fields(engine::FieldList& f) override {
    UIBase::Fields(f);
    f("large", large)("row", row)("content", content)("timer", timer);
  }

  // Lays the packs out in table order. Types 0, 1, 0, 0 give a row with one small cell, a large
  // cell, and then a row with two. The second half of the first row stays hidden, because a large
  // cell ends the row before it.
  void Show() override {
    DoubleElementShopBlackFriday* halfFilled = nullptr;
    for (const DataElementEventBlackFriday& pack : Tables::dataEventShopBlackFriday->ListElement) {
      if (pack.Type != 0) {
        Add(*large).InitInfo(pack);
        halfFilled = nullptr;
      } else if (halfFilled) {
        // The pointer is cleared as it is used, so a third small pack in succession starts a new
        // row.
        std::exchange(halfFilled, nullptr)->second->InitInfo(pack);
      } else {
        halfFilled = &Add(*row);
        halfFilled->first->InitInfo(pack);
      }
    }
    timer->Follow(EventBlackFridayContext::TimeCoolDown);
    UIBase::Show();
  }

 private:
  // Copies the model's object under the content and returns the component of the copy, which the
  // caller must still fill.
  template <class T>
  T& Add(T& model) {
    return object.world.Copy(model.object, content.Get()).template Need<T>();
  }

  Ref<ElementShopBlackFriday> large;
  Ref<DoubleElementShopBlackFriday> row;
  Ref<engine::Object> content;
  Ref<TimerLabel> timer;
};

class UIIntroBlackFriday : public UIBase {
 public:
  void Fields(engine::FieldList& f) override {
    UIBase::Fields(f);
    f("notAgain", notAgain)("txtTime", txtTime)("Go", &UIIntroBlackFriday::Go);
  }

  // Listens to the shop's own countdown, which raises its event on each step while it is not
  // closed. The first ShowTime fills the label before such a step comes.
  void Show() override {
    // The toggle means "not again", so it is saved inverted: on turns the introduction off until a
    // new season's reset turns it on again.
    notAgain->OnChange.Add(this, [](bool isOn) { Shop().SetAutoShowIntroBlackFriday(!isOn); });
    Shop().OnChangeValuetimer.Add(this, &UIIntroBlackFriday::ShowTime);
    ShowTime();
    UIBase::Show();
  }

 private:
  void ShowTime() {
    txtTime->SetText(engine::Format("{0}: {1}", engine::Translate("lb_end"), Shop().ConvertTimeRemain()));
  }
  void Go() {
    Open<UIShopBlackFriday>();
    Hide();
  }

  Ref<engine::Toggle> notAgain;
  Ref<engine::Label> txtTime;
};

// A cell for one of the three packs, which ePack chooses in the layout. It redraws after its own
// button's purchase and whenever it is enabled, so it needs no event from the context.
class PackItems : public OfferCell {
 public:
  void Fields(engine::FieldList& f) override {
    OfferCell::Fields(f);
    f("ePack", ePack)("_salePecent", salePercent);
  }

  void OnCreated() override { btnBuy->OnBought.Add(this, &PackItems::Refresh); }
  void OnEnabled() override { Refresh(); }

 private:
  void Refresh() {
    Show({.productId = Trio().ProductOf(ePack), .salePercent = salePercent, .isSold = Trio().IsBuyPack(ePack)});
  }

  EventBlackFridayContext::EPackBlackFriday ePack{};
  float salePercent = 70;
};

class UIPopupBlackFridays : public UIBase {
 public:
  void Fields(engine::FieldList& f) override {
    UIBase::Fields(f);
    f("txtTime", txtTime);
  }

  void Show() override {
    TimerSystem::Instance->OnChangeValueTimer.Add(this, &UIPopupBlackFridays::ShowTime);
    // Closes the window when the shop ends and also when the third pack is bought, since both
    // raise this event.
    Trio().EndEventBlackFridays.Add(this, &UIBase::Hide);
    ShowTime();
    UIBase::Show();
  }

 private:
  void ShowTime() { txtTime->SetText(Trio().ConvertTimeCooldown()); }

  Ref<engine::Label> txtTime;
};

// One of the two at an arrival.
static void CheckActiveBannerEvenBlackFriday() {
  // The introduction goes first, and the three packs get a turn only when it is not due.
  // IsShownIntro is set once it has opened, so a later arrival in the same run can reach the
  // second branch.
  if (Shop().CanShowIcon() && Shop().CanShowIntro()) {
    Open<UIIntroBlackFriday>();
    Shop().IsShownIntro = true;
  } else if (!Openers::IsShowTutorials() && Trio().CanShowFirstPopup()) {
    Open<UIPopupBlackFridays>();
  }
}

static const engine::Registered<ElementShopBlackFriday> cell;
static const engine::Registered<DoubleElementShopBlackFriday> pair;
static const engine::Registered<PackItems> oneOfThree;
static const RegisteredWindow<UIShopBlackFriday> shop{"UI/10 UIEventBlackFriday/UIShopBlackFriday"};
static const RegisteredWindow<UIIntroBlackFriday> intro{"UI/10 UIEventBlackFriday/UIIntroBlackFriday"};
static const RegisteredWindow<UIPopupBlackFridays> three{"UI/10 UIEventBlackFriday/UIPopupBlackFridays"};

// The status is CLOSE until LoadData has run, so before this step neither greeting could open and
// both buttons stay hidden.
static const HomeStep load{EHomeStep::LoadBlackFriday, [] { Shop().LoadData(); }};
static const HomeStep greet{EHomeStep::BlackFridayIntro, CheckActiveBannerEvenBlackFriday};
static const HomeEntry shopEntry{{.name = "BlackFriday",
                                  .place = EHomePlace::Offers,
                                  .order = 4,
                                  .icon = "sales/icons/black_friday",
                                  .title = "btn_black_friday",
                                  .open = [] { Open<UIShopBlackFriday>(); },
                                  .isShown = [] { return Shop().CanShowIcon(); }}};
// Shown just while the shop is open, so the shop's remaining time is here the time to the end, not
// to the start.
static const HomeEntry ButtonBlackFridays{{.name = "ThreePacks",
                                           .place = EHomePlace::Offers,
                                           .order = 21,
                                           .icon = "sales/icons/three_packs",
                                           .title = "title_three_packs",
                                           .open = [] { Open<UIPopupBlackFridays>(); },
                                           .isShown = EventBlackFridayContext::CanShowIcon,
                                           .timeLeft = [] { return Shop().ConvertTimeRemain(); }}};

}  // namespace ZD
