// The smuggler's shop, the popup that draws it anew, and its button at home.
#include "engine/core/world.h"
#include "engine/language/language.h"
#include "engine/ui/button.h"
#include "engine/ui/label.h"
#include "game/core/game_manager.h"
#include "game/data/config/game_config_manager.h"
#include "game/profile/trade.h"
#include "game/services/ads/ads_manager.h"
#include "game/shop/smuggle/smuggle_pack_controller.h"
#include "game/shop/smuggle/ui_smuggle_shop_item.h"
#include "game/shop/starter_pack/pack_controller.h"
#include "game/ui/dialog/notices.h"
#include "game/ui/home/home_entry.h"
#include "game/ui/toast/toast_manager.h"
#include "game/ui/widgets/price_button.h"
#include "game/ui/window.h"

namespace ZD {

using GameConfigManager::SMUGGLE_SHOP_RESET_PRICE;

// Asks for the controller on each call, so nothing here keeps a reference to one.
static SmugglePackController& Shop() { return SmugglePackController::Current(); }

// Offers a new stock for a video or for cash. Both ways end in ResetAds, and neither button closes
// the window itself.
class PopupResetSmuggleShop : public UIBase {
 public:
  void Show() override {
    UIBase::Show();
    cashButton->SetPrice(EMoney::Cash, SMUGGLE_SHOP_RESET_PRICE());
    // The shop's event closes the window, whichever button or other cause made it fire.
    Shop().OnResetTime.Add(this, &UIBase::Hide);
  }

  void Fields(engine::FieldList& f) override {
    UIBase::Fields(f);
    f("cashButton", cashButton);
    f("AdsReset", &PopupResetSmuggleShop::AdsReset)("CashReset", &PopupResetSmuggleShop::CashReset);
  }

 private:
  // Static, so it needs no living popup when the video or the trade calls it back. CashReset uses
  // it too, despite its name; only the testers' ResetShop passes false.
  static void ResetAds() { Shop().ResetSmugglePackDaily(true); }
  void AdsReset() { AdsManager::ShowVideoOrTell(ResetAds, "video_reset_shop_smuggle"); }

  // The cost and the reset are first written into the trade, and MakeOrOffer then decides. The
  // toast appears only when it answers true. The price is read from the config again, not from the
  // button.
  void CashReset() {
    Trade trade(PlacementLog::Shop_Smuggle);
    trade.Take(ECurrency::Cash, SMUGGLE_SHOP_RESET_PRICE()).Then(ResetAds);
    if (MakeOrOffer(trade)) ToastManager::ShowKey("title_purchase_success");
  }

  engine::Ref<PriceButton> cashButton;
};

// Builds one cell for each slot when it opens, then lets the shop's events drive it: changes of
// stock redraw all cells, while the clock rewrites only the countdown.
class UISmuggleShopPopup : public UIBase {
 public:
  void Show() override {
    UIBase::Show();
    testerButtons->SetActive(GameManager::IsTesterVarlok());
    // The cells must exist before ShowData, which looks them up by slot. Counting up from 0 makes
    // the place in the list equal to the slot.
    for (int slot = 0; slot < SMUGGLE_SLOTS; ++slot) AddCell(static_cast<ESmugglePack>(slot));
    for (engine::Event<>* change : {&Shop().OnResetTime, &Shop().OnAdsItemChangeTimer, &Shop().OnChangeNotify})
      change->Add(this, &UISmuggleShopPopup::ShowData);
    Shop().OnValueChangeTimer.Add(this, &UISmuggleShopPopup::ShowTime);
    // The events tell only of later changes, so the first drawing is done by hand.
    ShowData();
    ShowTime();
  }

