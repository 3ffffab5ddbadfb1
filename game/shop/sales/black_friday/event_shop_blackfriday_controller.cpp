/*
 * Keeps the purchase marks and the introduction's switch for the Black Friday shop, on top of the
 * base class's seasons and countdown. A purchase gives its reward and then marks the pack; the
 * mark raises ActionRefreshData, on which the cells redraw. A new season clears the marks of the
 * listed packs through ResetEvent.
 */
#include "game/shop/sales/black_friday/event_shop_blackfriday_controller.h"

#include <algorithm>

#include "game/core/clock/timed_controllers.h"
#include "game/shop/store/product_grant.h"
#include "game/ui/openers.h"

namespace ZD {

Table<DataEventShopBlackFriday> Tables::dataEventShopBlackFriday("sales/black_friday");

namespace {

using Controller = EventShopBlackfridayController;

const Saved<bool> BOUGHT("pru_black_6"), SHOWS_INTRO("black_6_intro", true);

const Timed<EventShopBlackfridayController> registered;

const ProductGrant grant("event_shop_backfriday_", [](const BoughtProduct& bought) {
  bought.ClaimRewardBase();
  Controller& shop = Controller::Current();
  // While it waits the marks are the coming season's, and this purchase began in the last.
  if (shop.Status() != ETimeType::WAITING) shop.SavePurchasePack(bought.productId, true);
});

// The key is built from the product's suffix alone, so two packs of this shop must not share one.
Saved<bool> BoughtKey(const std::string& productId) { return BOUGHT.Of("_" + BoughtProduct(productId).suffix); }

}  // namespace

void DataElementEventBlackFriday::Fields(engine::FieldList& f) { f("PackID", PackID)("Type", Type)("Sale", Sale); }
void DataEventShopBlackFriday::Fields(engine::FieldList& f) { f("ListElement", ListElement); }

Controller& Controller::Current() { return TimedControllers::Get<Controller>(); }

void Controller::ResetEvent() {
  // Clears just the packs in the current table, and raises ActionRefreshData once for each of
  // them.
  for (const auto& pack : Tables::dataEventShopBlackFriday->ListElement) SavePurchasePack(pack.PackID, false);
  SetAutoShowIntroBlackFriday(true);
}

bool Controller::GetPurchasePack(const std::string& productId) { return BoughtKey(productId).Get(); }

void Controller::SavePurchasePack(const std::string& productId, bool isBought) {
  BoughtKey(productId).Set(isBought);
  ActionRefreshData.Raise();
}

// An empty table counts as all bought, which also hides the shop's icon.
bool Controller::IsPurchaseAll() {
  return std::ranges::all_of(Tables::dataEventShopBlackFriday->ListElement, GetPurchasePack,
                             &DataElementEventBlackFriday::PackID);
}

bool Controller::GetAutoShowIntroBlackFriday() { return SHOWS_INTRO.Get(); }
void Controller::SetAutoShowIntroBlackFriday(bool isOn) { SHOWS_INTRO.Set(isOn); }

// Does not look at whether the shop is open; the caller checks CanShowIcon first. IsShownIntro is
// not saved, while the player's choice is.
bool Controller::CanShowIntro() const {
  return !IsShownIntro && GetAutoShowIntroBlackFriday() && !Openers::IsShowTutorials();
}

}  // namespace ZD
