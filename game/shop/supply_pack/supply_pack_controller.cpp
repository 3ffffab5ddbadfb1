/*
 * Decides when the supply pack is on offer: LoadTime holds it back until the data is loaded and
 * the starter pack is over, the remaining time ends it, and the flag that the grant sets on
 * purchase closes it for good.
 */
#include "game/shop/supply_pack/supply_pack_controller.h"

#include "game/core/clock/timed_controllers.h"
#include "game/shop/starter_pack/pack_controller.h"
#include "game/shop/store/product_grant.h"

namespace ZD {

namespace {

const Saved<bool> PURCHASED("PUR_SP_PACK");
const DefeatPush PUSH{Saved<int>("n_show_sp"),
                      {ESource::Service, "num_show_supplyPack", 10},
                      {ESource::Service, "num_lose_show_supplyPack", 3}};

const Timed<SupplyPackController> registered;

// The flag is set before the message goes out, so listeners already find the pack purchased.
const ProductGrant grant("supply_pack", [](const BoughtProduct& bought) {
  SupplyPackController::SetPurchased(true);
  bought.ClaimRewardBase();
  Messages::EVENT_PURCHASE_SUCCESS_SUPPLYPACK.Send();
});

}  // namespace

SupplyPackController& SupplyPackController::Current() { return TimedControllers::Get<SupplyPackController>(); }

void SupplyPackController::LoadData() {
  isLoadData = true;
  time.Forget();
  LoadTime();
}

bool SupplyPackController::LoadTime() {
  if (!isLoadData || GetPurchased() || !PackController::Current().IsOver()) return false;
  if (!time.IsLoaded()) time.Load();
  return true;
}

bool SupplyPackController::GetPurchased() { return PURCHASED.Get(); }
void SupplyPackController::SetPurchased(bool isPurchased) { PURCHASED.Set(isPurchased); }

bool SupplyPackController::CanShowIcon() { return LoadTime() && SecondsLeft() > 0; }
// The order matters: PUSH is asked only while the pack is on offer, so no showing is used up
// before.
bool SupplyPackController::CanShowPopup() { return CanShowIcon() && PUSH.Take(); }

}  // namespace ZD