  void Fields(engine::FieldList& f) override {
    UIBase::Fields(f);
    f("adsPack", adsPack)("cashPack", cashPack)("iapPack", iapPack)("shelf", shelf)("counter", counter);
    f("txtCountdown", txtCountdown)("resetAdsButton", resetAdsButton)("txtResetPrice", txtResetPrice);
    f("testerButtons", testerButtons)("OpenPopupReset", &UISmuggleShopPopup::OpenPopupReset);
    f("ResetShop", &UISmuggleShopPopup::ResetShop)("SubtractTime5Mins", &UISmuggleShopPopup::SubtractTime5Mins);
  }

 private:
  // The kind picks both template and parent: a Pack goes on the counter, Ads and all other kinds
  // on the shelf, the others with the cash template. It appends, so it has to be called in the
  // order of the slots.
  void AddCell(ESmugglePack slot) {
    const ESmuggleShop kind = SmugglePackController::KindOf(slot);
    engine::Object& cell = kind == ESmuggleShop::Pack
                               ? object.world.Copy(*iapPack, counter.Get())
                               : object.world.Copy(kind == ESmuggleShop::Ads ? *adsPack : *cashPack, shelf.Get());
    cell.SetName(engine::NameOf(slot));
    cells.emplace_back(cell.Need<UISmuggleShopItem>());
  }

  // Redraws everything, whichever event called it, and so needs no word of what changed. It
  // expects SMUGGLE_SLOTS cells to be there.
  void ShowData() {
    resetAdsButton->SetInteractable(Shop().CanReset());
    txtResetPrice->SetText(std::to_string(SMUGGLE_SHOP_RESET_PRICE()));
    for (int slot = 0; slot < SMUGGLE_SLOTS; ++slot) cells[slot]->ShowPack(static_cast<ESmugglePack>(slot));
  }

  void ShowTime() {
    txtCountdown->SetText(engine::Translate("lb_smuggle_shop_time_left") + " " + Shop().ConvertTimeCooldown());
  }

  void OpenPopupReset() {
    // A second tap while the question is open doesn't lay another one over it.
    if (!FindOpen<PopupResetSmuggleShop>()) Open<PopupResetSmuggleShop>();
  }
  void ResetShop() { Shop().ResetSmugglePackDaily(false); }
  void SubtractTime5Mins() { Shop().SubtractAdsTime(300); }

  engine::Ref<engine::Object> adsPack, cashPack, iapPack;  // templates
  engine::Ref<engine::Object> shelf, counter;              // for the small ones, and for those for real money
  engine::Ref<engine::Object> testerButtons;
  engine::Ref<engine::Label> txtCountdown, txtResetPrice;
  engine::Ref<engine::Button> resetAdsButton;
  std::vector<engine::Ref<UISmuggleShopItem>> cells;  // by slot
};

// Does nothing until the controller has loaded, so the cells are never drawn from an empty shop.
static void ShowPopupSmugglePack() {
  if (Shop().IsLoaded()) Open<UISmuggleShopPopup>();
}

// Loads first, because the opener would otherwise show nothing.
static void Sample() {
  Shop().LoadData();
  ShowPopupSmugglePack();
}

static const RegisteredWindow<UISmuggleShopPopup> registered{"UI/Packs/Smuggle",
                                                             {.opener = ShowPopupSmugglePack, .sample = Sample}};
static const RegisteredWindow<PopupResetSmuggleShop> reset{"UI/UI NEW/Popup Reset Smuggle Shop"};
// The button depends on the first survival game, not on loading: a tap before the shop has loaded
// opens nothing.
static const HomeEntry entry{{.name = "ButtonSmuggle",
                              .place = EHomePlace::Offers,
                              .order = 40,
                              .icon = "ads/sack",
                              .title = "btn_smuggle_shop",
                              .open = ShowPopupSmugglePack,
                              .needsLogin = true,
                              .isShown = PackController::IsSmuggleShopActive,
                              .isWaiting = [] { return Shop().CanBuySmugglePack(); },
                              .timeLeft = [] { return Shop().ShortCooldown(); }}};

}  // namespace ZD
