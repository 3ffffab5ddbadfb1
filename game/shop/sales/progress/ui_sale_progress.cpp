/*
 * Draws the popups that sell the hour's offers and ties them to the home screen. The offers live
 * in the controller's list, and what is shown here works on copies, so an offer that leaves the
 * list doesn't disturb an open window or a running timer. A home button reads its place of the
 * list when it is enabled and again when the controller reports a reload. A tap hands the offer to
 * OpenPopupSale, which picks the window by the pack's type. The statics at the end register the
 * button, the windows, the two home steps and the two entries as the program starts.
 */
#include "game/shop/sales/progress/ui_sale_progress.h"

#include "engine/core/object.h"
#include "engine/ui/image.h"
#include "engine/ui/label.h"
#include "game/core/clock/server_time.h"
#include "game/core/utils/amount_text.h"
#include "game/data/rewards/reward_kinds.h"
#include "game/shop/offers/offer_popup.h"
#include "game/shop/sales/progress/sales_progress_controller.h"
#include "game/shop/store/product_grant.h"
#include "game/ui/home/arrival.h"
#include "game/ui/home/home_entry.h"
#include "game/ui/widgets/timer_label.h"
#include "game/ui/window.h"

namespace ZD {

using engine::Ref;

static SalesProgressController& Sales() { return SalesProgressController::Current(); }

class UISalePackProgress : public OfferPopup {
 public:
  void Fields(engine::FieldList& f) override {
    OfferPopup::Fields(f);
    f("imgIcon", imgIcon)("txtDes", txtDes);
  }

  // The countdown captures the offer by value: the reference may point into the controller's list,
  // which can change while the window is open.
  void Show(const InfoPackSale& offer) {
    const DataElementSalesProgress& pack = offer.GetPack();
    imgIcon->picture = pack.Sprite;
    txtDes->SetKey(pack.Des);
    Present({.productId = pack.ProductId}, [offer] { return offer.SecondsLeft(); });
  }

 private:
  Ref<engine::Image> imgIcon;
  Ref<engine::Label> txtDes;
};

// Says its one reward in large figures.
class UISalesCashProgress : public UISalePackProgress {
 public:
  void Fields(engine::FieldList& f) override {
    UISalePackProgress::Fields(f);
    f("txtValueCash", txtValueCash)("txtValueCoin", txtValueCoin);
  }

  // Hides the base's Show instead of overriding it, so the window must be opened by its own type,
  // or the figures stay unset. The base comes last, after the labels are ready.
  void Show(const InfoPackSale& offer) {
    const bool isCash = offer.GetPack().typeSalesProgress == TypeSalesProgress::CASH;
    txtValueCash->object.SetActive(isCash);
    txtValueCoin->object.SetActive(!isCash);
    // The reward is copied into a local because the BoughtProduct it comes from is gone at the end
    // of this statement. A product without rewards throws here.
    const auto first = BoughtProduct(offer.GetPack().ProductId).Rewards().at(0);
    // A reward that isn't a currency gives null, and the label then keeps the text it had.
    if (const auto* money = dynamic_cast<const CurrencyPackage*>(first.get()))
      (isCash ? txtValueCash : txtValueCoin)->SetText("+" + AmountText(money->quantity));
    UISalePackProgress::Show(offer);
  }

 private:
  Ref<engine::Label> txtValueCash, txtValueCoin;
};

// The home button of the offer at one place of the list.
class IconSaleProgress : public engine::Component {
 public:
  void Fields(engine::FieldList& f) override {
    f("place", place)("icon", icon)("timer", timer)("OnClick", &IconSaleProgress::OnClick);
  }
  void OnCreated() override { Sales().OnReloadInfoSaleActive.Add(this, &IconSaleProgress::InitInfo); }
  void OnEnabled() override { InitInfo(); }

 private:
  // The pointer leads into the controller's list and holds only until that list changes, so it is
  // asked for anew at each use and not kept. With one offer, place 0 finds it and place 1 gets
  // null.
  const InfoPackSale* Shown() const {
    const auto& offers = Sales().InfoPackSaleActive();
    return place < std::ssize(offers) ? &offers[place] : nullptr;
  }
  // Without an offer at this place the old picture and timer stay, while IsTaken keeps the entry
  // from being shown.
  void InitInfo() {
    if (!Shown()) return;
    // Icons are found by the enum's value: CASH 0, COIN 1, PACK 2. The table must keep that order,
    // and a missing icon throws.
    icon->picture = Tables::dataSalesProgress->Icon.at(static_cast<int>(Shown()->GetPack().typeSalesProgress));
    timer->Follow([offer = *Shown()] { return offer.SecondsLeft(); });
  }
  void OnClick() {
    if (Shown()) OpenPopupSale(*Shown());
  }

  int place = 0;
  Ref<engine::Image> icon;
  Ref<TimerLabel> timer;
};

void OpenPopupSale(const InfoPackSale& offer) {
  if (offer.GetPack().typeSalesProgress == TypeSalesProgress::PACK)
    Open<UISalePackProgress>(offer);
  else
    Open<UISalesCashProgress>(offer);
}

void ClosePopupSale() {
  if (auto* popup = FindOpen<UISalePackProgress>()) popup->Hide();
  if (auto* popup = FindOpen<UISalesCashProgress>()) popup->Hide();
}

// A template because the sample is a function without arguments, so the pack's place has to be
// part of its type. The offer ends 3600 seconds from now, a full hour.
template <int INDEX>
static void Sample() {
  OpenPopupSale({INDEX, ServerTime::In(3600)});
}

// Place 0 needs at least one offer and place 1 at least two. When the first offer leaves, the
// second moves up and the second button goes.
template <size_t PLACE>
static bool IsTaken() {
  return PLACE < Sales().InfoPackSaleActive().size();
}

static const engine::Registered<IconSaleProgress> homeIcon;
// The sample numbers are places in PackId_Group: 11 has to be a PACK here, and 3 below a cash or
// coin offer, for the sample to open the window it stands for.
static const RegisteredWindow<UISalePackProgress> packs{"UI/03 UISaleProgress/UISalePackProgress",
                                                        {.sample = Sample<11>}};
static const RegisteredWindow<UISalesCashProgress> money{"UI/03 UISaleProgress/UISaleCashProgress",
                                                         {.sample = Sample<3>}};
static const HomeStep loudly{EHomeStep::SalesProgress, [] { Sales().CheckShowPopupSale(true); }};
static const HomeStep quietly{EHomeStep::SalesProgressQuietly, [] { Sales().CheckShowPopupSale(false); }};
// Two entries match MAX_PACK_ACTIVE. Raising that limit needs a further entry, or the extra offer
// has no button.
static const HomeEntry firstEntry{
    {.name = "HourOffer1", .place = EHomePlace::Offers, .order = 1, .isShown = IsTaken<0>, .look = "Shop/Sales/Icon"}};
static const HomeEntry secondEntry{
    {.name = "HourOffer2", .place = EHomePlace::Offers, .order = 2, .isShown = IsTaken<1>, .look = "Shop/Sales/Icon2"}};

}  // namespace ZD
